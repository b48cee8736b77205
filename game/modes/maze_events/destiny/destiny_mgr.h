#pragma once
#include "game/core/manager.h"

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_maze_obj::destiny {

// Draws destiny cards and rolls them.
// to be built with game/modes/maze_events
class destiny_mgr : public manager<destiny_mgr> {
  public:
    int make_random_id() { return -1; }
    bool show_select() { return false; }
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
    bool refresh_global_buff(bool /*in_is_direct*/ = false) { return false; }
};

}  // namespace ns_maze_obj::destiny
