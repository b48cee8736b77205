#pragma once
#include "game/core/manager.h"
#include "game/modes/maze_events/blessings/blessing_data.h"
#include "game/modes/maze_events/run_item_buffs.h"

struct sprite;

namespace ns_maze_obj::blessing {

// A blessing room offers one blessing, and the player has to take one of its two options.
class blessing_mgr : public manager<blessing_mgr> {
  public:
    blessing_mgr();

    // Both carry the option's index.
    folded_event<int> event_select_do;  // a card was tapped
    folded_event<int> event_select_result;

    const blessing_data* get_data(int in_id) const { return local_data::instance().get_data(in_id); }
    const blessing_data* current_data() const;  // of the open blessing cell that the party stands on
    const sprite* get_pic(int in_id) const;     // the one icon of all kept blessings
    const sprite* get_pic(const blessing_data& in_row) const;

    int make_random_id() const;  // prefers those that the run has not seen; -1 for none
    bool show_select();          // clears a cell that has nothing to offer, and returns false
    bool do_select(int in_select_index);

    lib_util_buff::util_buff_abstract* util_global_buff() { return &buffs_; }
    bool refresh_global_buff(bool in_is_direct = false) { return buffs_.request_refresh(in_is_direct); }

  private:
    run_item_buffs buffs_;
};

}  // namespace ns_maze_obj::blessing
