#pragma once
#include "game/core/manager.h"

namespace ns_attendance {

// Asks the server what the boards hold.
// to be built with game/liveops
class attendance_connect_mgr : public manager<attendance_connect_mgr> {
  public:
    bool refresh_newbie_after_delay();
    bool refresh_daily_after_delay();
    bool refresh_special_after_delay();
};

}  // namespace ns_attendance
