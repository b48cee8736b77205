/*
 * Holds the steps from which the battle modes build their states: queue a team, make its units
 * over several frames, refresh the field, and hide or show the maze around a fight. The functions
 * keep no state of their own and work on the shared managers. A team has to be queued with
 * reserve_team() before the make functions have anything to build.
 */
#include "game/scenes/battle/shared_states.h"

#include "engine/ui/pointers.h"
#include "game/app/game_event_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_scene_ingame {

using ns_battle::battle_mgr;
using team_type = ns_team::team_enum::team_type;

void reserve_team(team_type in_team) {
    auto& battle = battle_mgr::instance();
    if (!battle.get_team(in_team)->make_reserved_items(true)) battle.go_lobby();
}

int count_enemies() {
    const int count = battle_mgr::instance().team_enemy()->util_team().get_alive_unit_count();
    // The count is still returned after leaving for the lobby, so a caller gets 0 and must not go
    // on to a fight.
    if (count < 1) battle_mgr::instance().go_lobby();
    return count;
}

bool make_team(ns_team::team_abstract& inout_team, float in_time_elapsed) {
    // False means that units are still queued, so call again next frame. The resets below wait for
    // the last batch and thus cover the whole team.
    if (!inout_team.make_reserved_batch(in_time_elapsed)) return false;
    inout_team.util_team().reset_units();
    inout_team.util_team().reset_basic_state(true);
    return true;
}

bool make_my_team(float in_time_elapsed) {
    if (!make_team(*battle_mgr::instance().team_my(), in_time_elapsed)) return false;
    // Raised once the whole team stands, not for each batch.
    ns_unit::soldier::soldier_mgr::instance().event_obj_make.raise(team_type::MY_TEAM);
    return true;
}

bool make_enemy_team(float in_time_elapsed) {
    return make_team(*battle_mgr::instance().team_enemy(), in_time_elapsed);
}

void refresh_field() {
    game_event_mgr::instance().event_bg_block_refresh.raise();
    battle_mgr::instance().set_basic_state_units();
}

void hide_maze_controls() {
    auto& maze = ns_maze::maze_mgr::instance();
    maze.set_party(ns_maze::party_state::BUSY);
    maze.event_btn_action_hide.raise();
    ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(false, false, team_type::NONE);
}

void show_maze_monsters() {
    game_event_mgr::instance().event_bgm_set.raise();
    ns_unit::monster::monster_mgr::instance().event_obj_make.raise();
}

void stand_down_after_win(bool in_is_last_fight) {
    if (!in_is_last_fight) ns_sound::sound_helper::instance().play_effect_fight_won();
    battle_mgr::instance().reset_state_units(team_type::MY_TEAM);
    battle_mgr::instance().team_my()->util_team().reset_shield();
    pointers::screen_changed();  // ways lead on where the foes stood
}

}  // namespace ns_scene_ingame
