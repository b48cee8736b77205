#pragma once
#include "engine/base/event.h"
#include "game/core/time/timer_enum.h"

namespace ns_cooltime {

// One countdown for screens to show: a timer whose remaining seconds step down once a second. It stands still
// while the game is paused.
class cooltime_item : public owner {
  public:
    // With origin time the game speed doesn't affect it.
    explicit cooltime_item(ns_timer::timer_enum::type in_timer_type, bool in_use_origin_time = true)
        : timer_type_(in_timer_type), use_origin_time_(in_use_origin_time) {}

    bool start_timer(float in_sec);  // refused below one second; replaces a running countdown
    bool check_start_timer();        // resumes from the remaining seconds
    void stop_timer();

    bool is_playing() const;
    ns_timer::timer_enum::type timer_type() const { return timer_type_; }
    float cooltime_sec() const { return cooltime_sec_; }       // the length last started; -1 before
    float cooltime_remain_sec() const { return remain_sec_; }  // -1 while stopped
    int cooltime_remain_sec_int() const;                       // rounded up
    void set_cooltime_remain_sec(float in_sec);

    event<> event_complete;
    event<float> event_update;  // every frame, with the exact seconds left
    event<> event_update_sec;   // cooltime_remain_sec changed

  private:
    void onTimerUpdateSec();

    ns_timer::timer_enum::type timer_type_;
    bool use_origin_time_;
    float cooltime_sec_ = -1;
    float remain_sec_ = -1;
    float timer_remain_sec_ = -1;  // exact
};

}  // namespace ns_cooltime
