/*
 * Adds a delayed, merged refresh to the icon: while a look is pending in looking_, unforced
 * requests return false and start nothing.
 */
#include "game/ui/alarms/alarm.h"

namespace ns_alarm {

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
    stop(looking_);
    set_info(alarm_type());
}

}  // namespace ns_alarm
