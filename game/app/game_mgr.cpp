/*
 * Provides the clocks, the click gate, and the quit and relogin paths, and opens a few shared
 * popups and mails. update sets the real frame time and moves time_prev_ along, which
 * check_time_exception compares with the server time derived from the device's clock and
 * server_time_offset_. Buttons reach btn_click through the gate set in init. relogin clears the
 * session and the timers, passes a requested reset down through reset_data_all to reset_save_data,
 * and falls back to quit if no scene can be shown.
 */
#include "game/app/game_mgr.h"

#include <cmath>

#include "engine/base/clocks.h"
#include "engine/base/packing.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/host/window.h"
#include "engine/render/renderer.h"
#include "engine/ui/button.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/commerce/sign_in/auth_helper.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/conf.h"
#include "game/core/time/time_mgr.h"
#include "game/core/time/timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/save/tables/local_data_abstract.h"
#include "game/social/mail/message_box_text_info_mgr.h"
#include "game/ui/player_control.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using popup_index = ns_popup::popup_enum::index;
using ns_scene::scene_enum;

CREATE_MANAGER(::game_mgr)

void game_mgr::init() {
    button::set_gate([](button& in_clicked) {
        if (!instance().btn_click(false)) return false;
        if (in_clicked.is_repeating() || in_clicked.sound() == "none") return true;  // a hold sounds once
        auto sound = ns_sound::sound_enum::effect_type::BTN_CLICK;
        read_name(in_clicked.sound(), sound);
        ns_sound::sound_helper::instance().play_effect(sound);
        return true;
    });
}

// ---- time

void game_mgr::update() {
    // During a pause, real time advances by one nominal frame.
    bool is_paused = clocks::frame_time() == 0 && clocks::real_frame_time() > 0;
    // At a target of 60 the paused value is 1/60, about 0.0167 s, however long the real frame
    // took. The pause is recognized by game time standing still while real time runs.
    time_elapsed_origin_ =
        is_paused ? 1.0f / static_cast<float>(clocks::target_frame_rate()) : clocks::real_frame_time();
    if (game_info_mgr::instance().is_pause()) return;  // the countdowns stand still, too
    // Zero means that there is no starting point yet, which check_time_exception has to supply.
    // From then on, a frame of 0.016 s adds 160,000 ticks.
    if (time_prev_ > 0)
        time_prev_ += std::llround(static_cast<double>(clocks::real_frame_time()) * clocks::TICKS_A_SECOND);
    check_time_exception();
}

float game_mgr::time_elapsed() const { return clocks::frame_time(); }
int64_t game_mgr::client_time() const { return clocks::local_ticks(); }
int64_t game_mgr::client_time_sec() const { return client_time() / clocks::TICKS_A_SECOND; }

bool game_mgr::use_server_time_offset() const {
    return use_server_time_offset_ && ns_network::session::instance().is_online();
}
int64_t game_mgr::current_time() const {
    return use_server_time_offset() ? client_time() + server_time_offset_ : -1;
}
// The -1 is returned explicitly, because dividing current_time's -1 by the ticks of a second would
// give 0.
int64_t game_mgr::current_time_sec() const {
    return use_server_time_offset() ? current_time() / clocks::TICKS_A_SECOND : -1;
}

// If the server says 1,000 s while the device's clock reads 990 s, the offset becomes 10 s in
// ticks, which current_time adds back. Zeroing time_prev_ makes the next check start from the
// corrected clock, or the correction itself could count as a jump.
void game_mgr::set_server_time(int64_t in_seconds) {
    server_time_offset_ = in_seconds * clocks::TICKS_A_SECOND - client_time();
    use_server_time_offset_ = true;
    time_prev_ = 0;
}

