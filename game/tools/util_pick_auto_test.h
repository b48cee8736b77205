#pragma once
#include <string_view>

#include "game/core/manager.h"

namespace ns_backpack_card {

// A developer's soak test of the card pick: it pays, waits for the real pick screen, chooses a random card
// and starts over. It adds keys to the player's account, so no screen starts it. When a step fails or hangs,
// it stops and logs an error with the state needed to reproduce that.
class util_pick_auto_test : public manager<util_pick_auto_test> {
  public:
    static constexpr int COUNT_MAX = 500;

    void init() override;

    void start_picks(int in_count_max = COUNT_MAX);
    bool is_running() const { return is_running_; }
    int count() const { return count_; }  // picks begun in this run

  private:
    void next_pick();
    void select_card();
    void onPopupReady();
    void onPopupHide();
    void onPageLeave();
    void schedule(float in_seconds, void (util_pick_auto_test::*in_step)());
    void arm_watchdog(std::string_view in_reason);
    void stop_picks(std::string_view in_reason, bool in_is_failure);

    bool is_running_ = false;
    int count_ = 0, count_max_ = COUNT_MAX;
};

}  // namespace ns_backpack_card
