#pragma once
#include "game/app/game_enum.h"

// One step through the maze. It costs food, or HP when there is none.
namespace ns_stage::util_maze_move {

// The move is saved before any event is raised. A refused move shows a notice or a hint.
bool do_move(game_enum::dir in_dir);

}  // namespace ns_stage::util_maze_move
