#include "game/app/game_connect_mgr.h"

bool game_connect_mgr::time_get(std::function<void()>) { return false; }
bool game_connect_mgr::basic_info_get() { return false; }
bool game_connect_mgr::reset_daily_refresh(bool) { return false; }
bool game_connect_mgr::reset_weekly_refresh(bool) { return false; }
bool game_connect_mgr::reset_monthly_refresh(bool) { return false; }
bool game_connect_mgr::reset_daily_timer_retry() { return false; }
bool game_connect_mgr::reset_weekly_timer_retry() { return false; }
bool game_connect_mgr::reset_monthly_timer_retry() { return false; }
