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
    bool do_process_newbie_refresh(int in_day, bool in_did_receive_today, bool in_is_force);
    bool do_process_dally_refresh(int in_day_current_server, int in_day_mon, int in_day_tue, int in_day_wed,
                                  int in_day_thu, int in_day_fri, int in_day_sat, int in_day_sun,
                                  bool in_is_force);
    bool refresh_daily(bool /*in_is_force*/) { return false; }
    bool refresh_special(bool /*in_is_force*/) { return false; }
    bool refresh_newbie(bool /*in_is_force*/) { return false; }
    bool check_refresh_after_delay() { return false; }
};

}  // namespace ns_attendance
