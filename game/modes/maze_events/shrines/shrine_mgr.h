#pragma once
#include "game/core/manager.h"

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_maze_obj::shrine {

// Makes the offers of a shrine and takes one.
// to be built with game/modes/maze_events
class shrine_mgr : public manager<shrine_mgr> {
  public:
    bool show_select() { return false; }
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
    bool refresh_global_buff(bool /*in_is_direct*/ = false) { return false; }
};

}  // namespace ns_maze_obj::shrine
