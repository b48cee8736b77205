#pragma once
#include <string_view>
#include <utility>

#include "engine/base/event.h"

namespace ns_cooltime {
class cooltime_abstract;
}

// A daily, weekly or monthly reset. A countdown decides when to ask the server whether the period has ended,
// and the reset is confirmed once the save has been uploaded.
class reset_period : public owner {
  public:
    using cooltime = ns_cooltime::cooltime_abstract;
    reset_period(std::string_view in_complete_packet, cooltime& (*in_countdown)())
        : complete_packet_(in_complete_packet), countdown_(in_countdown) {}

    cooltime& countdown() const { return countdown_(); }
    // Starts the countdown from the server's response, whose state 0 means that the reset is due. Returns
    // false, and retries in a minute, while processing is disabled.
    bool count_down(int in_state, int in_seconds);
    void retry() { start_countdown(RETRY_SEC); }
    // The server doesn't repeat a due reset at once, so it stays due until it is taken.
    bool take_due() { return std::exchange(is_due_, false); }

    void complete_when_saved();  // or after a minute
    void cancel_completion();

  private:
    static constexpr float RETRY_SEC = 60, LONGEST_SAVE_SEC = 60;

    void start_countdown(float in_seconds);
    void onSaveSucc();
    void complete();

    std::string_view complete_packet_;
    cooltime& (*countdown_)();
    bool is_due_ = false;
};
