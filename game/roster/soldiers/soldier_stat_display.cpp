/*
 * Builds the numbers that screens show for one soldier of one team. The table row decides whether
 * the soldier exists, then the team's record decides between plain table values and computed ones.
 * For a record, the stats are refreshed first, then read, and a unit in battle takes precedence
 * for the HP.
 */
#include "game/roster/soldiers/soldier_stat_display.h"

#include "game/battle/abilities/triggers/util_ability_condition.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_unit::soldier {

std::string soldier_stat_display::str_attack() const { return util_str::str_stat(attack_base, attack); }

std::string soldier_stat_display::str_hp() const { return util_str::str_stat(hp_base, hp); }

std::optional<soldier_stat_display> make_stat_display(int in_index, ns_team::team_enum::team_type in_team) {
    auto* row = soldier_mgr::instance().get_data(in_index);
    if (!row) return std::nullopt;
    auto* info = soldier_info_mgr::get_item(in_team, in_index);
    // With no record, total and base get the same table value, and level, transcendence and
    // awakening stay 0.
    if (!info) {
        const unit_base_stat& base = row->base_stat;
        return soldier_stat_display{
            .attack = base.attack, .hp = base.hp, .attack_base = base.attack, .hp_base = base.hp};
    }
    // Must run before the reads below, which would otherwise return the stats of an earlier
    // refresh.
    info->refresh_stat(true);
    constexpr auto SOLDIER = unit_enum::unit_type::SOLDIER;
    // A local copy, so that the lasting attack abilities change the snapshot and not the record. A
    // record that isn't owned, such as one with pieces only, goes without them.
    BBNumber attack = info->attack();
    if (info->is_alive())
        ns_ability::util_operation::calc_operation_real(
            attack, in_team, util_ability_condition::make_atk_lasting_ability_list(in_team, SOLDIER));
    // A battle rounds the HP up and adds the armour in the backpack.
    const unit* fighter = unit_mgr::find_unit(in_team, SOLDIER, in_index);
    return soldier_stat_display{.has_info = true,
                                .lv = info->lv(),
                                .transcendence = info->transcendence(),
                                .awakening = info->awakening(),
                                .attack = attack,
                                .hp = fighter ? fighter->hp_max() : BBNumber::RoundUp(info->hp()),
                                .attack_base = info->stat().get_stat_origin_value(stat_enum::index::ATTACK),
                                .hp_base = info->stat().get_stat_origin_value(stat_enum::index::HP)};
}

}  // namespace ns_unit::soldier
