/*
 * Holds the state of the game server session and fronts logging in, account changes, errors and
 * the loading sign. Login and account calls are handed to helper objects that receive the session
 * itself, and results are announced through the session's events. reset() prepares a new login,
 * while disconnect() and server_exception() end the session through set_error(), which saves what
 * is waiting, stops the connections and loads the scene for the popup. The error flag in
 * game_info_mgr marks a session that has ended.
 */
#include "game/net/session/session.h"

#include "engine/net/http.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/net/account/util_account.h"
#include "game/net/account/util_login.h"
#include "game/net/account/util_platform.h"
#include "game/net/account/util_register.h"
#include "game/net/account/util_service_terms.h"
#include "game/net/account/util_user_account.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/network_enum.h"
#include "game/net/session/util_server.h"
#include "game/net/session/version_mgr.h"
#include "game/save/files/save_files.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using lib_network::http_connect_mgr;
using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_log::log_connect_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;

CREATE_MANAGER(ns_network::session)

namespace ns_network {

namespace {
// The names used in the server log.
constexpr std::string_view SESSION_EXCEPTION_NAMES[] = {"NONE",  "MAINTENANCE",      "BAN",    "DUPLICATE",
                                                        "MACRO", "USER_MAINTENANCE", "RELOGIN"};
// show_loading() cancels by this name what hide_loading() has scheduled, so both must use the same
// one.
constexpr std::string_view HIDE_LOADING_TIMER = "session_loading_hide";
}  // namespace

// The helpers get a reference while the session is still being built. The token, ticket and
// counters are declared after them and don't exist yet, so a helper's constructor mustn't read
// them.
session::session()
    : util_platform_(std::make_unique<util_platform>(*this)),
      util_service_terms_(std::make_unique<util_service_terms>(*this)),
      util_login_(std::make_unique<util_login>(*this)),
      util_account_(std::make_unique<util_account>(*this)),
      util_register_(std::make_unique<util_register>(*this)),
      util_user_account_(std::make_unique<util_user_account>(*this)),
      util_server_(std::make_unique<util_server>(*this)) {}

// Defined here because the header only declares the helper classes, and destroying a unique_ptr
// needs the complete type.
session::~session() = default;

void session::init() {
    // A lost connection takes the default options, so the popup shows the general message and the
    // reason goes to the logs.
    on(http_connect_mgr::instance().event_disconnect,
       [this](const std::string& in_reason) { disconnect(in_reason); });
    on(http_connect_mgr::instance().event_auth_log,
       [](const std::string& in_text) { log_connect_mgr::instance().debug_log(in_text); });
}

// The platform ticket isn't cleared, so the new login can still prove the last sign-in with it.
void session::reset() {
    http_connect_mgr::instance().reset();
    ns_save_data::save_data_connect_mgr::instance().reset();
    reset_basic_info();
    util_server_->reset();
    util_account_->reset_current_reset_type();
    ns_version::version_mgr::instance().begin_login();
    // Lets is_between_logins() return true until a new token is set. It must read the token before
    // the next line clears it, and |= keeps an earlier true.
    did_end_login_ |= has_access_token();
    access_token_.clear();
    is_local_data_reset_reserved_ = false;
}

// ---- session state

bool session::is_online(bool in_is_redis) const {
    // A redis request needs only a network; for the others an error in http_connect_mgr counts as
    // offline too.
    return http::online() != online_state::NONE && (in_is_redis || !http_connect_mgr::instance().is_error());
}

bool session::is_version_ok(logic::enums::VERSION_STATE in_state) {
    using state = logic::enums::VERSION_STATE;
    return in_state == state::SAME || in_state == state::CLIENT_NEW;
}

lib_network::data_list session::make_uid_fields() const {
    lib_network::data_list fields;
    fields.add_item("uid", game_info_mgr::instance().uid());
    return fields;
}

lib_network::data_list session::make_fields() const {
    lib_network::data_list fields = make_uid_fields();
    fields.add_item("db_idx", str_db_index());
    return fields;
}

bool session::has_login_ticket() const {
    // With the login type NONE, a ticket left from an earlier sign-in doesn't count, and
    // add_login_credential() leaves it out.
    return ns_platform::platform_mgr::instance().login_type() !=
               ns_platform::platform_enum::login_type::NONE &&
           !platform_ticket_.empty();
}

bool session::has_login_secret() const { return !game_info_mgr::instance().guest_secret().empty(); }

void session::add_login_credential(lib_network::data_list& inout_fields) const {
    using namespace lib_network::network_enum;
    if (has_login_ticket()) inout_fields.add_item(POST_KEY_TICKET, platform_ticket_);
    // Added even when empty, unlike the ticket; has_login_credential() tells whether there is
    // anything to prove the player with.
    inout_fields.add_item(POST_KEY_SECRET, game_info_mgr::instance().guest_secret());
}

// ---- sign-in and account

bool session::uid_get(login_type in_login_type, std::string_view in_platform_id) {
    return util_platform_->uid_get(in_login_type, in_platform_id);
}
bool session::service_terms_version_get() { return util_service_terms_->version_get(); }
bool session::service_terms_version_set() { return util_service_terms_->version_set(); }
bool session::login() { return util_login_->login(); }
bool session::login_count_add() { return util_login_->login_count_add(); }
bool session::login_count_add_early() { return util_login_->login_count_add_early(); }
// This and register_account() below differ only in word order but go to different helpers,
// util_account_ and util_register_.
bool session::account_register() { return util_account_->register_account(); }
bool session::register_account() { return util_register_->register_account(); }
bool session::platform_add() { return util_platform_->platform_add(); }
bool session::platform_update_name(login_type in_login_type, std::string_view in_platform_id,
                                   std::string_view in_name_new) {
    return util_platform_->platform_update_name(in_login_type, in_platform_id, in_name_new);
}

bool session::set_new_user(std::string_view in_uid) {
    if (in_uid.empty()) return false;
    auto& info = game_info_mgr::instance();
    info.set_uid(in_uid);
    info.set_nickname({});
    // The secret belongs to the previous account, and add_login_credential() would otherwise send
    // it along after the switch.
    info.set_guest_secret({});
    info.set_login_count(-1);  // what this device holds is another account's, so the server's copy counts
    // Runs last, so that the login goes on with the new account's data already in place.
    return util_platform_->platform_login_succ();
}

bool session::account_reset(bool in_is_full) { return util_account_->reset(in_is_full); }
bool session::account_delete() { return util_account_->delete_account(); }
bool session::is_reset_ing() const { return util_account_->is_reset_ing(); }
bool session::nickname_exist(std::string_view in_name) { return util_user_account_->nickname_exist(in_name); }
bool session::nickname_set(std::string_view in_name) { return util_user_account_->nickname_set(in_name); }
bool session::nickname_change(std::string_view in_name) {
    return util_user_account_->nickname_change(in_name);
}
bool session::nickname_get(std::string_view in_uid) { return util_user_account_->nickname_get(in_uid); }
bool session::ban_end() { return util_account_->ban_end(); }
std::string session::make_uid(bool in_is_offline) { return util_account::make_uid(in_is_offline); }
bool session::is_offline_uid(std::string_view in_uid) { return util_account::is_offline_uid(in_uid); }

// ---- server exceptions

bool session::check_exception(std::string_view in_label, lib_network::callback in_callback_ok,
                              check_options in_options) {
    // The label identifies the check: is_exception_type_ing() takes the same one to ask whether it
    // is under way.
    return util_server_->exception_info_get(
        {std::string(in_label), std::move(in_callback_ok), in_options.resend, in_options.force});
}

bool session::is_exception_type_ing(std::string_view in_label) const {
    return util_server_->is_exception_type_ing(in_label);
}

bool session::server_exception(exception_type in_type, std::string_view in_text) {
    if (in_type == exception_type::NONE) return false;
    set_error();
    ftue_log_mgr::instance().step(ftue_enum::step::SERVER_EXCEPTION, static_cast<int>(in_type));
    // The enum value indexes SESSION_EXCEPTION_NAMES, so the names must follow the enum's order,
    // and a new type needs a name there.
    if (in_type != exception_type::MAINTENANCE)
        log_connect_mgr::instance().debug_log(
            format_text("exception : {0}", SESSION_EXCEPTION_NAMES[static_cast<int>(in_type)]));
    return popup_mgr::instance().show(popup_enum::index::SERVER_EXCEPTION, {in_type, in_text});
}

bool session::disconnect(std::string_view in_reason, const disconnect_options& in_options) {
    // set_error() sets this flag, so a further failure after the first opens no second popup.
    if (game_info_mgr::instance().is_error()) return false;
    // The embedded server keeps its database beside the saves, and can't answer without it.
    if (!in_options.shows_reason && !ns_save_data::save_files::are_usable()) {
        ns_save_data::save_data_mgr::end_without_disk(in_reason);
        return true;
    }
    // Comes before the popup, which would otherwise open in the scene that set_error() replaces.
    set_error();
    // The popup gets in_reason in either case; only the logs use the replacement.
    auto logged = in_options.log_reason.empty() ? in_reason : in_options.log_reason;
    ftue_log_mgr::instance().step(ftue_enum::step::DISCONNECT, 0, logged);
    log_connect_mgr::instance().debug_log("dis : " + std::string(logged));
    return popup_mgr::instance().show(popup_enum::index::DISCONNECT, {in_reason, in_options.shows_reason});
}

void session::set_error() {
    auto& info = game_info_mgr::instance();
    // The pause also matters at the end of this method: hide_loading() sees it and hides the sign
    // at once instead of starting its timer.
    if (ns_scene::scene_mgr::instance().is_current_scene_battle()) info.set_is_pause(true);
    ns_save_data::save_data_connect_mgr::instance().reset();
    ns_save_data::save_data_mgr::instance().save_waiting();  // nothing is written after this
    info.set_is_error(true);
    scenes::load({});  // the error's popup is in this scene
    http_connect_mgr::instance().reset();
    hide_loading();
}

bool session::show_login_select(std::string_view in_reason) {
    log_connect_mgr::instance().debug_log(format_text("login_select : {}", in_reason));
    // Cleared before the event, so that its handlers already find has_access_token() false.
    access_token_.clear();
    hide_loading(true);
    // If raise() returns false, the session ends with the same reason instead.
    return event_login_select.raise() || disconnect(in_reason);
}

void session::receive_basic_info() {
    // After three calls of send_basic_info(), the first two replies return here and the third
    // raises the event.
    if (--send_basic_info_count_ > 0) return;
    // A reply without a counted request would leave -1 and make the next round end one reply late.
    send_basic_info_count_ = 0;
    event_basic_info_get_succ.raise();
}

// ---- screens

bool session::show_update_popup(std::string_view in_version_server, bool in_is_version_error) {
    return popup_mgr::instance().show(popup_enum::index::UPDATE, {in_version_server, in_is_version_error});
}

bool session::show_update_minor_popup(std::string_view in_version_server) {
    return popup_mgr::instance().show(popup_enum::index::UPDATE_MINOR, {in_version_server});
}

bool session::show_nickname_change_popup() {
    return popup_mgr::instance().show(popup_enum::index::NICKNAME_CHANGE);
}

bool session::show_service_terms_popup() {
    ftue_log_mgr::instance().step(ftue_enum::step::TERMS_SHOW);
    return popup_mgr::instance().show(popup_enum::index::SERVICE_TERMS);
}

void session::show_loading(const loading_options& in_options) {
    // Otherwise the previous request would hide the sign that this one shows.
    ns_delay_timer::delay_timer_helper::instance().remove_item_using_sec(HIDE_LOADING_TIMER);
    ns_loading::loading_helper::instance().show_indicator();
    // Without show_msg only the indicator appears, and show_block has no effect.
    if (in_options.show_msg) ns_notice::notice_mgr::instance().show_notice_loading(in_options.show_block);
}

void session::hide_loading(bool in_is_direct) {
    auto hide = [] {
        ns_loading::loading_helper::instance().hide_indicator();
        ns_notice::notice_mgr::instance().hide_notice_loading();
    };
    // Otherwise the sign stays for another 0.1 seconds, in which show_loading() can cancel the
    // hiding. Two requests in close succession thus keep one steady sign.
    if (in_is_direct || game_info_mgr::instance().is_pause()) return hide();
    ns_delay_timer::delay_timer_helper::instance().start_using_sec(HIDE_LOADING_TIMER, 0.1f, true, *this,
                                                                   hide);
}

void session::hide_loading_unless_blocking(bool in_is_direct) {
    if (!ns_notice::notice_mgr::instance().is_loading_blocking()) hide_loading(in_is_direct);
}

}  // namespace ns_network
