#pragma once
#include "game/core/manager.h"
#include "game/economy/gacha/pick_enum.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/roster/soldiers/soldier_enum.h"

namespace ns_pick {

// Where the screens ask for draws, and who knows how far one is.
// to be built with game/economy
class pick_mgr : public manager<pick_mgr> {
  public:
    event<int> event_soldier_ani_pick_show_end;  // soldier index: its figure's reveal ended
    pick_enum::pick_state pick_state() const;
    bool set_current_pick_state(pick_enum::pick_state in_state);  // true when it changed
    bool is_pick_process_ing() const;
    bool is_pick_enable_state() const;  // nothing is being drawn or revealed

    bool do_pick_after_ad(pick_enum::index, int /*in_count*/) { return false; }
    int make_random_index_soldier(ns_unit::soldier::soldier_enum::grade in_grade,
                                  pick_enum::index in_page);  // -1 for none
    // Turns soldiers that the player owns, or that the list holds already, into their pieces.
    bool check_reward_list_exception_soldier_alive(ns_reward::reward_data_list& inout_list);
    bool show_ani_soldier_external(const ns_reward::reward_data_list&,
                                   std::function<void()> /*in_complete*/) {
        return false;
    }
    bool show_result(pick_enum::index, pick_enum::count_type, const ns_reward::reward_data_list&,
                     int /*in_count*/ = 0) {
        return false;
    }
};

}  // namespace ns_pick
