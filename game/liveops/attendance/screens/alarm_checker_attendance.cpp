/*
 * Turns the state of one attendance board into a red-dot alarm. The refresh events of all three
 * boards are listened to, whichever board kind_ selects, and the check itself only reads
 * attendance_mgr without sending a request. A board whose packet has not arrived therefore shows
 * no alarm.
 */
#include "engine/base/names.h"
#include "engine/scene/binder.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_attendance {

enum class board_kind : int { NEWBIE, DAILY, SPECIAL };
constexpr member_name<board_kind> BOARD_KIND_NAMES[] = {
    {board_kind::NEWBIE, "newbie"}, {board_kind::DAILY, "daily"}, {board_kind::SPECIAL, "special"}};
// The argument's value is unused; its type lets an unqualified names_of call find this table
// through the enum's namespace. A new enumerator needs its own row in the table.
constexpr auto names_of(board_kind) { return std::span(BOARD_KIND_NAMES); }

// A red dot while today's reward waits on the board that the attribute `kind` names.
class alarm_checker_attendance : public ns_alarm::alarm_checker_abstract {
  public:
    void bind(binder& b) override { b.value("kind", kind_); }

    void listen() override {
        auto& boards = attendance_mgr::instance();
        refresh_on(boards.event_refresh_daily, boards.newbie.event_refresh, boards.special.event_refresh);
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        return is_reward_waiting() ? ns_alarm::alarm_enum::type::REWARD : ns_alarm::alarm_enum::type::NONE;
    }

  private:
    bool is_reward_waiting() const {
        const auto& boards = attendance_mgr::instance();
        if (!boards.is_contents_open()) return false;
        if (kind_ == board_kind::DAILY)
            return boards.is_packet_received_daily && !boards.did_receive_today_daily();
        // DAILY has returned above, so only the two counted boards get this far, and the special
        // one must also be enabled.
        if (kind_ == board_kind::SPECIAL && !boards.is_enable_special()) return false;
        const counted_board& board = kind_ == board_kind::SPECIAL ? boards.special : boards.newbie;
        return board.is_packet_received && !board.did_receive_all() && !board.did_receive_today();
    }

    board_kind kind_ = board_kind::DAILY;
};

}  // namespace ns_attendance

REGISTER_COMPONENT(ns_attendance::alarm_checker_attendance);