// Compares two measures of the same time: now follows the device's clock, while time_prev_ grows
// by frame durations. If the device's clock is put forward by an hour, now jumps by 3,600 s and
// time_prev_ doesn't, so the 30 s limit is passed and the server is asked. The absolute difference
// catches a clock that was set back as well.
bool game_mgr::check_time_exception() {
    constexpr int64_t LARGEST_ERROR = 30 * clocks::TICKS_A_SECOND;
    if (ns_scene::scene_mgr::instance().is_current_scene_login()) return false;
    int64_t now = current_time();
    if (now <= 0) return false;
    // After set_server_time the first check adopts the current clock, so the difference is 0 and
    // nothing is reported.
    if (time_prev_ == 0) time_prev_ = now;
    if (std::abs(now - time_prev_) <= LARGEST_ERROR) return false;
    auto& connect = game_connect_mgr::instance();
    connect.time_get({&connect, &game_connect_mgr::refresh_running_periods});
    return true;
}

std::string game_mgr::str_utc() const {
    return format_text(lang_mgr::instance().get_text("UTC_OFFSET"), ns_time::time_mgr::utc_offset());
}

// ---- clicks

bool game_mgr::btn_click(bool in_need_sound, bool in_is_force) {
    auto& info = game_info_mgr::instance();
    if (info.is_scrolling()) return false;
    if (!in_is_force && !is_player_in_control()) return false;
    refresh_input_time_last();
    game_event_mgr::instance().event_do_action.raise();
    if (in_need_sound) ns_sound::sound_helper::instance().play_effect_btn_click();
    return true;
}

void game_mgr::refresh_input_time_last() {
    game_info_mgr::instance().set_input_time_last(static_cast<float>(clocks::real_time()));
}

bool game_mgr::is_input_repeat_ing(float in_duration) const {
    float last = game_info_mgr::instance().input_time_last();
    return last > 0 && static_cast<float>(clocks::real_time()) - last < in_duration;
}

// Only an accepted tap moves last_action_time_. Of taps at 1.00, 1.15 and 1.25 s, the second is
// refused and the third passes, since it comes 0.25 s after the first.
bool game_mgr::check_action_time() {
    constexpr float DOUBLE_TAP_SEC = 0.2f;
    auto now = static_cast<float>(clocks::real_time());
    if (now - last_action_time_ < DOUBLE_TAP_SEC) return false;
    last_action_time_ = now;
    return true;
}

// ---- quit and relogin

bool game_mgr::quit() {
    // relogin and the end of the game loop can both arrive here, so the flag keeps the log step
    // and the final save from running twice.
    if (did_quit_) return false;
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::QUIT);
    ns_save_data::save_data_mgr::instance().save_waiting();  // nothing is written after this
    did_quit_ = true;
    window::leave();
    return true;
}

// Returns true as soon as a scene change is accepted. With may_quit false it also returns true
// when neither scene could be opened, so the result alone doesn't tell a caller that a scene is
// coming.
bool game_mgr::relogin(const relogin_options& in_options) {
    auto& info = game_info_mgr::instance();
    info.set_is_error(false);
    game_event_mgr::instance().event_relogin.raise();
    info.battle_end(false);
    ns_network::session::instance().reset();
    ns_timer::timer_helper::instance().reset();

    bool can_show_scene = true;
    if (in_options.reset) {
        reset_data_all(in_options.uid_new, in_options.guest_secret_new, in_options.full_reset);
        info.set_did_account_reset(true);
        // A run that survived the reset would belong to the new player.
        can_show_scene = ns_stage::stage_info_mgr::instance().current_stage() < 2;
    }
    auto change_to = [](scene_enum::index in_scene) {
        return ns_scene::scene_mgr::instance().change_scene(in_scene, {.shows_gauge = false});
    };
    // LOGIN is tried first, and DATA_LOAD only if that change is refused. If a reset leaves
    // current_stage at 2 or higher, neither is tried and the game quits, provided that may_quit
    // allows it.
    if (can_show_scene && (change_to(scene_enum::index::LOGIN) || change_to(scene_enum::index::DATA_LOAD)))
        return true;
    return in_options.may_quit ? quit() : true;
}

bool game_mgr::reset_data_all(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                              bool in_is_full_reset) {
    reset_save_data(in_uid_new, in_guest_secret_new, in_is_full_reset);
    game_event_mgr::instance().event_player_change.raise();  // after the saves, from which some are rebuilt
    return true;
}

