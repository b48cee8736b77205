/*
 * Draws the attendance boards as popups and claims today's reward when one opens. The shared base
 * removes the pending automatic opening, draws the countdown and the days from what attendance_mgr
 * already holds, and then lets the derived popup send a request if one is needed. Results come
 * back through the board's refresh event, which redraws the days. The derived classes differ in
 * how they number days and which board they read, while the day cell only displays the state it is
 * handed.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_connect_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/day_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/ui/buttons/btn_highlight.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_reserve_mgr.h"

namespace ns_attendance {

// One day of a board.
class list_attendance_daily : public component {
  public:
    struct day_state {
        bool is_today = false, is_received = false, is_missed = false;
    };

    void bind(binder& b) override {
        b.part("txt_day", txt_day_);
        b.part("txt_value", txt_value_);
        b.part("reward", list_reward_);
        b.part("today", game_obj_today_);
        b.part("received", game_obj_received_);
        b.part("missed", game_obj_missed_);
        b.part("highlight", highlight_today_);
    }

    // A null row leaves the cell exactly as it was, including its visibility flags, so a board
    // with fewer rows than cells does not clear the surplus ones.
    void set_info(const attendance_data* in_row, std::string_view in_day_name, day_state in_state) {
        if (!in_row) return;
        const ns_reward::reward_data reward = in_row->reward_data();
        set_text(txt_day_, in_day_name);
        set_text(txt_value_, ns_reward::reward_mgr::str_value_using_mark(reward.str_value()));
        // The amount is already in txt_value_, so the reward item is told not to show it again.
        // The item's own set_info result decides whether it is visible.
        set_visible_obj(list_reward_, list_reward_->set_info(reward, {.show_value = false}));
        set_visible_obj(game_obj_received_, in_state.is_received);
        set_visible_obj(game_obj_missed_, in_state.is_missed);
        // Today's marker and highlight mean "still to take": today with the reward received shows
        // only the received mark.
        const bool is_waiting = in_state.is_today && !in_state.is_received;
        set_visible_obj(game_obj_today_, is_waiting);
        highlight_today_->set_enable(is_waiting);
    }

  private:
    ref<label> txt_day_, txt_value_;
    ref<ns_reward::list_reward> list_reward_;
    ref<node> game_obj_today_, game_obj_received_, game_obj_missed_;
    ref<btn_highlight> highlight_today_;
};

// The base of the boards' popups. Opening one takes today's reward.
class attendance_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("cooltime", obj_cooltime_);
        b.part("txt_cooltime", txt_cooltime_);
        b.parts("day", items_);
    }

    void listen() override {
        popup::listen();
        // The event is chosen by a virtual call, so whatever a derived class needs to pick its
        // board must be bound before listen runs.
        on(event_board_refresh(), &attendance_popup::refresh_days);
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &attendance_popup::refresh_time);
    }

    // The days are drawn before take_today, so the popup shows the last known state while a
    // request is under way. The new state appears when the board's event calls refresh_days again.
    bool set_info(const args&) override {
        // Opened by hand, it need not open by itself again.
        ns_popup::popup_reserve_mgr::instance().remove_data(
            ns_popup::reserve_data_attendance(reserve_type()));
        game_connect_mgr::instance().reset_daily_refresh(false);  // a scene change stops the countdown
        refresh_time();
        refresh_days();
        take_today();
        return true;
    }

  protected:
    virtual event<>& event_board_refresh() const = 0;
    virtual ns_popup::popup_enum::reserve_type reserve_type() const = 0;
    virtual void refresh_days() = 0;
    virtual void take_today() = 0;  // without the board's state, requests that; its response then takes

    std::vector<ref<list_attendance_daily>> items_;

  private:
    void refresh_time() {
        const int remain_sec = reset_daily_cooltime_mgr::instance().cooltime_remain_sec_view();
        set_text(txt_cooltime_,
                 ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, remain_sec, "REWARD_COOLTIME"));
        set_visible_obj(obj_cooltime_, remain_sec > 0);  // not while the new day is asked for
    }

    ref<node> obj_cooltime_;
    ref<label> txt_cooltime_;
};

class attendance_daily : public attendance_popup {
    event<>& event_board_refresh() const override { return attendance_mgr::instance().event_refresh_daily; }

    ns_popup::popup_enum::reserve_type reserve_type() const override {
        return ns_popup::popup_enum::reserve_type::ATTENDANCE_DAILY;
    }

    // The cell index is the day's value, counted from 0. With current day 2 and only day 0
    // received, cell 0 shows received, cell 1 missed, cell 2 today, and later cells no mark.
    void refresh_days() override {
        const auto& boards = attendance_mgr::instance();
        for (int i = 0; i < std::ssize(items_); ++i) {
            const attendance_mgr::day day{i};
            const bool is_received = boards.did_receive_daily(day);
            items_[i]->set_info(boards.get_data_daily_using_day(day), ns_day::day_mgr::str_day(day),
                                {.is_today = day == boards.current_day_daily(),
                                 .is_received = is_received,
                                 .is_missed = day < boards.current_day_daily() && !is_received});
        }
    }

    void take_today() override {
        const auto& boards = attendance_mgr::instance();
        // A missing packet is handled first, because did_receive_today_daily can only be relied on
        // once the board's state has arrived. If today's reward is already taken, nothing is sent.
        if (!boards.is_packet_received_daily)
            attendance_connect_mgr::instance().refresh_daily(true);
        else if (!boards.did_receive_today_daily())
            attendance_connect_mgr::instance().take_daily();
    }
};

// The newbie board, or with special="true" the buyers' board.
class attendance_counted : public attendance_popup {
  public:
    void bind(binder& b) override {
        attendance_popup::bind(b);
        b.value("special", is_special_);
    }

    // An empty reward table refuses the popup before the base runs, so the reserved opening stays
    // in place, the daily refresh is not reset and no request goes out.
    bool set_info(const args& in_args) override {
        return board().table.item_count() > 0 && attendance_popup::set_info(in_args);
    }

  private:
    // Looked up on each call instead of being stored, since is_special_ gets its value only in
    // bind. Before that, this returns the newbie board.
    counted_board& board() const {
        return is_special_ ? attendance_mgr::instance().special : attendance_mgr::instance().newbie;
    }

    event<>& event_board_refresh() const override { return board().event_refresh; }

    ns_popup::popup_enum::reserve_type reserve_type() const override {
        using enum ns_popup::popup_enum::reserve_type;
        return is_special_ ? ATTENDANCE_SPECIAL : ATTENDANCE_NEWBIE;
    }

    void refresh_days() override {
        // Days count from 1 here, unlike on the daily board, so day 1 fills items_[0] and day 7
        // fills items_[6]. is_missed keeps its default of false: these boards never mark a day as
        // missed.
        for (int day = 1; day <= std::ssize(items_); ++day) {
            items_[day - 1]->set_info(
                board().table.get_data_using_day(day),
                format_text(lang_mgr::instance().get_text("ATTENDANCE_DAY_NUMBER"), day),
                {.is_today = day == board().current_day(), .is_received = board().did_receive(day)});
        }
    }

    void take_today() override {
        auto& server = attendance_connect_mgr::instance();
        // Three outcomes: without a packet the board's state is requested, with one an untaken
        // reward is claimed, and a reward already taken today sends nothing.
        if (!board().is_packet_received) {
            if (is_special_)
                server.refresh_special();
            else
                server.refresh_newbie(true);
        } else if (!board().did_receive_today()) {
            if (is_special_)
                server.take_special();
            else
                server.take_newbie();
        }
    }

    bool is_special_ = false;
};

}  // namespace ns_attendance

REGISTER_COMPONENT(ns_attendance::list_attendance_daily);
REGISTER_COMPONENT(ns_attendance::attendance_daily);
REGISTER_COMPONENT(ns_attendance::attendance_counted);
