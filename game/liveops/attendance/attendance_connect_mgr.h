#pragma once
#include "game/core/manager.h"
#include "game/net/http/response.h"

namespace ns_attendance {

// The requests of the attendance boards; each returns whether it was queued. A response with an untaken day
// queues that board's popup, or takes the reward if the popup is open.
class attendance_connect_mgr : public manager<attendance_connect_mgr> {
  public:
    // Requests, after a random delay, every board whose state is missing.
    void check_refresh_after_delay();
    void reset_daily();  // a new day: all states are out of date

    // Only in the lobby and in a stage run. A forced request skips the content gate.
    bool refresh_daily(bool in_is_force);
    bool refresh_newbie(bool in_is_force);
    bool refresh_special();

    bool take_daily();
    bool take_newbie();
    bool take_special();

    // Apply a board's state. The weekday board's elements are today as the server counts it, and then the
    // states from Sunday to Saturday.
    bool do_process_daily_refresh(const lib_network::response& in_elements, int in_first, bool in_is_force);
    bool do_process_newbie_refresh(int in_day, bool in_did_receive_today, bool in_is_force);
    bool do_process_special_refresh(int in_day, bool in_did_receive_today);

  private:
    void onDailyTakeAns(const lib_network::response& in_response);
};

}  // namespace ns_attendance
