/*
 * Computes a damage multiplier from a team's soldiers and another from its backpack, along with
 * the power and damage sums behind such comparisons. The soldier side feeds average level and rank
 * into the growth formula; the backpack side turns the summed damage per second of its weapons
 * into a power curve. Results are worked out anew on each call, and 1 is the neutral answer when
 * there is nothing to measure.
 */
#include "game/battle/flow/util_ratio_offset.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_buff.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "game/roster/soldiers/battle/util_growth_mul.h"
#include "game/roster/soldiers/soldier_info_mgr.h"

namespace ns_battle {

namespace {

// A missing lineup and one without living soldiers both give an empty list.
pooled_vector<const ns_unit::soldier::soldier_info*> lineup_soldiers(ns_team::team_enum::team_type in_team) {
    const auto* lineup = ns_party::party_info_mgr::get_item(in_team);
    if (!lineup) return {};
    return ns_unit::soldier::soldier_info_mgr::get_info_mgr(in_team)->alive_list(*lineup);
}

}  // namespace

BBNumber util_ratio_offset::calc_ratio_offset_soldier(team_type in_team) {
    // In a PvP scene the lineup plays no part, and both teams get the same value.
    if (ns_scene::scene_mgr::instance().is_current_scene_pvp()) {
        return BBNumber(ns_pvp::util_battle_ratio_pvp::stage_weapon());
    }
    const auto soldiers = lineup_soldiers(in_team);
    if (soldiers.empty()) return 1;
    float lv_sum = 0, rank_sum = 0;
    for (const auto* soldier : soldiers) {
        lv_sum += soldier->lv();
        rank_sum += soldier->transcendence_and_awakening();
    }
    // Averages keep the head count out of the result: levels 10 and 20 with ranks 1 and 4 give 15
    // and 2.5.
    const auto count = static_cast<float>(soldiers.size());
    return ns_unit::soldier::util_growth_mul::calc_growth_mul(lv_sum / count, rank_sum / count);
}

BBNumber util_ratio_offset::calc_ratio_offset_backpack(team_type in_team) {
    const auto& formula = ns_formula::formula_mgr::instance();
    const BBNumber scaled_dps = calc_backpack_base_dps(in_team) / BBNumber(formula.equipment_atk_offset_c());
    if (scaled_dps.IsZeroOrBelow()) return 1;
    // With c = 100 and p = 0.5, a dps of 400 gives 2, while 25 would give 0.5 and is raised to 1.
    return BBNumber::Max(BBNumber::Pow(scaled_dps, formula.equipment_atk_offset_p()), 1);
}

BBNumber util_ratio_offset::calc_power_soldier(team_type in_team) {
    BBNumber sum;
    for (const auto* soldier : lineup_soldiers(in_team)) sum += soldier->power();
    return sum;
}

BBNumber util_ratio_offset::calc_backpack_base_dps(team_type in_team) {
    constexpr double VALUE_MUL_PER_MERGE = 1.5;
    const BBNumber value_per_cell = ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(
        ability_index::VALUE_ADD_EQUIPMENT_TYPE_ATTACK_USING_SLOT, in_team);

    const ns_equipment::backpack_layout backpack(
        in_team, ns_equipment_preset::equipment_preset_mgr::instance().preset_proper());
    BBNumber dps;
    for (const auto& placed : backpack.items()) {
        const auto* row = placed.row;
        const int compose_lv = placed.item.compose_lv();
        // Also keeps a cooltime of zero out of the division below.
        if (!row->is_weapon() || row->cooltime <= 0 || row->base_value_lv_1 <= 0) continue;

        BBNumber value = BBNumber(row->base_value_lv_1) * std::pow(VALUE_MUL_PER_MERGE, compose_lv);
        // Added after the merge factor, so merging does not scale it. Base 10 at compose level 2
        // is 22.5; 2 per cell on 3 cells makes it 28.5.
        if (value_per_cell > 0) value += value_per_cell * row->capacity();
        value = ns_equipment::util_buff::calc_buff_compose_lv(value, in_team, compose_lv);
        dps += value / BBNumber(row->cooltime);
    }
    return dps;
}

}  // namespace ns_battle
