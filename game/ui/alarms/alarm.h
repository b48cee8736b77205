#pragma once
#include "game/ui/alarms/alarm_icon.h"

namespace ns_alarm {

// The base of red dots. A feature derives its own, or writes a checker for alarm_using_checker. Refresh
// requests are coalesced and run 0.1 s later.
//
//     <alarm component="ns_ad::alarm_ad"/>
class alarm : public alarm_icon {
  public:
    static constexpr float REFRESH_TIME_MAX = 0.1f;

    void became_active() override { refresh(true); }

    // Forced, it restarts the delay. Returns false while inactive or already pending.
    bool refresh(bool in_is_force = false);
    void refresh_internal();  // at once

    virtual alarm_enum::type alarm_type() const = 0;

  private:
    routine look_soon();

    routine_handle looking_;
};

}  // namespace ns_alarm
