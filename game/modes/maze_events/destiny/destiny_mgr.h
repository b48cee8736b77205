#pragma once
#include "game/core/manager.h"
#include "game/modes/maze_events/destiny/destiny_data.h"
#include "game/modes/maze_events/run_item_buffs.h"

struct sprite;

namespace ns_maze_obj::destiny {

// A destiny room shows one card. The player rolls it and gets the outcome, good or bad, or passes by.
//
// A relic won while all slots are full waits on the cell, which stays open until the player has swapped or
// declined it; so it survives a restart and cannot be rolled again.
class destiny_mgr : public manager<destiny_mgr> {
  public:
    static constexpr std::string_view SPRITE_SUFFIX_SUCC = "Buff", SPRITE_SUFFIX_FAIL = "Debuff";

    destiny_mgr();

    folded_event<bool> event_select_result;  // true for a success

    const destiny_data* get_data(int in_id) const { return local_data::instance().get_data(in_id); }
    const destiny_data* current_data() const;  // of the open destiny cell that the party stands on
    const sprite* get_pic(int in_id) const;    // the one icon of all kept outcomes
    const sprite* get_pic_situation(const destiny_data& in_row, bool in_is_succ) const;

    int make_random_id() const;  // prefers cards that the run has not seen; -1 for none
    bool show_select();          // clears a cell that has nothing to offer, and returns false
    bool do_select();            // rolls the card
    bool do_passby();

    bool is_adventure_item_pending() const;
    bool try_show_pending_adventure_item_replace();

    lib_util_buff::util_buff_abstract* util_global_buff() { return &buffs_; }
    bool refresh_global_buff(bool in_is_direct = false) { return buffs_.request_refresh(in_is_direct); }

  private:
    run_item_buffs buffs_;
};

}  // namespace ns_maze_obj::destiny
