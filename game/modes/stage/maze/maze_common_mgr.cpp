/*
 * Answers questions about the party's cell and floor, and passes moves, chests and exits to
 * whichever of two modes is on screen. Queries that both records share go through
 * ask_current_mode(), and the ones about the object underfoot build on maze_info() and
 * current_pos_maze(). The manager stores nothing itself: the scene is asked again on each call, so
 * a change of scene takes effect at once. A step passes may_act(), then the mode's own move, and
 * only then reaches the events and the party state of maze_mgr.
 */
#include "game/modes/stage/maze/maze_common_mgr.h"

#include "engine/base/rng.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_chest.h"
#include "game/modes/stage/steps/util_maze_move.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/tables/soldier_data.h"
#include "game/ui/player_control.h"

CREATE_MANAGER(ns_maze::maze_common_mgr)

namespace ns_maze {

namespace {

using ns_dungeon_mimic::dungeon_mimic_info_mgr;
using ns_dungeon_mimic::dungeon_mimic_mgr;
using ns_stage::stage_info_mgr;

bool is_stage_run() { return ns_scene::scene_mgr::instance().is_current_scene_game(); }
bool is_mimic_dungeon() { return ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic(); }

// Runs a query that both modes' records offer under the same name.
template <class Query>
auto ask_current_mode(Query in_query) {
    using result = decltype(in_query(stage_info_mgr::instance()));
    // Both records must return exactly the same type, because auto deduces a single one for all
    // three returns. Outside the two modes the caller gets a value-initialised result, such as
    // false or null.
    if (is_stage_run()) return in_query(stage_info_mgr::instance());
    if (is_mimic_dungeon()) return in_query(dungeon_mimic_info_mgr::instance());
    return result{};
}

// The choice of relics, the offer of food, or the result of the mimic dungeon.
bool does_popup_follow_reward() {
    // In the mimic dungeon this depends only on the next floor being open from here; relics and
    // food are asked about in the other case alone.
    if (is_mimic_dungeon()) return dungeon_mimic_info_mgr::instance().is_current_pos_next_floor_enable();
    return ns_maze_obj::adventure_item::adventure_item_mgr::instance().is_select_pending() ||
           ns_stage::stage_mgr::instance().is_food_help_due();
}

}  // namespace

ns_maze::maze_info* maze_common_mgr::maze_info() const {
    return ask_current_mode([](auto& run) { return run.maze_info(); });
}

row_col_data maze_common_mgr::current_pos_maze() const {
    // Outside both modes this is a default position that means no real cell, so check maze_info()
    // before relying on it.
    return ask_current_mode([](auto& run) { return run.current_pos_maze(); });
}

int maze_common_mgr::current_floor() const {
    if (is_stage_run()) return stage_info_mgr::instance().current_floor();
    // The mimic dungeon always counts as floor 1.
    return is_mimic_dungeon() ? 1 : 0;
}

bool maze_common_mgr::did_use_shop() const {
    return ask_current_mode([](auto& run) { return run.did_use_shop(); });
}

maze_obj_info* maze_common_mgr::current_pos_maze_obj() const {
    // The null check comes first, so without a maze the position is not looked up.
    return maze_info() ? maze_info()->get_item(current_pos_maze()) : nullptr;
}

maze_enum::maze_obj_type maze_common_mgr::current_pos_maze_obj_type() const {
    const maze_obj_info* obj = current_pos_maze_obj();
    // NONE stands for an empty cell as well as for no maze; callers that must tell them apart need
    // maze_info().
    return obj ? obj->type() : maze_enum::maze_obj_type::NONE;
}

bool maze_common_mgr::is_current_pos_move_enable() const {
    const maze_obj_info* obj = current_pos_maze_obj();
    // An empty cell never blocks the party, but without a maze there is nowhere to move.
    return obj ? obj->is_move_enable() : maze_info() != nullptr;
}

bool maze_common_mgr::is_current_pos_battle_enable() const {
    const maze_obj_info* obj = current_pos_maze_obj();
    // Unlike moving, a battle needs an object: an empty cell gives false.
    return obj && obj->is_battle_enable();
}

bool maze_common_mgr::is_current_pos_action_enable() const {
    const maze_obj_info* obj = current_pos_maze_obj();
    return obj && obj->is_action_enable();
}

bool maze_common_mgr::is_current_pos_enter() const {
    return current_pos_maze_obj_type() == maze_enum::maze_obj_type::ENTER;
}

bool maze_common_mgr::is_current_pos_exit_reward_enable() const {
    return ask_current_mode([](auto& run) { return run.is_current_pos_exit_reward_enable(); });
}

bool maze_common_mgr::is_current_pos_next_floor_enable() const {
    return ask_current_mode([](auto& run) { return run.is_current_pos_next_floor_enable(); });
}

bool maze_common_mgr::is_current_pos_boss() const {
    return ask_current_mode([](auto& run) { return run.is_current_pos_boss(); });
}

bool maze_common_mgr::is_current_floor_boss() const {
    // The mimic dungeon has no boss floor in this sense, although is_current_pos_boss() does ask
    // its record.
    return is_stage_run() && stage_info_mgr::instance().is_current_floor_boss();
}

bool maze_common_mgr::is_current_pos_chapter_boss() const {
    return stage_info_mgr::instance().is_current_pos_chapter_boss();
}

bool maze_common_mgr::is_current_floor_chapter_boss() const {
    return is_stage_run() && stage_info_mgr::instance().is_current_floor_chapter_boss();
}

bool maze_common_mgr::is_move_maze_enable(game_enum::dir in_dir) const {
    return is_move_maze_enable(current_pos_maze(), in_dir);
}

bool maze_common_mgr::is_move_maze_enable(row_col_data in_pos, game_enum::dir in_dir) const {
    return maze_info() && maze_info()->is_move_enable(in_pos, in_dir);
}

bool maze_common_mgr::may_act() const {
    const auto& maze = maze_mgr::instance();
    // Stricter than may_open_window(): while a reward is showing that no popup follows, a window
    // may open but the party may not act.
    return may_open_window() && maze.is_room_refreshed() && !maze.is_reward_battle_showing() &&
           !maze.is_backpack_over_map();
}

bool maze_common_mgr::may_open_window() const {
    const auto& maze = maze_mgr::instance();
    if (!is_player_in_control() || maze.party() != party_state::FREE) return false;
    // The popup is looked for only while a reward is showing. A window opened then would collide
    // with the popup that comes next.
    return !maze.is_reward_battle_showing() || !does_popup_follow_reward();
}

bool maze_common_mgr::do_move_maze(game_enum::dir in_dir) {
    // Checked before anything else, so a tap at the wrong moment changes nothing.
    if (!may_act()) return false;
    // The relics are offered on this cell only.
    auto& relics = ns_maze_obj::adventure_item::adventure_item_mgr::instance();
    // An open choice of relics holds the party back, but only if its popup really appears. When
    // the popup can't be shown, the move goes on, so the party isn't stuck on the cell.
    if (is_stage_run() && relics.is_select_pending() && relics.show_select_popup()) return false;

    const bool did_move = is_stage_run()
                              ? ns_stage::util_maze_move::do_move(in_dir)
                              : is_mimic_dungeon() && dungeon_mimic_mgr::instance().do_move_maze(in_dir);
    // A move that the mode refuses makes no sound and raises no event.
    if (!did_move) return false;
    ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::FOOTSTEP);
    auto& maze = maze_mgr::instance();
    // If raise() returns false, no animation was started that could report its end, so success is
    // announced right here.
    if (!maze.event_maze_move_ani.raise(in_dir)) maze.event_maze_move_succ.raise();
    maze.set_party(party_state::STEP);
    maze.event_btn_action_hide.raise();  // it was for the room just left
    // Comes after the move, because it looks at the cell the party now stands on.
    check_talk_after_move();
    return true;
}

