#pragma once
#include <vector>

#include "game/app/reset_period.h"
#include "game/core/manager.h"
#include "game/net/http/response.h"

// The game-wide server requests: the time, the basic info since the last visit, and the daily, weekly and
// monthly resets.
class game_connect_mgr : public manager<game_connect_mgr> {
  public:
    using response = lib_network::response;

    game_connect_mgr();

    // Returns false if a request is already pending, whose response then serves this callback, too. An
    // invalid response drops them.
    bool time_get(lib_network::callback in_callback_ok = {});
    bool basic_info_get();  // on every lobby entry

    // Returns false without a request while the period's countdown runs, unless forced. The weekly one also
    // waits for the end of a try in the tower, which counts for the week in which it began.
    bool reset_daily_refresh(bool in_is_force);
    bool reset_weekly_refresh(bool in_is_force);
    bool reset_monthly_refresh(bool in_is_force);
    // The countdowns and the idle time count frames, so they fall behind while the device sleeps. Requests
    // those that run again.
    void refresh_running_periods();
    static void refill_keys();  // those of a day, for the mimic dungeon and the arena
    void init() override;
    void cancel_reset_confirmations();  // when the account changes
    // For a caller that can't send now: restarts the countdown at one minute.
    void reset_daily_timer_retry() { day_.retry(); }
    void reset_weekly_timer_retry() { week_.retry(); }
    void reset_monthly_timer_retry() { month_.retry(); }

    // Handles the server's state of a period. State 0 means that it has ended: resets everything and returns
    // true.
    bool do_process_reset_daily_refresh(int in_state, int in_reset_remain_sec, int in_day_server);
    bool do_process_reset_weekly_refresh(int in_state, int in_reset_remain_sec);
    bool do_process_reset_monthly_refresh(int in_state, int in_reset_remain_sec);

    // Parse the attendance sections of a response, advancing the cursor.
    bool attendance_newbie_refresh_retrieve(const response& in_response, int& inout_cursor);
    bool attendance_daily_refresh_retrieve(const response& in_response, int& inout_cursor);

    // Sends a request that carries only the player's identity.
    bool send_as_player(std::string_view in_packet, lib_network::callback_with_obj in_callback = {});

  private:
    void onTimeGetAns(const response& in_response);
    void onBasicInfoGetAns(const response& in_response);
    void onBasicInfoAfterLoginGetAns(const response& in_response);
    void onResetDailyRefreshAns(const response& in_response);
    void onResetWeeklyRefreshAns(const response& in_response);
    void onResetMonthlyRefreshAns(const response& in_response);

    bool refresh(reset_period& inout_period, bool in_is_force, std::string_view in_packet,
                 void (game_connect_mgr::*in_on_response)(const response&));
    void reset_daily();
    void reset_weekly();
    void reset_monthly();

    std::vector<lib_network::callback> time_get_callbacks_;
    reset_period day_, week_, month_;
};
