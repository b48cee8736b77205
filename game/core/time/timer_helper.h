#pragma once
#include "game/core/manager.h"
#include "game/core/time/countdowns.h"
#include "game/core/time/timer_enum.h"

namespace ns_timer {

// Timers counted in frames or seconds, with optional progress callbacks. Timers of one type are found,
// replaced and cancelled together. They stop during a pause and end with their owner.
//
//     auto& timers = timer_helper::instance();
//     timers.start_using_sec(timer_enum::type::DELAY_NOTICE, 2, true, *this, [this] { show(); });
class timer_helper : public manager<timer_helper> {
  public:
    using type = timer_enum::type;
    using callback = pooled_callback;

    // A unique timer replaces all others of its type. A duration of zero calls back at once and replaces
    // nothing.
    bool start_using_frame(type in_type, int in_frames, const referable& in_owner, callback in_complete,
                           bool in_is_unique = false);
    // Origin time is real time; otherwise it is game time.
    bool start_using_sec(type in_type, float in_seconds, bool in_use_origin_time, const referable& in_owner,
                         callback in_complete, bool in_is_unique = false);
    // Also reports the remaining seconds every frame, and ticks about once a second; either callback may be
    // null.
    bool start_using_sec(type in_type, float in_seconds, bool in_use_origin_time, const referable& in_owner,
                         callback in_complete, std::function<void(float)> in_update,
                         std::function<void()> in_update_sec, bool in_is_unique = false);

    bool remove_items(type in_type);
    bool is_exist(type in_type) const;
    bool complete_force(type in_type);  // completes the oldest of the type now
    void reset();                       // cancels all

    void update();  // once a frame

  private:
    countdowns<type> items_;
};

}  // namespace ns_timer
