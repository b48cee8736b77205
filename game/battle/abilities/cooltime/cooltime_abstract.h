#pragma once
#include "game/battle/abilities/cooltime/cooltime_item.h"

namespace ns_cooltime {

// Base of the countdown services: the resets, the energy refill, the chat throttle. Every scene change stops
// the countdown, and the service's owner starts it again. It is no `owner`, so a manager can derive from it.
class cooltime_abstract {
  public:
    virtual ~cooltime_abstract() = default;

    bool start_timer(float in_sec) { return item_.start_timer(in_sec); }
    bool check_start_timer(float in_sec);  // stops first, so a refused length leaves it stopped
    bool check_start_timer() { return item_.check_start_timer(); }
    void stop_timer() { item_.stop_timer(); }

    virtual bool is_playing() const { return item_.is_playing(); }
    float cooltime_sec() const { return item_.cooltime_sec(); }
    float cooltime_remain_sec() const { return item_.cooltime_remain_sec(); }
    int cooltime_remain_sec_view() const { return item_.cooltime_remain_sec_int(); }
    void set_cooltime_remain_sec(float in_sec) { item_.set_cooltime_remain_sec(in_sec); }

  protected:
    explicit cooltime_abstract(ns_timer::timer_enum::type in_timer_type, bool in_use_origin_time = true);

    virtual void onComplete() = 0;
    virtual void onUpdate(float /*in_remain_sec*/) {}
    virtual void onUpdateSec() {}

  private:
    cooltime_item item_;
};

}  // namespace ns_cooltime
