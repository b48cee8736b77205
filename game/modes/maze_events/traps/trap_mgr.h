#pragma once
#include "game/core/manager.h"

namespace ns_maze {
class maze_obj_info_trap;
}

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_maze_obj::trap {

// Draws traps and springs them.
// to be built with game/modes/maze_events
class trap_mgr : public manager<trap_mgr> {
  public:
    folded_event<> event_refresh;

    int do_make_id(int /*in_floor*/) { return -1; }
    bool is_type_poison(int /*in_id*/) const { return false; }
    bool do_take(ns_maze::maze_obj_info_trap&) { return false; }
    bool show_take_popup(int /*in_id*/) { return false; }
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
    bool refresh_global_buff(bool /*in_is_direct*/ = false) { return false; }
};

}  // namespace ns_maze_obj::trap
