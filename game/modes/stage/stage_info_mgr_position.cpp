// The queries of stage_info_mgr on where the party stands.
#include "game/app/scenes/scene_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_stage {

namespace {

using obj_type = ns_maze::maze_enum::maze_obj_type;

// The record can hold a run while another scene is showing, so a loaded maze alone does not prove
// that the player is in it.
bool is_in_stage_scene() { return ns_scene::scene_mgr::instance().is_current_scene_game(); }

bool is_worth_a_visit(const ns_maze::maze_obj_info& in_obj) {
    // Each type needs its own case, because no return follows the switch. Objects that can be
    // finished count until cleared; traps, the entrance and the exit never count.
    switch (in_obj.type()) {
        case obj_type::MONSTER:
        case obj_type::CHEST:
        case obj_type::SHRINE:
        case obj_type::MERCHANT:
        case obj_type::BLESSING:
        case obj_type::DESTINY: return !in_obj.did_clear();
        case obj_type::MIMIC: return in_obj.is_action_enable();  // alive, or its relics still wait
        case obj_type::NONE:
        case obj_type::ENTER:
        case obj_type::TRAP_THORN:
        case obj_type::TRAP_POISON:
        case obj_type::EXIT: return false;
    }
}

}  // namespace

bool stage_info_mgr::set_pos_maze(row_col_data in_pos) {
    // Only checks that the cell belongs to the maze. Whether the way there is open is for
    // is_move_maze_enable() to tell. A refusal leaves the old position and saves nothing.
    if (!maze_info() || !maze_info()->contains(in_pos)) return false;
    data_.current_pos_maze = in_pos;
    maze_info()->add_move_list(in_pos);
    save();
    return true;
}

bool stage_info_mgr::is_move_maze_enable(game_enum::dir in_dir) const {
    return maze_info() && maze_info()->is_move_enable(current_pos_maze(), in_dir);
}

ns_maze::maze_obj_info* stage_info_mgr::current_pos_maze_obj() const {
    // Do not keep the pointer across enter_floor() or do_exit(), which replace or drop the maze.
    return maze_info() ? maze_info()->get_item(current_pos_maze()) : nullptr;
}

ns_maze::maze_obj_info_exit* stage_info_mgr::current_pos_exit() const {
    // A cast of null gives null, so an empty cell, a missing maze and any other object all end up
    // the same.
    return dynamic_cast<ns_maze::maze_obj_info_exit*>(current_pos_maze_obj());
}

obj_type stage_info_mgr::current_pos_maze_obj_type() const {
    const auto* obj = current_pos_maze_obj();
    return obj ? obj->type() : obj_type::NONE;
}

bool stage_info_mgr::is_current_pos_move_enable() const {
    const auto* obj = current_pos_maze_obj();
    // An empty cell holds nobody back, so no object means yes here, while the battle and action
    // queries take it as no.
    return !obj || obj->is_move_enable();
}

bool stage_info_mgr::is_current_pos_battle_enable() const {
    const auto* obj = current_pos_maze_obj();
    return obj && obj->is_battle_enable();
}

bool stage_info_mgr::is_current_pos_action_enable() const {
    const auto* obj = current_pos_maze_obj();
    return is_in_stage_scene() && obj && obj->is_action_enable();
}

bool stage_info_mgr::is_current_pos_enter() const { return current_pos_maze_obj_type() == obj_type::ENTER; }

bool stage_info_mgr::is_current_pos_exit() const { return current_pos_maze_obj_type() == obj_type::EXIT; }

int stage_info_mgr::floor_boss() const { return stage_mgr::instance().find_floor_boss(current_stage()); }

bool stage_info_mgr::is_current_floor_boss() const {
    // The first test keeps a floor of -1 from matching should the lookup give -1 as well.
    return current_floor() > 0 && current_floor() == floor_boss();
}

bool stage_info_mgr::is_current_pos_boss() const {
    // The boss has no object type of its own: its place is the exit cell of the boss floor.
    return is_in_stage_scene() && is_current_floor_boss() && is_current_pos_exit();
}

bool stage_info_mgr::is_current_floor_chapter_boss() const {
    return stage_mgr::instance().is_stage_last_in_chapter(current_stage()) && is_current_floor_boss();
}

bool stage_info_mgr::is_current_pos_chapter_boss() const {
    // Clearing raises last_stage, which turns this off. In stage 10 it can be true while
    // last_stage is 10; at 11, did_clear(10) holds and a replay gives false.
    return is_current_pos_boss() && is_current_floor_chapter_boss() && !did_clear(current_stage());
}

bool stage_info_mgr::is_current_pos_next_floor_enable() const {
    const auto* exit = current_pos_exit();
    // The boss's cell is an exit too, but no floor follows it.
    return exit && exit->is_stairs_open() && !is_current_pos_boss();
}

bool stage_info_mgr::is_current_pos_exit_reward_enable() const {
    const auto* exit = current_pos_exit();
    return is_in_stage_scene() && exit && exit->is_chest_waiting() && !is_current_pos_boss();
}

bool stage_info_mgr::is_next_floor_enable_anywhere() const {
    // Rules out the whole boss floor and not just its exit cell, since the party may stand
    // anywhere.
    if (!is_in_stage_scene() || !maze_info() || is_current_floor_boss()) return false;
    // Finds the exit by type, unlike current_pos_exit(), which needs the party to stand on it.
    const auto* exit = dynamic_cast<ns_maze::maze_obj_info_exit*>(maze_info()->get_item(obj_type::EXIT));
    return exit && exit->is_stairs_open();
}

int stage_info_mgr::count_unexplored_maze_obj() const {
    if (!maze_info()) return 0;
    // With one beaten and one living monster, a closed chest and a thorn trap, the count is 2.
    return std::ranges::count_if(maze_info()->items(),
                                 [](const auto& obj) { return is_worth_a_visit(*obj); });
}

}  // namespace ns_stage
