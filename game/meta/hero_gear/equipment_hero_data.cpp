/*
 * Indexes the gear table by total level once its rows are loaded, and works out the stat values
 * that a row gives. get_stat_value starts from the row's own figure and lets the team's abilities
 * act on the four ratings, while attack and HP come back unchanged. The lookups by total level and
 * by tier answer from what load_complete gathered, so they find nothing before it has run or after
 * dispose.
 */
#include "game/meta/hero_gear/equipment_hero_data.h"

#include <algorithm>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_operation.h"

REGISTER_TABLE(ns_equipment_hero::local_data);

namespace ns_equipment_hero {

namespace {

// NONE tells get_stat_value to return the base as it is. Attack and HP take that path through the
// default case.
ability_index find_rating_ability(ns_unit::stat_enum::index in_stat) {
    using stat = ns_unit::stat_enum::index;
    using ability = ability_index;
    switch (in_stat) {
        case stat::CRITICAL: return ability::VALUE_ADD_CRITICAL_EQUIPMENT_HERO;
        case stat::HIT: return ability::VALUE_ADD_HIT_EQUIPMENT_HERO;
        case stat::DEFENSE: return ability::VALUE_ADD_DEFENSE_EQUIPMENT_HERO;
        case stat::DODGE: return ability::VALUE_ADD_DODGE_EQUIPMENT_HERO;
        default: return ability::NONE;
    }
}

}  // namespace

void equipment_hero_data::fields(archive& a) {
    a("lv_t", lv_total), a("tr", tier), a("lv", lv);
    a("ct_g", cost_gold), a("ct_bp", cost_blueprint);
    a("st_atk", stat_atk), a("st_hp", stat_hp);
    a("st_cr", stat_critical), a("st_h", stat_hit), a("st_def", stat_def), a("st_dg", stat_dodge);
}

float equipment_hero_data::get_stat_value_base(stat_index in_stat) const {
    switch (in_stat) {
        case stat_index::ATTACK: return stat_atk;
        case stat_index::HP: return stat_hp;
        case stat_index::CRITICAL: return stat_critical;
        case stat_index::HIT: return stat_hit;
        case stat_index::DEFENSE: return stat_def;
        case stat_index::DODGE: return stat_dodge;
        default: return 0;
    }
}

float equipment_hero_data::get_stat_value(stat_index in_stat, ns_team::team_enum::team_type in_team) const {
    if (in_team == ns_team::team_enum::team_type::NONE) return 0;
    const float base = get_stat_value_base(in_stat);
    const auto ability = find_rating_ability(in_stat);
    if (ability == ability_index::NONE) return base;

    BBNumber value(base);
    // The operation works on value in place, which is why the result is read from it afterwards.
    ns_ability::util_operation::calc_operation_real(ability, in_team, value);
    return static_cast<float>(value);
}

const equipment_hero_data* local_data::get_data_using_lv_total(int in_lv_total) const {
    const auto found = rows_by_lv_total_.find(in_lv_total);
    // Levels below 1 are refused even if a row carries one, such as a row left at the default of
    // -1.
    return in_lv_total > 0 && found != rows_by_lv_total_.end() ? found->second : nullptr;
}

int local_data::calc_lv_max(gear_tier in_tier) const {
    const auto found = lv_max_by_tier_.find(in_tier);
    return in_tier != gear_tier::NONE && found != lv_max_by_tier_.end() ? found->second : -1;
}

void local_data::dispose() {
    local_data_abstract::dispose();
    // The map holds pointers to the table's rows, so it must not outlive them.
    rows_by_lv_total_.clear();
    lv_max_by_tier_.clear();
    lv_total_max_ = -1;
}

void local_data::load_complete() {
    for (int key : index_list()) {
        const equipment_hero_data* row = get_data_using_list_index(key);
        // try_emplace keeps the first row when two share a total level.
        rows_by_lv_total_.try_emplace(row->lv_total, row);
        // calc_lv_max gives -1 for a tier not met so far, so its first row sets the figure and
        // later rows can only raise it. Levels 2, 1, 3 end at 3, so the order of a tier's rows
        // doesn't matter.
        lv_max_by_tier_[row->tier] = std::max(calc_lv_max(row->tier), row->lv);
        lv_total_max_ = std::max(lv_total_max_, row->lv_total);
    }
}

}  // namespace ns_equipment_hero
