#include "game/liveops/attendance/attendance_mgr.h"

namespace ns_attendance {

void attendance_mgr::reset() {}

bool attendance_mgr::show_newbie() { return false; }

bool attendance_mgr::show_daily() { return false; }

bool attendance_mgr::show_event() { return false; }

bool attendance_mgr::show_special() { return false; }

}  // namespace ns_attendance
