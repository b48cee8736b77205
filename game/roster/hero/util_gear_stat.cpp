/*
 * Gathers what hero gear gives into one gear_stat, either from a team's own store or from the
 * fixed arena row. Both sources go through make_gear_stat(), which asks them for one stat at a
 * time, so the two results are built alike. A missing store or row gives nullopt, not a gear_stat
 * of zeros.
 */
#include "game/roster/hero/util_gear_stat.h"

#include "game/battle/units/stats/unit_stat.h"
#include "game/core/numbers/amounts.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"

namespace ns_unit::hero {

namespace {

// Gear states attack and HP in percent, and the four ratings as they are.
template <class ValueOf>
gear_stat make_gear_stat(ValueOf in_value_of) {
    // The source's own number type is turned into BBNumber here, so the sources may differ in what
    // they return.
    auto value = [&](stat_enum::index in_stat) { return BBNumber(in_value_of(in_stat)); };
    return {.attack_factor = convert_to_multiply_value(value(stat_enum::index::ATTACK), true),
            .hp_factor = convert_to_multiply_value(value(stat_enum::index::HP), true),
            .critical = value(stat_enum::index::CRITICAL),
            .hit = value(stat_enum::index::HIT),
            .defense = value(stat_enum::index::DEFENSE),
            .dodge = value(stat_enum::index::DODGE)};
}

}  // namespace

// Leaves out the two factors, so the attack and HP of the given stat stay as they are.
void gear_stat::set_ratings(unit_stat& inout_stat) const {
    inout_stat.set_origin_value(stat_enum::index::CRITICAL, critical);
    inout_stat.set_origin_value(stat_enum::index::HIT, hit);
    inout_stat.set_origin_value(stat_enum::index::DEFENSE, defense);
    inout_stat.set_origin_value(stat_enum::index::DODGE, dodge);
}

std::optional<gear_stat> gear_stat_of_team(ns_team::team_enum::team_type in_team) {
    auto* store = ns_equipment_hero::equipment_hero_info_mgr::get_info_mgr(in_team);
    if (!store) return std::nullopt;
    // The lambda is called only inside make_gear_stat(), so it may hold the local pointer by
    // reference.
    return make_gear_stat([&](stat_enum::index in_stat) { return store->get_stat_value(in_stat); });
}

std::optional<gear_stat> gear_stat_for_arena() {
    auto* row = ns_equipment_hero::equipment_hero_mgr::instance().get_data_using_lv_total(
        ns_equipment_hero::equipment_hero_enum::LV_TOTAL_PVP_FIXED);
    if (!row) return std::nullopt;
    return make_gear_stat([&](stat_enum::index in_stat) { return row->get_stat_value_base(in_stat); });
}

}  // namespace ns_unit::hero
