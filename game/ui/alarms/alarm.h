#pragma once
#include "game/ui/alarms/alarm_icon.h"

namespace ns_alarm {

// The red dot on a button: something waits behind it. A subject derives its own and says what the dot shows,
// or writes a checker for alarm_using_checker. However often it is asked to refresh, it looks once, a tenth
// of a second later.
//
//     <alarm component="ns_ad::alarm_ad"/>
class alarm : public alarm_icon {
  public:
    static constexpr float REFRESH_TIME_MAX = 0.1f;

    void became_active() override { refresh(true); }

    // Forced, it waits anew. False while it sleeps, or looks soon anyway.
    bool refresh(bool in_is_force = false);
    void refresh_internal();  // at once

    virtual alarm_enum::type alarm_type() const = 0;

  private:
    routine look_soon();

    routine_handle looking_;
};

}  // namespace ns_alarm
