/*
 * Holds the soldier records of a team, with one store for the player and one for the enemy.
 * Additions go through find_or_add, which creates a record only for a soldier the table knows:
 * add_item gives it a level, add_piece only raises its count. Both change the record first and
 * then save through set_record_add_count, before soldier_mgr refreshes. A record's presence
 * therefore does not mean that the soldier is owned.
 */
#include "game/roster/soldiers/soldier_info_mgr.h"

#include <algorithm>
#include <climits>

#include "game/app/scenes/scene_index.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/party_preset_info_mgr.h"
#include "game/roster/soldiers/growth/util_levelup.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_unit::soldier::soldier_info_mgr_my)
CREATE_MANAGER(ns_unit::soldier::soldier_info_mgr_enemy)

namespace ns_unit::soldier {

namespace {

int add_saturated(int in_value, int in_add) {
    // The sum is made in 64 bits: INT_MAX - 2 plus 5 gives INT_MAX instead of overflowing.
    return static_cast<int>(std::min<int64_t>(int64_t{in_value} + in_add, INT_MAX));
}

}  // namespace

void soldier_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("record_add_count", record_add_count);
}

bool soldier_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.record_add_count);
    // An empty store starts its counter from 0 whatever the save holds.
    if (data_.items.empty()) data_.record_add_count = 0;
    for (auto& [index, info] : data_.items) info->set_after_load(index, team_);
    return true;
}

soldier_info_mgr* soldier_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &soldier_info_mgr_my::instance();
    return in_team == team_type::ENEMY_TEAM ? &soldier_info_mgr_enemy::instance() : nullptr;
}

soldier_info* soldier_info_mgr::get_item(team_type in_team, int in_index) {
    auto* store = get_info_mgr(in_team);
    return store ? store->get_item(in_index) : nullptr;
}

std::vector<soldier_info*> soldier_info_mgr::alive_list() const {
    std::vector<soldier_info*> alive;
    for (auto& [index, info] : data_.items) {
        if (info->is_alive()) alive.push_back(info.get());
    }
    return alive;
}

pooled_vector<const soldier_info*> soldier_info_mgr::alive_list(const ns_party::party_info& in_lineup) const {
    pooled_vector<const soldier_info*> alive;
    for (auto& [slot, index] : in_lineup.items()) {
        const auto* info = get_item(index);
        // Entries with a negative slot, and soldiers without a record or a level, are left out;
        // the rest keep the lineup's order.
        if (slot >= 0 && info && info->is_alive()) alive.push_back(info);
    }
    return alive;
}

int soldier_info_mgr::get_count_by_grade(soldier_enum::grade in_grade) const {
    return static_cast<int>(std::ranges::count(alive_list(), in_grade, &soldier_info::grade));
}

void soldier_info_mgr::set_record_add_count(int in_count) {
    data_.record_add_count = in_count;
    save();
}

bool soldier_info_mgr::is_alive(int in_index) const {
    auto* info = get_item(in_index);
    return info && info->is_alive();
}

int soldier_info_mgr::get_count(int in_index) const {
    auto* info = get_item(in_index);
    return info ? info->count() : 0;
}

int soldier_info_mgr::get_star(int in_index) const {
    auto* info = get_item(in_index);
    return info ? info->transcendence() : 0;
}

soldier_info* soldier_info_mgr::find_or_add(int in_index) {
    if (!soldier_mgr::instance().get_data(in_index)) return nullptr;
    if (!is_exist(in_index)) data_.items.add(in_index, std::make_unique<soldier_info>(in_index, team_));
    return get_item(in_index);
}

soldier_info* soldier_info_mgr::add_item(int in_index, int in_count) {
    // Any count from 1 up gives the same single soldier. One that is already owned is left
    // unchanged and returns null.
    auto* info = in_count < 1 ? nullptr : find_or_add(in_index);
    if (!info || info->is_alive()) return nullptr;
    info->set_lv(is_my_team() ? util_levelup::find_lv_start() : soldier_enum::LV_MIN);
    set_record_add_count(add_saturated(record_add_count(), 1));
    soldier_mgr::instance().refresh_global_buff();
    soldier_mgr::instance().refresh_soldier(in_index);
    return info;
}

soldier_info* soldier_info_mgr::add_piece(int in_index, int in_count) {
    auto* info = in_count < 1 ? nullptr : find_or_add(in_index);
    if (!info) return nullptr;
    info->set_count(add_saturated(info->count(), in_count));
    set_record_add_count(add_saturated(record_add_count(), in_count));
    // Pieces change neither level nor ownership, so the global buff is not refreshed as it is in
    // add_item.
    soldier_mgr::instance().refresh_soldier(in_index);
    return info;
}

bool soldier_info_mgr::sub_count(int in_index, int in_count) {
    // Zero and negative amounts are refused; subtracting a negative one would add pieces.
    if (in_count <= 0 || !has_count(in_index, in_count)) return false;
    get_item(in_index)->set_count(get_count(in_index) - in_count);
    save();
    return true;
}

void soldier_info_mgr::reset_did_refresh_stat() {
    // After this, the next unforced refresh computes again even in the same scene.
    for (auto& entry : data_.items) entry.item->reset_did_refresh_stat();
}

bool soldier_info_mgr_my::check_exception_default() {
    // add_item returns null when the default soldier is already owned, so the lineup is touched
    // only when he is newly given.
    if (!add_item(soldier_enum::INDEX_DEFAULT)) return false;
    const int preset =
        ns_party_preset::party_preset_info_mgr::get_current_preset(team_, ns_scene::scene_enum::index::GAME);
    ns_party::party_mgr::instance().equip_set(preset, 0, soldier_enum::INDEX_DEFAULT, {.dispatch = false});
    return true;
}

void soldier_info_mgr_my::check_exception() {
    bool did_change = false;
    // The |= calls check_exception on every record, where || would stop repairing after the first
    // change; one save then covers them all.
    for (auto& entry : items()) did_change |= entry.item->check_exception();
    if (did_change) save();
}

}  // namespace ns_unit::soldier
