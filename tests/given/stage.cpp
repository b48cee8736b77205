#include "engine/base/rng.h"
#include "engine/host/live_path.h"
#include "engine/scene/rectangle.h"
#include "game/app/scenes/scene_enum.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/maze/maze_generator.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/steps/util_maze_make.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "tests/given/given.h"

namespace {

using ns_maze::maze_info;
using ns_maze::maze_obj_info;
using ns_stage::stage_info_mgr;
using maze_obj_type = ns_maze::maze_enum::maze_obj_type;

// "trap_thorn:101" also sets the id of the trap, blessing or destiny card.
bool add_named_room(maze_info& inout_maze, std::string_view in_word, row_col_data in_pos) {
    using enum ns_maze::maze_enum::maze_obj_type;
    static const std::map<std::string_view, maze_obj_type> TYPES = {{"empty", NONE},
                                                                    {"monster", MONSTER},
                                                                    {"chest", CHEST},
                                                                    {"mimic", MIMIC},
                                                                    {"shrine", SHRINE},
                                                                    {"merchant", MERCHANT},
                                                                    {"blessing", BLESSING},
                                                                    {"destiny", DESTINY},
                                                                    {"trap_thorn", TRAP_THORN},
                                                                    {"trap_poison", TRAP_POISON}};
    const size_t colon = in_word.find(':');
    const auto found = TYPES.find(in_word.substr(0, colon));
    if (found == TYPES.end()) return false;

    auto obj = maze_obj_info::make(found->second, in_pos);
    if (!obj) return true;
    if (auto* drawn = dynamic_cast<ns_maze::maze_obj_info_drawn*>(obj.get())) {
        if (colon != in_word.npos)
            drawn->obj_id = std::stoi(std::string(in_word.substr(colon + 1)));
        else if (obj->is_trap())
            drawn->obj_id = ns_maze_obj::trap::trap_mgr::instance().do_make_id(
                stage_info_mgr::instance().current_floor());
    }
    return inout_maze.add_item(std::move(obj));
}

// The first step on the way to the nearest cell that in_is_goal accepts.
game_enum::dir find_first_step(const maze_info& in_maze, row_col_data in_start,
                               const std::function<bool(row_col_data)>& in_is_goal) {
    using enum game_enum::dir;
    struct way {
        row_col_data pos, from;
        game_enum::dir first_step;
    };
    std::vector<way> ways{{in_start, {}, NONE}};
    for (size_t i = 0; i < ways.size(); ++i) {
        const way here = ways[i];
        if (in_is_goal(here.pos)) return here.first_step;
        for (auto direction : {UP, LEFT, RIGHT, DOWN}) {
            const row_col_data next = ns_maze::step_towards(here.pos, direction);
            if (in_maze.is_move_enable(here.pos, direction) && next != here.from)
                ways.push_back({next, here.pos, i == 0 ? direction : here.first_step});
        }
    }
    return NONE;
}

}  // namespace

// cleared N [announced]: every stage up to N is cleared; the lobby shows what that opened only with
// `announced`
GIVEN(cleared) {
    given("attendance taken");
    stage_info_mgr::instance().set_last_stage(in_words.integer(0) + 1);
    if (in_words.has("announced")) return true;
    ns_popup::popup_reserve_mgr::instance().reset();
    return given("prompts_seen");
}

// run STAGE [floor N] [shopped]: a saved run at the floor's entrance, with the earlier stages cleared
GIVEN(run) {
    given("attendance taken");
    auto& run = stage_info_mgr::instance();
    const int stage = in_words.integer(0), floor = in_words.integer("floor", 1);
    run.set_last_stage(stage);
    ns_popup::popup_reserve_mgr::instance().reset();
    if (!given("prompts_seen") || !ns_stage::util_start::make_run(stage)) return false;
    if (floor > 1) {
        auto maze = ns_stage::util_maze_make::do_make(stage, floor);
        if (!maze) return false;
        run.enter_floor(floor, std::move(maze));
    }
    run.set_did_use_shop(in_words.has("shopped"));
    return true;
}

// corridor ROOM...: the run's floor becomes one column: the entrance, these rooms upwards, the exit
GIVEN(corridor) {
    auto& run = stage_info_mgr::instance();
    const int rooms = in_words.count();
    auto maze = std::make_unique<maze_info>(row_col_data{rooms + 2, 1});
    ns_maze::maze_generator::build_straight_cells(*maze);
    maze->add_item(maze_obj_info::make(maze_obj_type::ENTER, {rooms + 1, 0}));
    maze->add_item(maze_obj_info::make(maze_obj_type::EXIT, {0, 0}));
    for (int i = 0; i < rooms; ++i) {
        if (!add_named_room(*maze, in_words.text(i), {rooms - i, 0})) return false;
    }
    if (!run.has_stage_active()) return false;
    run.enter_floor(run.current_floor(), std::move(maze));
    return true;
}

// room N [cleared]: the party stands N rooms above the entrance of a corridor, as after a saved move
GIVEN(room) {
    auto& run = stage_info_mgr::instance();
    if (!run.has_stage_active()) return false;
    const row_col_data entrance = run.maze_info()->pos_enter();
    if (!run.set_pos_maze({entrance.row - in_words.integer(0), entrance.col})) return false;
    if (in_words.has("cleared") && run.current_pos_maze_obj())
        run.current_pos_maze_obj()->set_did_clear(true);
    return true;
}

// food N
GIVEN(food) {
    stage_info_mgr::instance().set_food(in_words.integer(0));
    return true;
}

// seed N: of the gameplay's random numbers from here on
GIVEN(seed) {
    rng::seed(in_words.integer(0));
    return true;
}

// run_scene: opens or reloads the stage scene, which builds the floor from the record
GIVEN(run_scene) {
    return ns_battle::battle_mgr::instance().next_battle_scene(ns_scene::scene_enum::index::GAME);
}

// signpost: changes nothing in the game. It puts a node "signpost" on the move arrow that leads to an
// unvisited room, the exit last, so that a play can tap its way through a random maze. Without such a room
// there is none.
GIVEN(signpost) {
    static ref<node> signpost;
    if (signpost) signpost->destroy();
    const auto& run = stage_info_mgr::instance();
    if (!run.has_stage_active()) return true;

    const maze_info& maze = *run.maze_info();
    const row_col_data exit = maze.get_item(maze_obj_type::EXIT)->pos();
    const auto is_new = [&](row_col_data pos) { return !maze.is_exist_move_list(pos); };
    auto direction = find_first_step(maze, run.current_pos_maze(),
                                     [&](row_col_data pos) { return is_new(pos) && pos != exit; });
    if (direction == game_enum::dir::NONE) direction = find_first_step(maze, run.current_pos_maze(), is_new);
    if (direction == game_enum::dir::NONE) return true;

    constexpr const char* ARROWS[] = {"move_left", "move_right", "move_up", "move_down"};
    node* arrow = live_path::first(ARROWS[static_cast<int>(direction)]);
    if (!arrow) return false;
    signpost = arrow->add_child("signpost");
    signpost->add<rectangle>().set_size({10, 10});
    return true;
}
