#include "game/app/game_mgr.h"

#include "engine/base/clocks.h"
#include "engine/render/renderer.h"
#include "engine/ui/button.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"

void game_mgr::init() {
    button::set_gate([](button&) { return instance().btn_click(); });
}

void game_mgr::update() {
    // In a pause nothing tells how long the frame took, so it took its share of a second.
    bool is_still = clocks::frame_time() == 0 && clocks::real_frame_time() > 0;
    time_elapsed_origin_ =
        is_still ? 1.0f / static_cast<float>(clocks::target_frame_rate()) : clocks::real_frame_time();
}

float game_mgr::time_elapsed() const { return clocks::frame_time(); }
int64_t game_mgr::client_time() const { return clocks::local_ticks(); }
int64_t game_mgr::client_time_sec() const { return client_time() / clocks::TICKS_A_SECOND; }
bool game_mgr::use_server_time_offset() const { return use_server_time_offset_; }
int64_t game_mgr::current_time() const {
    return use_server_time_offset() ? client_time() + server_time_offset_ : -1;
}
int64_t game_mgr::current_time_sec() const {
    return use_server_time_offset() ? current_time() / clocks::TICKS_A_SECOND : -1;
}
bool game_mgr::check_time_exception() { return false; }
std::string game_mgr::str_utc() const { return {}; }

bool game_mgr::btn_click(bool, bool in_is_force) {
    auto& info = game_info_mgr::instance();
    if (info.is_scrolling()) return false;
    if (!in_is_force && !(info.is_btn_click_enable() && info.is_process_enable())) return false;
    refresh_input_time_last();
    game_event_mgr::instance().event_do_action.raise();
    return true;
}
void game_mgr::refresh_input_time_last() {
    game_info_mgr::instance().set_input_time_last(static_cast<float>(clocks::real_time()));
}
bool game_mgr::is_input_repeat_ing(float in_duration) const {
    float last = game_info_mgr::instance().input_time_last();
    return last > 0 && clocks::real_time() - last < in_duration;
}

bool game_mgr::quit() { return !std::exchange(did_quit_, true); }
bool game_mgr::relogin(bool, std::string_view, bool, std::string_view, bool) { return false; }
bool game_mgr::reset_data_all(std::string_view, std::string_view, bool) { return false; }
bool game_mgr::reset_save_data(std::string_view, std::string_view, bool) { return false; }
bool game_mgr::check_account_reset_leftover() { return false; }
bool game_mgr::check_exception_before_game_enter() { return true; }
void game_mgr::reset_str() { game_event_mgr::instance().event_local_data_str_reset.raise(); }
void game_mgr::reset_after_scene_init() {
    game_info_mgr::instance().set_is_btn_click_enable(true);
    game_event_mgr::instance().event_camera_refresh.raise();
}

bool game_mgr::refresh_framerate() {
    int rate = game_info_mgr::instance().use_low_spec() ? 30 : 60;
    bool is_other = clocks::target_frame_rate() != rate;
    clocks::set_target_frame_rate(rate);
    return is_other;
}
bool game_mgr::gc_collect(bool) { return false; }
int game_mgr::screen_width() const { return 0; }
int game_mgr::screen_height() const { return 0; }

bool game_mgr::show_sleep_mode() { return false; }
bool game_mgr::hide_sleep_mode() { return false; }
bool game_mgr::show_inquiry_popup(int) { return false; }
bool game_mgr::show_coming_soon_popup(const std::string&) { return false; }
bool game_mgr::send_mail(std::string_view) { return false; }
bool game_mgr::send_report(std::string_view) { return false; }
