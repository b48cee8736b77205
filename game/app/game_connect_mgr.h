#pragma once
#include "game/app/reset_period.h"
#include "game/core/manager.h"
#include "game/net/http/response.h"

// What the game as a whole asks its server: what time it is, what happened since the last visit, and whether
// a day, a week or a month is over.
class game_connect_mgr : public manager<game_connect_mgr> {
  public:
    using response = lib_network::response;

    game_connect_mgr();

    // The callback comes with the next valid answer. Where a question is under way already this is false, and
    // its answer serves this call, too, if no other waits for it.
    bool time_get(lib_network::callback in_callback_ok = {});
    bool basic_info_get();  // at every visit of the lobby

    // False, and nothing is asked, while the period's countdown runs; forced, it is asked all the same.
    bool reset_daily_refresh(bool in_is_force);
    bool reset_weekly_refresh(bool in_is_force);
    bool reset_monthly_refresh(bool in_is_force);
    // For whoever can't ask now: the countdown takes another minute.
    void reset_daily_timer_retry() { day_.retry(); }
    void reset_weekly_timer_retry() { week_.retry(); }
    void reset_monthly_timer_retry() { month_.retry(); }

    // What the server said of a period. A state of 0 means that it is over: true, and all is reset.
    bool do_process_reset_daily_refresh(int in_state, int in_reset_remain_sec, int in_day_server);
    bool do_process_reset_weekly_refresh(int in_state, int in_reset_remain_sec);
    bool do_process_reset_monthly_refresh(int in_state, int in_reset_remain_sec);

    // Sections of answers that tell how far the attendance boards are. The cursor moves past them.
    bool attendance_newbie_refresh_retrieve(const response& in_response, int& inout_cursor);
    bool attendance_daily_refresh_retrieve(const response& in_response, int& inout_cursor);

    // A request of which the server only has to know from whom it is.
    bool send_as_player(std::string_view in_packet, lib_network::callback_with_obj in_callback = {});

  private:
    void onTimeGetAns(const response& in_response);
    void onBasicInfoGetAns(const response& in_response);
    void onBasicInfoAfterLoginGetAns(const response& in_response);
    void onResetDailyRefreshAns(const response& in_response);
    void onResetWeeklyRefreshAns(const response& in_response);
    void onResetMonthlyRefreshAns(const response& in_response);

    bool refresh(reset_period& inout_period, bool in_is_force, std::string_view in_packet,
                 void (game_connect_mgr::*in_on_answer)(const response&));
    void reset_daily();
    void reset_weekly();
    void reset_monthly();

    lib_network::callback time_get_callback_ok_;
    reset_period day_, week_, month_;
};
