#pragma once
#include "game/core/manager.h"

namespace ns_save_data {

struct save_auto_options;

// Automatic uploads: after important changes, and two minutes after the last upload. Requests are coalesced,
// but the last change is always uploaded.
class save_data_auto_mgr : public manager<save_data_auto_mgr> {
  public:
    // Returns true if an upload has started or is about to.
    bool save_auto(const save_auto_options& in_options);
    bool save_auto_timer_start();
    bool save_auto_timer_stop();
    void reset();  // when the session ends or restarts

    static constexpr float SAVE_AUTO_TIMER = 120;    // seconds
    static constexpr float SAVE_AUTO_COOLDOWN = 10;  // in game time
    static constexpr int REQUEST_COUNT_MAX = 10;  // with more refused requests than this, the next one passes
    static constexpr double PENDING_MAX = 30;     // an unanswered check blocks uploads for at most this long

  private:
    bool should_allow_save_auto(bool in_is_force);
    void check(bool in_is_resend_enable);
    bool save_to_server(bool in_is_resend_enable);

    double last_save_auto_time_ = 0;
    double pending_since_ = -1;  // in real time; while set, an upload is coming that will include all changes
    int save_auto_request_count_ = 0;
};

}  // namespace ns_save_data
