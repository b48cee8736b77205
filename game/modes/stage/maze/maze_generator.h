#pragma once
#include "game/modes/stage/maze/maze_info.h"

// Carves mazes and picks cells for objects. The stage run and the mimic dungeon build their floors on it.
namespace ns_maze::maze_generator {

// Places the entrance and the exit on the border and carves a perfect maze by randomised depth-first search;
// the exit is a dead end. Returns every cell but the exit in carving order, or nothing for a size that has no
// such maze.
std::vector<row_col_data> generate_maze_paths(maze_info& inout_maze);

// Opens a corridor through every row of the first column.
void build_straight_cells(maze_info& inout_maze);

// Removes one random cell from the candidates and returns it, a dead end if there is one.
std::optional<row_col_data> random_pos(std::vector<row_col_data>& inout_candidates, const maze_info& in_maze);

}  // namespace ns_maze::maze_generator
