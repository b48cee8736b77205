/*
 * Stores the total level of each gear part for the player and for the enemy, and answers questions
 * about level, tier and stats from the table row at that level. Both init and load_from_save_data
 * finish by adding the parts that are absent, so a store has all six afterwards. A stat query goes
 * from the store to the part and on to its row, which applies the abilities of the team noted in
 * the part; that is why loading rewrites the team.
 */
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"

#include <algorithm>

#include "game/battle/abilities/converters/converter_meta.h"
#include "game/core/numbers/amounts.h"
#include "game/meta/hero_gear/equipment_hero_data.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_equipment_hero::equipment_hero_info_mgr_my)
CREATE_MANAGER(ns_equipment_hero::equipment_hero_info_mgr_enemy)

namespace ns_equipment_hero {

void equipment_hero_info::fields(archive& a) { a("type_", type), a("team_", team), a("lv_total_", lv_total); }

void equipment_hero_info::set_lv_total(int in_lv_total) {
    if (in_lv_total <= 0) return;
    const int last = local_data::instance().lv_total_max();
    // With a last level of 100, a request for 120 stores 100. While the table has no rows the last
    // level is -1, and the request is kept as given.
    lv_total = last >= 1 ? std::min(in_lv_total, last) : in_lv_total;
}

// Looked up anew on each call, so the answer follows a change of lv_total at once. The result can
// be null, which the methods below check.
const equipment_hero_data* equipment_hero_info::data() const {
    return local_data::instance().get_data_using_lv_total(lv_total);
}

int equipment_hero_info::lv() const { return data() ? data()->lv : -1; }
gear_tier equipment_hero_info::tier() const { return data() ? data()->tier : gear_tier::NONE; }
int equipment_hero_info::lv_max() const { return local_data::instance().calc_lv_max(tier()); }
// Without a row lv_max() is -1, and the part counts as being at its maximum.
bool equipment_hero_info::is_lv_max() const { return lv_max() < 1 || lv() >= lv_max(); }

bool equipment_hero_info::is_lv_total_max() const {
    const int last = local_data::instance().lv_total_max();
    return last < 1 || lv_total >= last;
}

// The stat depends on the part alone, yet a part without a row reports NONE, in line with its
// value of 0.
ns_unit::stat_enum::index equipment_hero_info::stat_index() const {
    return data() ? converter_stat_equipment_hero_type::get_stat_index(type)
                  : ns_unit::stat_enum::index::NONE;
}

float equipment_hero_info::stat_value() const {
    return data() ? data()->get_stat_value(stat_index(), team) : 0;
}

float equipment_hero_info::stat_value_base() const {
    return data() ? data()->get_stat_value_base(stat_index()) : 0;
}

void equipment_hero_info_mgr::saved_data::fields(archive& a) { a("items", items); }

void equipment_hero_info_mgr::init() {
    data_ = {};
    add_missing_parts();
}

bool equipment_hero_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    for (auto& [key, each] : data_.items) {
        ns_save_data::limit_counts(each.lv_total);
        each.team = team();  // an opponent saved it as its own
    }
    // Writes only when a part was added; a complete save loads without being written again.
    if (add_missing_parts()) save();
    return true;
}

// Parts that are present keep their level, and new ones start at total level 1. Nothing is removed
// here, so a higher count means that something was added: a save with four parts grows to six and
// gives true.
bool equipment_hero_info_mgr::add_missing_parts() {
    const int count_before = data_.items.count();
    for (gear_part part : equipment_hero_enum::PARTS) {
        if (!data_.items.has_item(part)) data_.items.add(part, {.type = part, .team = team(), .lv_total = 1});
    }
    return data_.items.count() > count_before;
}

equipment_hero_info_mgr* equipment_hero_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &equipment_hero_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &equipment_hero_info_mgr_enemy::instance();
    return nullptr;
}

// Null can mean either a team without a store or a part that the store lacks.
const equipment_hero_info* equipment_hero_info_mgr::get_info(team_type in_team, gear_part in_part) {
    const auto* store = get_info_mgr(in_team);
    return store ? store->get_item(in_part) : nullptr;
}

gear_tier equipment_hero_info_mgr::get_tier(gear_part in_part) const {
    const auto* gear = get_item(in_part);
    return gear ? gear->tier() : gear_tier::NONE;
}

float equipment_hero_info_mgr::get_stat_value(ns_unit::stat_enum::index in_stat) const {
    // The query names a stat, so it is first converted to the part that raises it. Abilities are
    // already included in the value.
    const auto* gear = get_item(converter_stat_equipment_hero_type::get_equipment_hero_type(in_stat));
    return gear ? gear->stat_value() : 0;
}

float equipment_hero_info_mgr::get_stat_ratio(ns_unit::stat_enum::index in_stat) const {
    return convert_to_multiply_value(get_stat_value(in_stat), true);
}

}  // namespace ns_equipment_hero
