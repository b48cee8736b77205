/*
 * Decides when a login may go ahead and hands it to the session, keeps the login type in memory
 * and in the preferences, and forwards store calls to the controller of the current platform. The
 * login methods are gated by is_login_enable_; a guest login that comes too early is remembered
 * and repeated by check_guest_login_reserved(). The type in login_type_ belongs to this run and
 * reaches the preferences only through save_login_type(). Store calls go through type_, which
 * init() creates, so init() must come first.
 */
#include "game/commerce/sign_in/platform_mgr.h"

#include "engine/storage/preferences.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_controller.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/sign_in/auth_helper.h"
#include "game/core/conf.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_platform::platform_mgr)

namespace ns_platform {

namespace {
constexpr std::string_view PREFS_KEY_LOGIN_TYPE = "platform_login_type";
constexpr std::string_view PREFS_KEY_NEED_LOGIN_SELECT = "platform_login_need_select";
}  // namespace

void platform_mgr::init() {
    type_ = type_abstract::make(conf::platform_type);
    on(game_event_mgr::instance().event_platform_login, [this] { type_->login(); });
}

// ---- logging in

bool platform_mgr::login_complete(platform_enum::login_type in_type, std::string_view in_platform_id) {
    // Refused before anything is changed, so a late answer from a provider leaves the current
    // login as it was.
    if (in_type == platform_enum::login_type::NONE || !is_login_enable_) return false;
    login_type_ = in_type;
    game_info_mgr::instance().set_platform_id_new(in_platform_id);
    return ns_network::session::instance().uid_get(in_type, in_platform_id);
}

bool platform_mgr::login_complete_using_secret(platform_enum::login_type in_type,
                                               std::string_view in_platform_id) {
    auto& info = game_info_mgr::instance();
    auto& session = ns_network::session::instance();
    if (in_type == platform_enum::login_type::NONE || !is_login_enable_ || info.is_new_user()) return false;
    // This way skips the account search of login_complete() and goes straight to the success
    // event, so the session must already hold something to prove the account with: a login secret
    // or a fresh ticket.
    if (!session.has_login_secret() && session.platform_ticket().empty()) return false;
    login_type_ = in_type;
    info.set_platform_id_new(in_platform_id);
    return session.event_platform_login_succ.raise();
}

bool platform_mgr::guest_login() {
    auto& info = game_info_mgr::instance();
    auto& session = ns_network::session::instance();
    if (!is_login_enable_) {
        is_guest_login_reserved_ = true;
        return false;
    }
    // A linked account can't slip in as a guest, and an account without a credential must first go
    // through one of the two methods below that replace it.
    if (!info.is_guest() || needs_new_account()) return false;

    is_guest_login_reserved_ = false;
    login_type_ = platform_enum::login_type::NONE;
    info.set_platform_id_new({});
    clear_need_login_select();
    return session.event_platform_login_succ.raise();
}

// True for a known user whose session has no credential left. A new user has none either, but that
// is normal and gives false.
bool platform_mgr::needs_new_account() const {
    return !game_info_mgr::instance().is_new_user() &&
           !ns_network::session::instance().has_login_credential();
}

bool platform_mgr::guest_login_with_new_account() {
    if (!is_login_enable_) return false;
    // The user info has to go first, because guest_login() refuses as long as needs_new_account()
    // is true.
    game_info_mgr::instance().reset_user_info();
    return guest_login();
}

bool platform_mgr::discard_local_account_then_guest_login() {
    if (!is_login_enable_) return false;
    // The login gate is checked before this, so the data is not erased when no login could follow.
    game_mgr::instance().reset_data_all({}, {}, false);
    return guest_login();
}

// The reservation is taken before the attempt, so it is tried once. If logging in is still
// disabled, guest_login() reserves it again.
bool platform_mgr::check_guest_login_reserved() { return clear_guest_login_reserved() && guest_login(); }

// The files are erased, so the server must have everything first.
bool platform_mgr::logout(bool in_need_quit) {
    auto& session = ns_network::session::instance();
    const auto refuse = [] {
        ns_network::session::instance().hide_loading(true);
        const auto& lang = lang_mgr::instance();
        ns_popup::popup_mgr::instance().show_common_popup(lang.get_text("LOGOUT"),
                                                          lang.get_text("LOGOUT_SAVE_FAIL"));
        return false;
    };
    // Written with its namespace because the local refuse above hides the general one.
    if (!session.has_access_token()) return ns_notice::refuse("ACCOUNT_NEED_LOGIN");
    if (!session.is_online()) return refuse();

    // The last of three steps: check_exception() leads to save, save_manually() to erase. Nothing
    // is erased outside this callback, so a logout that stops earlier leaves the progress on the
    // device.
    const auto erase = [in_need_quit] {
        ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::SAVE_ING);
        auth_helper::instance().clear_pending();
        game_mgr::instance().relogin({.reset = true, .may_quit = in_need_quit});
    };
    // Runs after logout() may have returned, so it captures by value. The loading screen is hidden
    // before the manual save begins.
    const auto save = [=, this] {
        ns_network::session::instance().hide_loading(true);
        if (!ns_save_data::save_data_mgr::instance().save_manually({this, erase})) refuse();
    };
    session.show_loading();  // the player can't go on and be signed out in the middle of a battle
    // True means that the logout has begun, not that it is done. If the check can't start,
    // refuse() also takes the loading screen away again.
    return session.check_exception("logout", {this, save}, {.force = true}) || refuse();
}

