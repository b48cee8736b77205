/*
 * Delays and merges refresh requests, then shows the node that matches alarm_type(). refresh()
 * starts a short wait in looking_, and when that ends refresh_internal() asks the subclass and
 * switches the nodes.
 */
#include "game/ui/alarm.h"

#include "engine/scene/binder.h"

namespace ns_alarm {

void alarm::bind(binder& b) {
    b.part("normal", normal_);
    b.part("reward", reward_);
}

bool alarm::refresh(bool in_is_force) {
    if (!is_awake() || (!in_is_force && looking_.is_running())) return false;
    stop(looking_);
    looking_ = start(look_soon());
    return true;
}

routine alarm::look_soon() {
    co_await real_seconds(REFRESH_TIME_MAX);
    refresh_internal();
}

void alarm::refresh_internal() {
    // Cancels a pending look, so a direct call isn't followed by a second one.
    stop(looking_);
    set_icon(alarm_type());
}

void alarm::set_icon(alarm_enum::type in_type) {
    if (normal_) normal_->set_active(in_type == alarm_enum::type::NORMAL);
    if (reward_) reward_->set_active(in_type == alarm_enum::type::REWARD);
}

}  // namespace ns_alarm
