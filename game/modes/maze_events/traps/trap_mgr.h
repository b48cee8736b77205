#pragma once
#include "game/core/manager.h"
#include "game/modes/maze_events/run_item_buffs.h"
#include "game/modes/maze_events/traps/trap_data.h"

struct sprite;

namespace ns_maze {
class maze_obj_info_trap;
}

namespace ns_maze_obj::trap {

// Draws traps for a floor and springs them. The run record holds the lasting ones and counts them down.
class trap_mgr : public manager<trap_mgr> {
  public:
    trap_mgr();

    folded_event<> event_refresh;  // the held debuffs or their remaining moves changed

    const trap_data* get_data(int in_id) const { return local_data::instance().get_data(in_id); }
    const sprite* get_pic(int in_id) const;
    bool is_effect_direct(int in_id) const;
    bool is_type_poison(int in_id) const;  // otherwise its cell shows thorns

    int do_make_id(int in_floor) const;  // by weight; -1 when no trap fits the floor
    // The party steps on the cell: it gets the trap's effect, or coins if it can disarm traps.
    bool do_take(ns_maze::maze_obj_info_trap& inout_cell);
    bool show_take_popup(int in_id);

    lib_util_buff::util_buff_abstract* util_global_buff() { return &buffs_; }
    bool refresh_global_buff(bool in_is_direct = false) { return buffs_.request_refresh(in_is_direct); }

  private:
    run_item_buffs buffs_;
};

}  // namespace ns_maze_obj::trap
