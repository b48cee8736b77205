#pragma once
#include "game/core/manager.h"

namespace ns_attendance {

// The boards that reward those who come every day.
// to be built with game/liveops
class attendance_mgr : public manager<attendance_mgr> {
  public:
    bool is_packet_received_newbie() const { return is_packet_received_newbie_; }
    void set_is_packet_received_newbie(bool in_is) { is_packet_received_newbie_ = in_is; }
    bool is_packet_received_daily() const { return is_packet_received_daily_; }
    void set_is_packet_received_daily(bool in_is) { is_packet_received_daily_ = in_is; }
    bool is_packet_received_special() const { return is_packet_received_special_; }
    void set_is_packet_received_special(bool in_is) { is_packet_received_special_ = in_is; }
    void reset();

    bool show_newbie();
    bool show_daily();
    bool show_event();
    bool show_special();
    bool is_contents_open_daily() const { return false; }
    bool is_contents_open_newbie() const { return false; }
    bool did_receive_today_daily() const { return false; }
    bool did_receive_today_newbie() const { return false; }

  private:
    bool is_packet_received_newbie_ = false;
    bool is_packet_received_daily_ = false;
    bool is_packet_received_special_ = false;
};

}  // namespace ns_attendance
