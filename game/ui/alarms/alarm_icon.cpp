/*
 * Shows one of two nodes according to the alarm type, or neither for NONE, and reports whether the
 * type calls for a mark.
 */
#include "game/ui/alarms/alarm_icon.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"

namespace ns_alarm {

REGISTER_COMPONENT(ns_alarm::alarm_icon);

void alarm_icon::bind(binder& b) {
    b.part("normal", normal_);
    b.part("reward", reward_);
}

bool alarm_icon::set_info(alarm_enum::type in_type) {
    set_visible_obj(normal_, in_type == alarm_enum::type::NORMAL);
    set_visible_obj(reward_, in_type == alarm_enum::type::REWARD);
    return in_type != alarm_enum::type::NONE;
}

}  // namespace ns_alarm
