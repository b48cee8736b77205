#pragma once
#include "game/core/manager.h"

namespace ns_save_data {

struct save_auto_options;

// Saves after what the player must not lose, and every two minutes in the lobby. Many requests become few
// uploads, but the last change is always followed by one.
class save_data_auto_mgr : public manager<save_data_auto_mgr> {
  public:
    // True when the change is on its way, or will be in a moment. Forced: also right after the last one.
    bool save_auto(const save_auto_options& in_options);
    bool save_auto_timer_start();
    bool save_auto_timer_stop();
    void reset();  // the session ends or starts anew

    static constexpr float SAVE_AUTO_TIMER = 120;    // seconds
    static constexpr float SAVE_AUTO_COOLDOWN = 10;  // of game time
    static constexpr int REQUEST_COUNT_MAX = 10;     // refused ones, after which the next passes
    static constexpr double PENDING_MAX = 30;        // a check that isn't answered holds nobody up for longer

  private:
    bool should_allow_save_auto(bool in_is_force);
    void check(bool in_is_resend_enable);
    bool save_to_server(bool in_is_resend_enable);

    double last_save_auto_time_ = 0;
    double pending_since_ = -1;  // in real time: an upload will come, and carry all that changes until then
    int save_auto_request_count_ = 0;
};

}  // namespace ns_save_data
