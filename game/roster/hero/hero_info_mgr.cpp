/*
 * Keeps an optional hero record in each of two team stores and finds the store by team. init()
 * creates the main hero, while loading replaces the data as a whole, so after a save without a
 * record get_hero() gives null.
 */
#include "game/roster/hero/hero_info_mgr.h"

#include "game/roster/hero/hero_enum.h"

CREATE_MANAGER(ns_unit::hero::hero_info_mgr_my)
CREATE_MANAGER(ns_unit::hero::hero_info_mgr_enemy)

namespace ns_unit::hero {

void hero_info_mgr::saved_data::fields(archive& a) { a("hero_info", hero_info); }

void hero_info_mgr::init() { data_.hero_info.emplace(hero_enum::INDEX_MAIN, team_); }

bool hero_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    // Only the index and the team are saved, so the base stats have to be set again here.
    if (data_.hero_info) data_.hero_info->set_after_load(team_);
    return true;
}

hero_info_mgr* hero_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &hero_info_mgr_my::instance();
    return in_team == team_type::ENEMY_TEAM ? &hero_info_mgr_enemy::instance() : nullptr;
}

hero_info* hero_info_mgr::get_hero(team_type in_team) {
    auto* store = get_info_mgr(in_team);
    return store ? store->hero_info() : nullptr;
}

void hero_info_mgr::reset_did_refresh_stat() {
    if (data_.hero_info) data_.hero_info->reset_did_refresh_stat();
}

}  // namespace ns_unit::hero
