#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "game/ui/alarms/alarm_enum.h"

namespace ns_alarm {

// One condition for a red dot. It raises event_refresh when its result may have changed.
class alarm_checker_abstract : public component {
  public:
    event<> event_refresh;
    virtual alarm_enum::type alarm_type() const = 0;

  protected:
    // For listen(): raises event_refresh after each of these events, whatever their arguments.
    void refresh_on(auto&... in_events) {
        (on(in_events, [this](const auto&...) { event_refresh.raise(); }), ...);
    }
};

}  // namespace ns_alarm
