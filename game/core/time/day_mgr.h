#pragma once
#include "game/core/time/day_enum.h"
#include "game/core/manager.h"

namespace ns_day {

// The weekday of the game server, told with every daily reset. The device's own calendar never decides it.
class day_mgr : public manager<day_mgr> {
  public:
    using day = day_enum::day;

    folded_event<day> event_day_refresh;

    day current_day() const { return current_day_; }  // NONE before the first reset of this run
    void set_current_day(day in_day);

    // In the player's language; empty for no day.
    static std::string str_day(day in_day);
    static std::string str_day_brief(day in_day);

    // The server counts from 1, a Sunday, to 7.
    static day convert_to_day(int in_server_day);
    static int convert_to_day_server(day in_day);  // -1 for no day

  private:
    day current_day_ = day::NONE;
};

}  // namespace ns_day
