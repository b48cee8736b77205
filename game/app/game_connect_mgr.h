#pragma once
#include "game/core/manager.h"

// What the game as a whole asks its server: the time, what has happened since the last visit, and whether a
// day, a week or a month is over.
class game_connect_mgr : public manager<game_connect_mgr> {
  public:
    // The call comes after the next valid answer. While another waits for one, this is refused.
    bool time_get(std::function<void()> in_callback_ok = {});
    bool basic_info_get();

    // Not forced, only if the period's countdown doesn't run already.
    bool reset_daily_refresh(bool in_is_force);
    bool reset_weekly_refresh(bool in_is_force);
    bool reset_monthly_refresh(bool in_is_force);
    // Ask again in a minute.
    bool reset_daily_timer_retry();
    bool reset_weekly_timer_retry();
    bool reset_monthly_timer_retry();
};