bool game_mgr::reset_save_data(std::string_view in_uid_new, std::string_view in_guest_secret_new,
                               bool in_is_full_reset) {
    auto& info = game_info_mgr::instance();
    auto& record = ns_record::record_info_mgr::instance();
    // Copied, because the arguments may refer to the fields being reset.
    std::string uid(in_uid_new), secret(in_guest_secret_new);
    // The language and the two flags have to be read now, because after reset_all there would be
    // nothing left to restore them from.
    auto language = info.lang_type();
    const bool is_judge_version = info.is_judge_version();
    bool keeps_nickname = !in_is_full_reset && record.did_nickname_change();

    ns_save_data::save_data_mgr::instance().reset_all();
    info.set_lang_type(language);
    info.set_is_judge_version(is_judge_version);  // the title may go on without another gate
    // Without a new uid, the secret and the nickname flag aren't carried over either, so the
    // stores stay as reset_all left them apart from the two values above.
    if (!uid.empty()) {
        info.set_guest_secret(secret);
        info.set_uid(uid);
        record.set_did_nickname_change(keeps_nickname);
    }
    // Written together, so that a kill leaves either the old player or the new one. The sign-in is forgotten
    // after that, or the old player would start without it.
    ns_save_data::save_data_mgr::instance().save_now();
    ns_network::kept_login::forget();
    ns_platform::platform_mgr::instance().reset_login();
    ns_platform::auth_helper::instance().sign_out();
    return true;
}

// Checks once per reset, as the flag is cleared before the stars are looked at. More than 0 stars
// is taken as progress that came back, and the data is reset again under the same uid with an
// empty guest secret. reset_data_all doesn't set the flag, so this second reset isn't checked in
// turn.
bool game_mgr::check_account_reset_leftover() {
    auto& info = game_info_mgr::instance();
    if (!info.did_account_reset()) return false;
    info.set_did_account_reset(false);
    if (ns_user::user_info_mgr::instance().star() <= 0) return false;
    reset_data_all(info.uid(), {}, false);
    ns_network::session::instance().disconnect("exception_reset_user");
    return true;
}

void game_mgr::check_exception_before_game_enter() {
    auto& inventory = ns_inventory::inventory_mgr::instance();
    inventory.reset_equipment(scene_enum::index::INTRO, true);
    inventory.reset_equipment(scene_enum::index::INTRO_BATTLE, true);
    auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
    soldiers.check_exception_default();
    soldiers.check_exception();
    ns_party::party_info_mgr_my::instance().check_exception();
    ns_equipment_equip::equipment_equip_info_mgr_my::instance().check_exception();
    ns_jewel_equip::jewel_equip_info_mgr_my::instance().check_exception();
    // A new account has had no daily reset yet, and can reach the dungeons on its first day.
    if (ns_user::user_info_mgr::instance().check_exception()) game_connect_mgr::refill_keys();
}

// ---- texts and scenes

bool game_mgr::load_json_data_addr(local_json_data::local_data_base& inout_table,
                                   const std::map<std::string, std::string>& in_texts,
                                   std::string& out_error) {
    // Cleared first, so that a caller can tell two failures apart: false with an empty out_error
    // means that the text was found but not accepted, false with a message that no text has this
    // table's name.
    out_error.clear();
    auto found = in_texts.find(inout_table.filename_addr());
    if (found != in_texts.end()) return inout_table.load_data(found->second);
    out_error = format_text("load_json_data_addr. addressable json not found : {} (label {}, loaded {})",
                            inout_table.filename_addr(), "basic", in_texts.size());
    return false;
}

void game_mgr::reset_str() {
    game_event_mgr::instance().event_local_data_str_reset.raise();
    ns_message_box::message_box_text_info_mgr::instance().reset();
}

void game_mgr::reset_after_scene_init() {
    game_info_mgr::instance().set_is_btn_click_enable(true);
    ns_camera::camera_mgr::instance().re_init();
    game_event_mgr::instance().event_camera_refresh.raise();
}

// ---- device

