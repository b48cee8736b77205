#pragma once
#include <array>

#include "engine/base/event.h"
#include "game/core/time/day_enum.h"
#include "game/liveops/attendance/attendance_data.h"

namespace ns_attendance {

// A board whose days count up with each visit. It is dormant while its table is not loaded.
class counted_board {
  public:
    counted_board(std::string in_table_name, int in_day_max)
        : table(std::move(in_table_name)), day_max(in_day_max) {}

    attendance_table table;
    const int day_max;
    folded_event<> event_refresh;
    bool is_packet_received = false;  // since the last daily reset

    void set_state(int in_day, bool in_is_today_taken);
    void reset();

    int current_day() const { return std::max(day_, 1); }
    const attendance_data* today_data() const { return table.get_data_using_day(current_day()); }
    bool did_receive_today() const { return is_today_taken_ || !today_data(); }
    bool did_receive(int in_day) const;
    bool did_receive_all() const { return current_day() > day_max; }

  private:
    int day_ = -1;
    bool is_today_taken_ = false;
};

// The client's copy of the attendance boards. The server decides the day and mails the rewards; nothing here
// is saved.
class attendance_mgr : public manager<attendance_mgr> {
  public:
    using day = ns_day::day_enum::day;
    using week = std::array<bool, static_cast<int>(day::END)>;  // taken or not, from Monday

    void init() override;
    void reset();
    bool is_contents_open() const;

    // ---- the weekday board
    folded_event<> event_refresh_daily;
    bool is_packet_received_daily = false;  // since the last daily reset

    void set_week(day in_today, const week& in_taken);
    void set_receive_daily(day in_day);
    day current_day_daily() const { return current_day_daily_; }
    bool did_receive_daily(day in_day) const;
    bool did_receive_today_daily() const { return did_receive_daily(current_day_daily_); }
    const attendance_data* get_data_daily_using_day(day in_day) const;  // null for none

    // ---- the boards for a player's first week, and for players who have bought something
    counted_board newbie{"data_attendance_newbie", 7}, special{"data_attendance_special", 7};
    bool is_enable_special() const;

    bool show_newbie();
    bool show_daily();
    bool show_special();

    // ---- the board of an event. It is switched off: the server never sends its state, and it has no screen.
    counted_board event_board{"data_attendance_event", 14};
    bool is_event_ing() const { return false; }
    bool show_event() { return false; }

  private:
    day current_day_daily_ = day::NONE;
    week taken_daily_{};
};

}  // namespace ns_attendance