// ---- the login type

bool platform_mgr::restore_login_type(platform_enum::login_type in_type) {
    if (in_type == platform_enum::login_type::NONE) return false;
    login_type_ = in_type;
    return true;
}

platform_enum::login_type platform_mgr::login_type_saved() const {
    // The number is the enumerator's own value, so renumbering login_type would change what
    // devices have already saved.
    return static_cast<platform_enum::login_type>(preferences::integer(PREFS_KEY_LOGIN_TYPE));
}

void platform_mgr::save_login_type() {
    preferences::set(PREFS_KEY_LOGIN_TYPE, static_cast<int>(login_type_));
    // A finished platform login also settles the choice of login, so the next start need not ask.
    preferences::remove(PREFS_KEY_NEED_LOGIN_SELECT);
    preferences::flush();
}

void platform_mgr::clear_login_type() {
    // Removes the saved type only; login_type_ keeps its value for this run.
    preferences::remove(PREFS_KEY_LOGIN_TYPE);
    preferences::flush();
}

void platform_mgr::reset_login() {
    login_type_ = platform_enum::login_type::NONE;
    // Not flushed here: clear_login_type() flushes right after and writes both changes together.
    preferences::set(PREFS_KEY_NEED_LOGIN_SELECT, 1);
    clear_login_type();
}

void platform_mgr::set_unlinked() {
    game_info_mgr::instance().set_platform_id({});
    // Written first. After a kill, an id without a pending link would mean that the account is linked.
    ns_save_data::save_data_mgr::instance().save_now();
    ns_network::pending_link::end();
    login_type_ = platform_enum::login_type::NONE;
    clear_login_type();
}

bool platform_mgr::is_need_login_select() const {
    return preferences::integer(PREFS_KEY_NEED_LOGIN_SELECT) == 1;
}

bool platform_mgr::clear_need_login_select() {
    // The result tells whether there was a flag to clear, and without one the preferences are not
    // written.
    if (!preferences::has(PREFS_KEY_NEED_LOGIN_SELECT)) return false;
    preferences::remove(PREFS_KEY_NEED_LOGIN_SELECT);
    preferences::flush();
    return true;
}

std::string platform_mgr::str_current_loing_type() const {
    const auto& lang = lang_mgr::instance();
    switch (login_type_) {
        case platform_enum::login_type::NONE: return lang.get_text("CONNECT_GUEST");
        case platform_enum::login_type::APPLE: return lang.get_text("CONNECT_APPLE");
        case platform_enum::login_type::GOOGLE: return lang.get_text("CONNECT_GOOGLE");
    }
    // Reached by a value outside the enumerators, which the unchecked cast in login_type_saved()
    // could produce.
    return {};
}

// ---- the store

void platform_mgr::iap_init() {
    // A platform without a store has no controller. The calls here then do nothing, and those with
    // a result return false.
    if (auto* billing = type_->iap_controller()) billing->init();
}

void platform_mgr::iap_check_orders() {
    if (auto* billing = type_->iap_controller()) billing->check_orders();
}

bool platform_mgr::iap_init_complete() {
    auto* billing = type_->iap_controller();
    return billing && billing->init_complete();
}

bool platform_mgr::iap_not_support() {
    auto* billing = type_->iap_controller();
    if (billing) billing->set_init_state(iap::iap_controller_abstract::init_state_type::NOT_SUPPORT);
    // The pointer becomes the result: true when there was a controller to mark.
    return billing;
}

bool platform_mgr::iap_buy(int in_list_index) {
    return iap_buy(ns_iap::iap_mgr::instance().get_data(in_list_index));
}

bool platform_mgr::iap_buy(std::string_view in_product_id) {
    return iap_buy(ns_iap::iap_mgr::instance().get_data(in_product_id));
}

bool platform_mgr::iap_buy(const ns_iap::iap_data* in_product) {
    // Both lookups above end here, so an unknown index or product id arrives as null and is
    // refused with a notice.
    if (!in_product) return ns_notice::refuse();
    auto& products = ns_iap::iap_mgr::instance();
    if (!products.is_purchase_enable(*in_product, true)) return false;
    // A free product never reaches the store. It goes to iap_connect_mgr after the same purchase
    // check, and so works without a controller too.
    if (in_product->is_free())
        return ns_iap::iap_connect_mgr::instance().purchase_free(in_product->product_id, false);
    auto* billing = type_->iap_controller();
    return billing && billing->check_buy(in_product->product_id);
}

bool platform_mgr::iap_restore() {
    auto* billing = type_->iap_controller();
    return billing && billing->restore();
}

}  // namespace ns_platform
