#pragma once
#include "game/core/manager.h"
#include "game/core/time/countdowns.h"
#include "game/core/time/timer_enum.h"

namespace ns_timer {

// Calls somebody back after some frames or seconds, and on the way if wanted. Timers of a type can be found,
// replaced and cancelled together. They stand still in a pause, and end with their owner.
//
//     auto& timers = timer_helper::instance();
//     timers.start_using_sec(timer_enum::type::DELAY_NOTICE, 2, true, *this, [this] { show(); });
class timer_helper : public manager<timer_helper> {
  public:
    using type = timer_enum::type;
    using callback = pooled_callback;

    // A unique one takes the place of all others of its type. With no time to wait it is called at once, and
    // replaces nothing.
    bool start_using_frame(type in_type, int in_frames, const referable& in_owner, callback in_complete,
                           bool in_is_unique = false);
    // Origin time is real time; else the seconds pass as fast as the game plays.
    bool start_using_sec(type in_type, float in_seconds, bool in_use_origin_time, const referable& in_owner,
                         callback in_complete, bool in_is_unique = false);
    // Also tells the seconds left in every frame, and when about a second more has passed; null for neither.
    bool start_using_sec(type in_type, float in_seconds, bool in_use_origin_time, const referable& in_owner,
                         callback in_complete, std::function<void(float)> in_update,
                         std::function<void()> in_update_sec, bool in_is_unique = false);

    bool remove_items(type in_type);
    bool is_exist(type in_type) const;
    bool complete_force(type in_type);  // the oldest of the type, now
    void reset();                       // ends them all

    void update();  // once a frame

  private:
    countdowns<type> items_;
};

}  // namespace ns_timer
