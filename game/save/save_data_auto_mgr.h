#pragma once
#include "game/core/manager.h"

namespace ns_save_data {

// Saves after what the player must not lose, and every two minutes in the lobby. Many requests become few
// uploads.
class save_data_auto_mgr : public manager<save_data_auto_mgr> {
  public:
    // Forced: also if the last one has only just been. True when the change is, or will soon be, on its way.
    bool save_auto(bool in_is_force) { return save_auto(true, false, true, false, in_is_force); }
    bool save_auto(bool in_is_reset_timer, bool in_is_save_client, bool in_is_resend_enable,
                   bool in_is_direct, bool in_is_force);
    bool save_auto_timer_start();
    bool save_auto_timer_stop();
    void reset();  // the session ends or starts anew

    static constexpr float SAVE_AUTO_COOLDOWN = 10;  // seconds of game time
    static constexpr int REQUEST_COUNT_MAX = 10;
};

}  // namespace ns_save_data
