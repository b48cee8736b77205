#pragma once
#include "game/core/manager.h"
#include "game/core/time/day_enum.h"

namespace ns_day {

// The server's weekday, updated by each daily reset. The device's calendar is never used.
class day_mgr : public manager<day_mgr> {
  public:
    using day = day_enum::day;

    folded_event<day> event_day_refresh;

    day current_day() const { return current_day_; }  // NONE before the first reset response
    void set_current_day(day in_day);

    // In the player's language; empty for NONE.
    static std::string str_day(day in_day);
    static std::string str_day_brief(day in_day);

    // The server counts from 1 (Sunday) to 7.
    static day convert_to_day(int in_server_day);
    static int convert_to_day_server(day in_day);  // -1 for NONE

  private:
    day current_day_ = day::NONE;
};

}  // namespace ns_day
