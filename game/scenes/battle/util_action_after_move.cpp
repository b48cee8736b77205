/*
 * Turns the cell the party has just reached into its consequence. do_action counts down the traps,
 * find_event reduces the cell's object and its progress to one event_type, and do_action_event
 * starts that event. A true result means the event has taken over the move; on false, do_action
 * ends the move itself.
 */
#include "game/scenes/battle/util_action_after_move.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/maze/maze_obj_info.h"

namespace ns_scene_ingame::util_action_after_move {

namespace {

constexpr float EXIT_GUARD_DELAY_SEC = 0.7f;  // the stairs are seen before their guard

bool do_action_event(event_type in_type) {
    auto& maze = ns_maze::maze_mgr::instance();
    switch (in_type) {
        case event_type::NONE: return false;
        case event_type::MONSTER: return maze.dispatch_monster_make_state_set(0);
        case event_type::EXIT:
            // EXIT returns true, which makes do_action skip its own call, so the move is ended
            // here.
            maze.do_action_after_move_event_end();
            maze.event_obj_next_floor_refresh.raise();
            return true;
        case event_type::EXIT_MONSTER:
            if (ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic())
                return maze.event_maze_obj_appear.raise();
            if (ns_maze::maze_common_mgr::instance().is_current_pos_boss())
                return maze.dispatch_monster_make_state_set(0);
            // Set before the delayed dispatch, so that the party already counts as BUSY during the
            // 0.7 seconds in which the stairs are shown.
            maze.set_party(ns_maze::party_state::BUSY);
            maze.event_obj_next_floor_refresh.raise();
            return maze.dispatch_monster_make_state_set(EXIT_GUARD_DELAY_SEC);
        // Chests, shrines, event rooms, traps and the exit's reward share one appear event. Its
        // result is passed on, so false from raise counts as no event.
        default: return maze.event_maze_obj_appear.raise();
    }
}

}  // namespace

event_type find_event() {
    using obj_type = ns_maze::maze_enum::maze_obj_type;
    const auto* obj = ns_maze::maze_common_mgr::instance().current_pos_maze_obj();
    // Exits come first because a cleared exit still leads somewhere, while any other cleared
    // object gives NONE. A cleared exit whose chest is untaken gives EXIT_REWARD, and EXIT once it
    // is taken. A null object fails the cast and is caught below.
    if (const auto* exit = dynamic_cast<const ns_maze::maze_obj_info_exit*>(obj)) {
        if (!exit->did_clear()) return event_type::EXIT_MONSTER;
        return exit->did_take_chest ? event_type::EXIT : event_type::EXIT_REWARD;
    }
    if (!obj || obj->did_clear()) return event_type::NONE;
    switch (obj->type()) {
        case obj_type::MONSTER: return event_type::MONSTER;
        case obj_type::CHEST:
        case obj_type::MIMIC: return event_type::CHEST;
        case obj_type::SHRINE: return event_type::SHRINE;
        case obj_type::MERCHANT: return event_type::MERCHANT;
        case obj_type::BLESSING: return event_type::BLESSING;
        case obj_type::DESTINY: return event_type::DESTINY;
        case obj_type::TRAP_THORN:
        case obj_type::TRAP_POISON: return event_type::TRAP;
        case obj_type::NONE:
        case obj_type::ENTER:
        case obj_type::EXIT: return event_type::NONE;
    }
}

bool do_action() {
    // Comes before the lookup, so a step onto an empty cell counts down as well.
    ns_maze::maze_common_mgr::instance().sub_trap_turn();
    if (do_action_event(find_event())) return true;
    ns_maze::maze_mgr::instance().do_action_after_move_event_end();
    return false;
}

}  // namespace ns_scene_ingame::util_action_after_move
