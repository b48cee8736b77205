#pragma once
#include "game/core/manager.h"

namespace ns_maze_obj::blessing {

// Draws blessings and takes one of their options.
// to be built with game/modes/maze_events
class blessing_mgr : public manager<blessing_mgr> {
  public:
    int make_random_id() { return -1; }
    bool show_select() { return false; }
    bool refresh_global_buff(bool /*in_is_direct*/ = false) { return false; }
};

}  // namespace ns_maze_obj::blessing
