/*
 * Steps for building, checking and tidying up the teams around a dungeon's battles. Where a team
 * can't be reserved or no enemy is alive, they head for the lobby themselves.
 */
#include "game/modes/dungeons/scenes/dungeon_states.h"

#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/scenes/battle/controller_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"

namespace ns_scene_dungeon {

using ns_battle::battle_mgr;
using ns_team::team_enum;

void reserve_team(team_enum::team_type in_team) {
    auto& battle = battle_mgr::instance();
    if (!battle.get_team(in_team)->make_reserved_items(true)) battle.go_lobby();
}

// Still returns the count after calling go_lobby, so a caller has to stop by itself on a result
// below 1.
int count_enemies() {
    const int count = battle_mgr::instance().team_enemy()->util_team().get_alive_unit_count();
    if (count < 1) battle_mgr::instance().go_lobby();
    return count;
}

// Called repeatedly with the elapsed time until it returns true. The event is raised only then, so
// its listeners find a finished team.
bool make_my_team(float in_time_elapsed) {
    if (!ns_scene_ingame::make_team(*battle_mgr::instance().team_my(), in_time_elapsed)) return false;
    ns_unit::soldier::soldier_mgr::instance().event_obj_make.raise(team_enum::team_type::MY_TEAM);
    return true;
}

bool make_enemy_team(float in_time_elapsed) {
    return ns_scene_ingame::make_team(*battle_mgr::instance().team_enemy(), in_time_elapsed);
}

void prepare_scene(ns_scene_ingame::scene_ingame_abstract& in_scene) {
    in_scene.controller()->reset_team(team_enum::team_type::ENEMY_TEAM);
    in_scene.controller()->refresh_global_buff(false);
}

void refresh_field() {
    game_event_mgr::instance().event_bg_block_refresh.raise();
    battle_mgr::instance().set_basic_state_units();
}

// Resets units and shields of the own team, so that neither carries over from the battle just won.
void stand_down_after_win() {
    battle_mgr::instance().reset_state_units(team_enum::team_type::MY_TEAM);
    battle_mgr::instance().team_my()->util_team().reset_shield();
}

}  // namespace ns_scene_dungeon