bool maze_common_mgr::do_take_chest(maze_obj_info* in_obj) {
    // The mimic dungeon takes the object by reference, so null has to stop here.
    if (!in_obj) return false;
    if (is_stage_run()) return ns_stage::util_chest::do_take(in_obj);
    // The boss flag describes the party's current cell, not in_obj.
    return is_mimic_dungeon() && dungeon_mimic_mgr::instance().do_take_chest(*in_obj, is_current_pos_boss());
}

bool maze_common_mgr::do_action_exit_after_battle() {
    if (is_stage_run()) return ns_stage::stage_mgr::instance().do_action_exit_after_battle();
    return is_mimic_dungeon() && dungeon_mimic_mgr::instance().do_action_in_exit();
}

void maze_common_mgr::sub_trap_turn() {
    // Lasting traps are counted down in the stage run alone; a step in the mimic dungeon leaves
    // them as they are.
    if (is_stage_run()) stage_info_mgr::instance().sub_trap_turn();
}

// Now and then a soldier says a line in a quiet room.
void maze_common_mgr::check_talk_after_move() const {
    // With a probability of 0.05, about one move in twenty gets past this line.
    if (cosmetic_rng::random_float(0, 1) > maze_enum::PROB_SOLDIER_TALK_AFTER_MOVE) return;
    const maze_obj_info* obj = current_pos_maze_obj();
    // An object that is not yet cleared keeps the room from being quiet; an empty cell or a
    // cleared object lets the talk go on.
    if (obj && !obj->did_clear()) return;

    constexpr auto SOLDIER = ns_unit::unit_enum::unit_type::SOLDIER;
    const auto living = ns_team::util_team_my::instance().get_unit_list(SOLDIER);
    // The draw below needs at least one soldier to choose from.
    if (living.empty()) return;
    const int index = living[cosmetic_rng::random_int(0, living.size())]->unit_index();

    auto& soldiers = ns_unit::soldier::soldier_mgr::instance();
    const auto* row = soldiers.get_data(index);
    // The voice plays only if the line was taken up by a listener, so it is not heard without its
    // text.
    if (!row || row->talk().empty() || !soldiers.event_talk_show.raise(index, row->talk())) return;
    ns_sound::sound_helper::instance().play_effect_voice(
        SOLDIER, index, ns_sound::sound_enum::voice_type::PERSONALITY, false);
}

}  // namespace ns_maze
