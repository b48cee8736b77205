/*
 * Carves a random maze into a grid, or a straight corridor, and picks cells for objects.
 * generate_maze_paths() sets the two doors first and then carves depth first from the entrance, so
 * each cell is reached by exactly one route. It returns the carved cells without the exit, a list
 * in the form that random_pos() draws from and shortens.
 */
#include "game/modes/stage/maze/maze_generator.h"

#include "engine/base/rng.h"
#include "game/core/numbers/random.h"

namespace ns_maze::maze_generator {

namespace {

constexpr int EXIT_TRY_MAX = 100;  // per choice of sides

enum side { TOP, BOTTOM, LEFT, RIGHT, SIDE_COUNT };

struct doors {
    row_col_data entrance;
    row_col_data exit;
};

row_col_data random_border_cell(int in_side, row_col_data in_size) {
    switch (in_side) {
        case TOP: return {0, rng::random_int(0, in_size.col)};
        case BOTTOM: return {in_size.row - 1, rng::random_int(0, in_size.col)};
        case LEFT: return {rng::random_int(0, in_size.row), 0};
        default: return {rng::random_int(0, in_size.row), in_size.col - 1};
    }
}

// Two cells on different sides that are not neighbours.
doors generate_random_entrance_exit(row_col_data in_size) {
    // Some pairs of sides can fail for a given entrance. In a 2 by 2 grid, an entrance at {0, 1}
    // on TOP has only itself and its neighbour on RIGHT, so after EXIT_TRY_MAX tries new sides are
    // drawn.
    while (true) {
        const int entrance_side = rng::random_int(0, SIDE_COUNT);
        // An offset of 1 to 3 never leads back to the same side: LEFT is 2, and 2 + 3 = 5 wraps to
        // 1, BOTTOM.
        const int exit_side = (entrance_side + rng::random_int(1, SIDE_COUNT)) % SIDE_COUNT;
        const row_col_data entrance = random_border_cell(entrance_side, in_size);
        for (int i = 0; i < EXIT_TRY_MAX; ++i) {
            const row_col_data exit = random_border_cell(exit_side, in_size);
            // Corners belong to two sides, so even different sides can give the same cell, at
            // distance 0.
            if (std::abs(exit.row - entrance.row) + std::abs(exit.col - entrance.col) > 1)
                return {entrance, exit};
        }
    }
}

void dfs_carve_paths(maze_info& inout_maze, row_col_data in_pos, row_col_data in_exit,
                     std::vector<row_col_data>& inout_carved) {
    using dir = game_enum::dir;
    inout_carved.push_back(in_pos);

    std::vector directions{dir::UP, dir::DOWN, dir::LEFT, dir::RIGHT};
    // The shuffled order is what makes the maze random.
    shuffle(directions);
    for (dir direction : directions) {
        const row_col_data next = step_towards(in_pos, direction);
        const maze_cell_info* cell = inout_maze.get_cell(next);
        if (!cell || cell->direction_count() > 0) continue;  // a cell with a passage was reached before
        inout_maze.open_passage(in_pos, direction);
        // The exit gets its passage but is not carved further, so it stays a dead end and out of
        // inout_carved. The entrance, by contrast, is the first element there.
        if (next != in_exit) dfs_carve_paths(inout_maze, next, in_exit, inout_carved);
    }
}

// In a single row the exit would cut cells off; a single column needs a cell between its two doors.
bool has_room_for_doors(row_col_data in_size) {
    return in_size.col == 1 ? in_size.row >= 3 : in_size.col > 1 && in_size.row > 1;
}

}  // namespace

std::vector<row_col_data> generate_maze_paths(maze_info& inout_maze) {
    const row_col_data size = inout_maze.size();
    // A grid that is too small gets neither doors nor passages, and the empty result tells the
    // caller so.
    if (!has_room_for_doors(size)) return {};

    // A single column runs from the bottom up: with 3 rows the entrance is {2, 0}, the exit {0,
    // 0}, and the result holds rows 2 and 1.
    const auto [entrance, exit] =
        size.col == 1 ? doors{{size.row - 1, 0}, {0, 0}} : generate_random_entrance_exit(size);
    inout_maze.add_item(maze_obj_info::make(maze_enum::maze_obj_type::ENTER, entrance));
    inout_maze.add_item(maze_obj_info::make(maze_enum::maze_obj_type::EXIT, exit));

    std::vector<row_col_data> carved;
    dfs_carve_paths(inout_maze, entrance, exit, carved);
    return carved;
}

void build_straight_cells(maze_info& inout_maze) {
    // Row 0 has nothing above it, so the loop starts at 1. Three rows get two passages, all in
    // column 0.
    for (int row = 1; row < inout_maze.size().row; ++row)
        inout_maze.open_passage({row, 0}, game_enum::dir::UP);
}

std::optional<row_col_data> random_pos(std::vector<row_col_data>& inout_candidates,
                                       const maze_info& in_maze) {
    if (inout_candidates.empty()) return std::nullopt;

    // Holds indices into inout_candidates, not positions, so that the pick can be erased directly.
    std::vector<int> dead_ends;
    for (int i = 0; i < std::ssize(inout_candidates); ++i) {
        const maze_cell_info* cell = in_maze.get_cell(inout_candidates[i]);
        if (cell && cell->is_dead_end()) dead_ends.push_back(i);
    }
    // Dead ends go first; other cells are drawn only once no candidate is a dead end.
    const int picked =
        dead_ends.empty() ? rng::random_int(0, inout_candidates.size()) : random_element(dead_ends);
    const row_col_data pos = inout_candidates[picked];
    // Removing the pick keeps a later call on the same list from giving this cell again.
    inout_candidates.erase(inout_candidates.begin() + picked);
    return pos;
}

}  // namespace ns_maze::maze_generator