bool game_mgr::refresh_framerate() {
    int rate = game_info_mgr::instance().use_low_spec() ? 30 : 60;
    // Returning early makes true mean a real change, and a repeated call sets nothing.
    if (clocks::target_frame_rate() == rate) return false;
    clocks::set_target_frame_rate(rate);
    return true;
}

void game_mgr::gc_collect(bool in_is_direct) {
    renderer::unload_unused();
    auto& event = game_event_mgr::instance().event_gc_collect_did;
    in_is_direct ? event.raise_now() : event.raise();
}

int game_mgr::screen_width() const { return static_cast<int>(renderer::screen().x); }
int game_mgr::screen_height() const { return static_cast<int>(renderer::screen().y); }

// ---- shared popups and mail

bool game_mgr::show_sleep_mode() {
    auto& popups = ns_popup::popup_mgr::instance();
    if (game_info_mgr::instance().is_error() || popups.is_show(popup_index::SLEEP_MODE)) return false;
    return popups.show(popup_index::SLEEP_MODE);
}
bool game_mgr::hide_sleep_mode() { return ns_popup::popup_mgr::instance().hide(popup_index::SLEEP_MODE); }

bool game_mgr::show_inquiry_popup(ns_popup::popup_enum::layer in_layer) {
    return ns_popup::popup_mgr::instance().show(popup_index::INQUIRY, {}, in_layer);
}

bool game_mgr::show_coming_soon_popup(std::string_view in_title) {
    return ns_popup::popup_mgr::instance().show_common_popup(in_title,
                                                             lang_mgr::instance().get_text("COMING_SOON"));
}

namespace {

using mail_lines = std::vector<std::pair<std::string_view, std::string>>;

// The order here is the order in the mail. send_report depends on the name Language, which it
// removes, and on the last row, before which it inserts its own. The names are views, so a new one
// has to be a literal or otherwise outlive the list.
mail_lines support_details() {
    auto& info = game_info_mgr::instance();
    return {{"Device Model", device::model()},
            {"Device OS", device::system()},
            {"Nickname", info.nickname()},
            {"UID", info.uid()},
            {"Platform_id", info.platform_id()},
            {"Platform", ns_platform::platform_mgr::instance().str_current_platform_name()},
            {"Version", ns_version::version_mgr::instance().version_client()},
            {"Language", lib_orv::orv_mgr::instance().str_lang()},
            {"Game Title", lang_mgr::instance().get_text("GAME_TITLE")}};
}

// Opens the mail app with the support details below so many empty lines.
bool write_mail(std::string_view in_to, std::string_view in_subject, int in_empty_lines,
                const mail_lines& in_lines) {
    const std::string rule(51, '_');
    std::string body = std::string(static_cast<size_t>(in_empty_lines), '\n') + rule;
    for (auto& [name, value] : in_lines) body += format_text("\n{} : {}", name, value);
    body += "\n" + rule;
    // Subject and body are percent-coded because spaces, line breaks and & would otherwise break
    // the address apart. in_to is inserted unchanged and must already be valid there.
    return device::open_address(
        format_text("mailto:{}?subject={}&body={}", in_to, percent_coded(in_subject), percent_coded(body)));
}

}  // namespace

bool game_mgr::send_mail(std::string_view in_subject) {
    return write_mail(conf::EMAIL_HOTLINE, in_subject, 16, support_details());
}

bool game_mgr::send_report(std::string_view in_to_uid) {
    if (in_to_uid.empty() || game_info_mgr::instance().is_me(in_to_uid)) return false;
    mail_lines lines = support_details();
    std::erase_if(lines, [](auto& each) { return each.first == "Language"; });
    lines.insert(lines.begin(), {"Game", std::string(conf::APP_NAME)});
    // Puts the reported uid just before Game Title. Of the 9 rows, 8 remain without Language, Game
    // makes 9 again, and Report UID becomes the ninth of 10. end() is taken afresh, because the
    // first insertion invalidates older iterators.
    lines.insert(lines.end() - 1, {"Report UID", std::string(in_to_uid)});
    return write_mail(conf::EMAIL_REPORT, lang_mgr::instance().get_text("REPORT"), 0, lines);
}
