/*
 * Combines several checkers into one dot. A checker's event only requests a refresh, so a burst of
 * events leads to one delayed evaluation in which alarm_type() polls the checkers again.
 */
#include "game/ui/alarms/alarm_using_checker.h"

#include "engine/scene/binder.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_alarm {

REGISTER_COMPONENT(ns_alarm::alarm_using_checker);

void alarm_using_checker::bind(binder& b) {
    alarm::bind(b);
    b.parts("checker", items_);
}

void alarm_using_checker::listen() {
    for (auto& each : items_) {
        if (each) on(each->event_refresh, [this] { refresh(); });
    }
}

alarm_enum::type alarm_using_checker::alarm_type() const {
    // The order sets the precedence: with one checker at NORMAL and another at REWARD, the result
    // is REWARD.
    for (auto type : {alarm_enum::type::REWARD, alarm_enum::type::NORMAL}) {
        if (is_alarm_exist(type)) return type;
    }
    return alarm_enum::type::NONE;
}

bool alarm_using_checker::is_alarm_exist(alarm_enum::type in_type) const {
    return in_type != alarm_enum::type::NONE &&
           std::ranges::any_of(items_, [=](auto& each) { return each && each->alarm_type() == in_type; });
}

}  // namespace ns_alarm
