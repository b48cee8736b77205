/*
 * Writes a badge number into its label, clamped at zero, so -3 is shown as "0".
 */
#include "game/ui/alarms/alarm_count.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"

REGISTER_COMPONENT(ns_alarm::alarm_count);

namespace ns_alarm {

void alarm_count::bind(binder& b) { b.part("count", txt_count_); }

bool alarm_count::set_count(int in_count) {
    return set_text(txt_count_, std::to_string(std::max(in_count, 0)));
}

}  // namespace ns_alarm
