#pragma once
#include <memory>

#include "game/modes/stage/maze/maze_info.h"

// Builds the corridor, and makes the rolls that played runs and sweeps have in common.
namespace ns_dungeon_mimic::util_maze_make {

// One column: the entrance at the bottom, chests and mimics above it, and the boss cell on top.
std::unique_ptr<ns_maze::maze_info> do_make();

bool roll_normal_mimic(int& inout_mimic_count);  // for one cell; the count is that of its corridor so far
// For the top cell. The rolls since the last boss mimic are saved with the run's result only, so that a
// killed game doesn't lose a sure one.
bool roll_boss_mimic(int& inout_misses);

}  // namespace ns_dungeon_mimic::util_maze_make
