/*
 * Reads the shrine tables and turns the ability columns of a gift into ability records. One index
 * and two ratios become the main ability, which the card describes, and from it the list of
 * abilities the team is granted. For most indexes the list is just the main ability, but a
 * combined one is split into its parts. A row without a main ability gets no list and does not
 * pass is_valid.
 */
#include "game/modes/maze_events/shrines/shrine_data.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_maze_obj::shrine::local_data);
REGISTER_TABLE(ns_maze_obj::shrine::local_data_prob);

namespace ns_maze_obj::shrine {

namespace {

using ns_ability::ability_stat_data;

std::optional<ability_stat_data> make_main_ability(ability_index in_index, float in_ratio_1,
                                                   float in_ratio_2) {
    // The ratios start at -1 in fields, so a first ratio that was not set counts as no ability,
    // just like 0.
    if (in_ratio_1 <= 0) return std::nullopt;
    if (in_index != ability_index::COOLTIME_SUB_WHEN_SKILL_USE_SOLDIER)
        return make_team_ability(in_index, in_ratio_1, in_ratio_2);

    // For this index the first ratio is a chance in percent and the second is the strength: 25 and
    // 10 give a probability of 0.25 and a ratio of 10.
    auto record = make_team_ability(in_index, in_ratio_2);
    if (record) record->probability = in_ratio_1 / 100;
    return record;
}

std::vector<ability_stat_data> make_granted_abilities(const ability_stat_data& in_main, float in_ratio_1,
                                                      float in_ratio_2) {
    using enum ability_index;
    std::vector<ability_stat_data> granted;
    const auto grant = [&](ability_index in_index, float in_ratio) {
        // A part with a ratio of zero or less is left out, so ratios of 20 and 0 yield the first
        // part alone.
        if (in_ratio > 0) granted.push_back(*make_team_ability(in_index, in_ratio));
    };
    switch (in_main.index) {
        case ATK_ADD_AND_HP_MAX_SUB_SOLDIER:
            grant(ATK_ADD_SOLDIER, in_ratio_1);
            grant(HP_MAX_SUB_SOLDIER, in_ratio_2);
            break;
        case HP_MAX_ADD_AND_ATK_SUB_SOLDIER:
            grant(HP_MAX_ADD_SOLDIER, in_ratio_1);
            grant(ATK_SUB_SOLDIER, in_ratio_2);
            break;
        case ATK_ADD_AND_HEAL_BLOCK_SOLDIER:
            grant(ATK_ADD_SOLDIER, in_ratio_1);
            // The strength of the block is the constant 100; the row's second ratio is not used
            // here.
            grant(HEAL_BLOCK_SOLDIER, shrine_data::HEAL_BLOCK_RATIO);
            break;
        case ALL_STAT_ADD_SOLDIER:
            // All four stats get the same first ratio.
            for (auto each :
                 {ATK_ADD_SOLDIER, HP_MAX_ADD_SOLDIER, CRITICAL_PROB_ADD_SOLDIER, DODGE_RATIO_ADD_SOLDIER})
                grant(each, in_ratio_1);
            break;
        default: granted.push_back(in_main);
    }
    return granted;
}

}  // namespace

void shrine_data::fields(archive& a) {
    auto index = ability_index::NONE;
    float ratio_1 = -1, ratio_2 = -1;
    std::string desc_lang;
    a("id", id);
    a("n", name_lang);
    a("t", tier);
    table_flag(a, "ovl", is_overlap_enable);
    a("ab_i", index);
    a("ab_r1", ratio_1);
    a("ab_r2", ratio_2);
    table_flag(a, "en", is_enable);
    a("d", desc_lang);

    ability_stat_data = make_main_ability(index, ratio_1, ratio_2);
    if (!ability_stat_data) return;
    // Must come before the list is made, because an ability that is not split is copied into it
    // together with this text.
    ability_stat_data->desc_lang = desc_lang;
    ability_stat_data_list = make_granted_abilities(*ability_stat_data, ratio_1, ratio_2);
}

const std::string& shrine_data::name() const { return lang_mgr::instance().get_text(name_lang); }

void shrine_data_prob::fields(archive& a) {
    a("fl", floor);
    tier_prob_columns(a, "p_", shrine_enum::TIER_COUNT, prob_list);
}

}  // namespace ns_maze_obj::shrine
