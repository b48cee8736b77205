#include "game/liveops/attendance/attendance_connect_mgr.h"

namespace ns_attendance {

bool attendance_connect_mgr::refresh_newbie_after_delay() { return false; }

bool attendance_connect_mgr::refresh_daily_after_delay() { return false; }

bool attendance_connect_mgr::refresh_special_after_delay() { return false; }

bool attendance_connect_mgr::do_process_newbie_refresh(int, bool, bool) { return false; }

bool attendance_connect_mgr::do_process_dally_refresh(int, int, int, int, int, int, int, int, bool) {
    return false;
}

}  // namespace ns_attendance
