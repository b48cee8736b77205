/*
 * Rebuilds a hero's battle stats in a fixed order: the row's base stat, then 1 for attack and HP,
 * then the gear's ratings, and the buffs last, over all of these. The scene of the last refresh is
 * remembered, which makes a further unforced call for that scene return false.
 */
#include "game/roster/hero/hero_info.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/hero/util_gear_stat.h"

namespace ns_unit::hero {

hero_info::hero_info(int in_index, team_type in_team) : index_(in_index) { set_after_load(in_team); }

void hero_info::fields(archive& a) {
    a("index_", index_);
    a("team_", team_);
}

void hero_info::set_after_load(team_type in_team) {
    team_ = in_team;
    if (auto* row = hero_data()) stat_.set_using_base_stat(row->base_stat);
}

const hero_data* hero_info::hero_data() const { return hero_mgr::instance().get_data(index_); }

std::string hero_info::unit_name() const { return hero_mgr::instance().str_name(index_); }

bool hero_info::refresh_stat(bool in_is_force) {
    return refresh_stat(in_is_force, ns_scene::scene_mgr::instance().get_current_battle_scene_index());
}

bool hero_info::refresh_stat(bool in_is_force, scene_index in_scene, int in_unit_id) {
    auto* row = hero_data();
    // These exits leave the stats as they were. After reset_did_refresh_stat() the remembered
    // scene is NONE, so the next unforced call computes again.
    if (!row || in_scene == scene_index::NONE || (!in_is_force && in_scene == refresh_stat_scene_index_))
        return false;
    refresh_stat_scene_index_ = in_scene;

    stat_.set_using_base_stat(row->base_stat);
    stat_.set_origin_value(stat_enum::index::ATTACK, 1);
    stat_.set_origin_value(stat_enum::index::HP, 1);
    // A team without a gear store keeps the ratings that came with the base stat.
    if (auto gear = gear_stat_of_team(team_)) gear->set_ratings(stat_);
    util_buff_stat::buff_stat(ability_container_, stat_, in_scene, in_unit_id,
                              {.type = ns_ability::ability_enum::buff_stat_type::HERO, .team = team_});
    return true;
}

}  // namespace ns_unit::hero
