#pragma once
#include "game/modes/stage/maze/maze_info.h"

// Builds the maze of one floor from its table row and the run's event floors.
namespace ns_stage::util_maze_make {

// Null for an unknown floor, or a size that has no maze. Objects that find no free cell are left out.
std::unique_ptr<ns_maze::maze_info> do_make(int in_stage, int in_floor);

}  // namespace ns_stage::util_maze_make
