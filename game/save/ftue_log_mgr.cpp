/*
 * Gives each method of the manager an empty body, so calls from the game are accepted and have no
 * effect. No row is built, stored or sent, and no state changes between calls, so the methods can
 * be called in any order. Flushing has nothing to send for the same reason.
 */
#include "game/save/ftue_log_mgr.h"

namespace ns_log {

void ftue_log_mgr::init() {}
void ftue_log_mgr::boot() {}
void ftue_log_mgr::step(step_type, int, std::string_view) {}
void ftue_log_mgr::ab_arm(int) {}
void ftue_log_mgr::ab_arm_intro(int) {}
void ftue_log_mgr::on_server_data_loaded() {}
void ftue_log_mgr::on_scene_enter(int, int) {}
void ftue_log_mgr::on_app_pause(bool) {}
void ftue_log_mgr::tuto_start(int) {}
void ftue_log_mgr::tuto_step(int, int) {}
void ftue_log_mgr::tuto_end(int, bool) {}
void ftue_log_mgr::tuto_abort(int) {}
void ftue_log_mgr::tuto_fail(int, ftue_enum::tuto_fail_reason) {}
void ftue_log_mgr::tuto_blocked(int, int, int) {}
void ftue_log_mgr::run_start() {}
void ftue_log_mgr::floor_enter(int) {}
void ftue_log_mgr::battle_meet() {}
void ftue_log_mgr::battle_start() {}
void ftue_log_mgr::battle_win(float) {}
void ftue_log_mgr::stage_clear(int) {}
void ftue_log_mgr::result_close(int) {}
void ftue_log_mgr::set_fail_reason(ftue_enum::fail_reason, bool) {}
void ftue_log_mgr::run_fail() {}
void ftue_log_mgr::shop_open(std::string_view, int) {}
void ftue_log_mgr::shop_lock(int, bool) {}
void ftue_log_mgr::shop_refresh(int) {}
void ftue_log_mgr::fixed_slot_show(int) {}
void ftue_log_mgr::fixed_slot_buy(int) {}
void ftue_log_mgr::quest_clear(int) {}
// Ignores its argument and returns the value-initialised enum, the enumerator with value 0 if
// there is one.
ftue_enum::login_tap_type ftue_log_mgr::to_login_tap_type(int) { return {}; }
void ftue_log_mgr::flush() {}

}  // namespace ns_log
