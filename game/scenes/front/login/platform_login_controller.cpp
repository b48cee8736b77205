/*
 * Runs the login buttons on the title. show first tries the saved sign-in without asking, and puts
 * up the buttons only if that does not work. Google and Apple taps start a sign-in in auth_helper,
 * whose events lead to onSignInSucc or onSignInFail; a guest tap goes to onGuestLogin, in some
 * cases after a question. The panel closes once a login has been started, and also when the
 * session reports success or the boot step ends.
 */
#include "game/scenes/front/login/platform_login_controller.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/auth_helper.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

namespace ns_scene_login {

REGISTER_COMPONENT(ns_scene_login::platform_login_controller);

using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_platform::auth_helper;
using ns_platform::platform_enum;
using ns_platform::platform_mgr;

namespace {
void log_login_tap(ftue_enum::login_tap_type in_type) {
    // The automatic guest login of the boot logs the same step, so the type is what tells a real
    // tap from it.
    ftue_log_mgr::instance().step(ftue_enum::step::LOGIN_TAP, static_cast<int>(in_type));
}
}  // namespace

void platform_login_controller::bind(binder& b) {
    b.part("btn_google", btn_google_);
    // A layout may come without a guest button, while the Google button is expected.
    b.optional_part("btn_guest", btn_guest_);
    b.action("onGoogleLoginClick", &platform_login_controller::onGoogleLoginClick);
    b.action("onAppleLoginClick", &platform_login_controller::onAppleLoginClick);
    b.action("onGuestLoginClick", &platform_login_controller::onGuestLoginClick);
}

void platform_login_controller::init() {
    if (btn_google_) btn_google_->move_first();
    // The panel stays out of sight until show decides that the buttons are needed.
    hide();
}

void platform_login_controller::listen() {
    auto& auth = auth_helper::instance();
    on(auth.event_sign_in_succ_google,
       [this](const std::string& in_id) { onSignInSucc(platform_enum::login_type::GOOGLE, in_id); });
    on(auth.event_sign_in_succ_apple,
       [this](const std::string& in_id) { onSignInSucc(platform_enum::login_type::APPLE, in_id); });
    on(auth.event_sign_in_fail, &platform_login_controller::onSignInFail);
    on(ns_network::session::instance().event_platform_login_succ, &platform_login_controller::hide);
    on(game_event_mgr::instance().event_platform_login_controller_hide, &platform_login_controller::hide);
}

void platform_login_controller::show() {
    const bool is_new_user = game_info_mgr::instance().is_new_user();
    // A new user has no saved sign-in to try, so the buttons come at once.
    if (!is_new_user && try_auto_login()) return hide();
    platform_mgr::instance().set_is_login_enable(true);
    ftue_log_mgr::instance().step(ftue_enum::step::LOGIN_SELECT_SHOW);
    show_select();
    game_event_mgr::instance().event_platform_login_select_show.raise();  // the title's gauge makes way
    auth_helper::instance().check_deep_link_cold_start();
    // Drops a sign-in that may be left over on the device, so that a new user starts without one.
    if (is_new_user) auth_helper::instance().sign_out();
}

bool platform_login_controller::try_auto_login() {
    auto& platform = platform_mgr::instance();
    const auto& info = game_info_mgr::instance();
    // The order matters: the last call really starts a login, and the tests before it keep it from
    // running for a guest or when a choice is required. A guest therefore sees the buttons, and
    // state_platform_login steps in after its time limit.
    return !platform.is_need_login_select() && !info.is_guest() &&
           platform.login_complete_using_secret(platform.login_type_saved(), info.platform_id());
}

void platform_login_controller::show_select() {
    const auto& info = game_info_mgr::instance();
    // Only a returning guest with a nickname gets it shown on the button, as a sign of which
    // account the tap will open.
    if (info.is_guest() && !info.is_new_user() && !info.nickname().empty())
        set_text(btn_guest_,
                 format_text(lang_mgr::instance().get_text("GUEST_LOGIN_KNOWN"), info.nickname_view()));
    body().set_active(true);
}

void platform_login_controller::hide() { body().set_active(false); }

void platform_login_controller::onGoogleLoginClick() {
    log_login_tap(ftue_enum::login_tap_type::GOOGLE);
    // A sign-in that could not start raises no event here, so it is reported by hand. The reason
    // is not one of the cancellations, so the player gets a notice.
    if (!auth_helper::instance().sign_in_google()) onSignInFail("no_browser");
}

void platform_login_controller::onAppleLoginClick() {
    log_login_tap(ftue_enum::login_tap_type::APPLE);
    if (!auth_helper::instance().sign_in_apple()) onSignInFail("no_browser");
}

void platform_login_controller::onGuestLoginClick() {
    log_login_tap(ftue_enum::login_tap_type::GUEST);
    const auto& info = game_info_mgr::instance();
    const auto& lang = lang_mgr::instance();
    const bool is_known_guest = info.is_guest() && !info.is_new_user();
    // The one case without a question: a known guest goes back to the same account and loses
    // nothing.
    if (is_known_guest && !platform_mgr::instance().needs_new_account()) return onGuestLogin();
    // Three cases are left. A known guest who needs a new account reads LOGIN_GUEST_RENEW, a
    // player with a platform account reads LOGIN_GUEST_LINKED, and a new user reads
    // LOGIN_GUEST_WARNING. Only the linked player's popup is marked as a loss, since onGuestLogin
    // discards the local account there.
    const bool is_linked = !info.is_guest() && !info.is_new_user();
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        *this, {.title = lang.get_text("GUEST_LOGIN"),
                .text = lang.get_text(is_known_guest ? "LOGIN_GUEST_RENEW"
                                      : is_linked    ? "LOGIN_GUEST_LINKED"
                                                     : "LOGIN_GUEST_WARNING"),
                .label = lang.get_text("LOGIN"),
                .yes = [this] { onGuestLogin(); },
                .is_loss = is_linked});
}

void platform_login_controller::onGuestLogin() {
    auto& platform = platform_mgr::instance();
    // Whoever is not a guest has the local account discarded first. Among guests,
    // needs_new_account decides between a new account and the existing one.
    const bool is_started = !game_info_mgr::instance().is_guest()
                                ? platform.discard_local_account_then_guest_login()
                            : platform.needs_new_account() ? platform.guest_login_with_new_account()
                                                           : platform.guest_login();
    // If nothing was started the buttons stay, so the player can try again.
    if (is_started) hide();
}

void platform_login_controller::onSignInSucc(platform_enum::login_type in_type,
                                             const std::string& in_platform_id) {
    // The platform's sign-in is only half of the way; the panel stays open if login_complete does
    // not accept it.
    if (platform_mgr::instance().login_complete(in_type, in_platform_id)) hide();
}

void platform_login_controller::onSignInFail(const std::string& in_reason) {
    ftue_log_mgr::instance().step(ftue_enum::step::SIGN_IN_FAIL, 0, in_reason);
    // These reasons mean that the player backed out. They are logged like the others but bring up
    // no error notice.
    const bool is_cancelled = in_reason == "access_denied" || in_reason == "user_cancelled_authorize" ||
                              in_reason == "apple_cancel";
    if (!is_cancelled) ns_notice::notice_mgr::instance().show_error_notice("LOGIN_PLATFORM_FAIL");
}

}  // namespace ns_scene_login
