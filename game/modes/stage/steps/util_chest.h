#pragma once

namespace ns_maze {
class maze_obj_info;
}

// Opens chests. Both operations show a notice and return false when the object has no chest to open.
namespace ns_stage::util_chest {

bool do_take(ns_maze::maze_obj_info* in_obj);
bool do_take_using_exit(ns_maze::maze_obj_info* in_obj);  // also draws the choice of relics

int calc_coin(int in_floor, int in_coin_base);

}  // namespace ns_stage::util_chest
