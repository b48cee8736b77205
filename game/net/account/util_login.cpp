/*
 * Sends the login request, stores what the answer brings in the session and the local game info,
 * and decides how the boot goes on. An answer with an account can end in a reset of pre-release
 * data, an update popup, a platform link or the success event. One without an account leads to a
 * finished deletion, a reset or the making of an account. The login count is raised by
 * login_count_add, or ahead of it by login_count_add_early. The two share login_count_add_done_,
 * which login clears, so the early call has to come after login.
 */
#include "game/net/account/util_login.h"

#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/text/util_convert.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/account/util_account.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/network_enum.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/net/session/version_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

using lib_network::http_connect_mgr;
using lib_network::response;
using ns_platform::platform_mgr;
using ns_version::version_mgr;

namespace ns_network {

namespace {

struct login_data {
    int db_index;
    std::string nickname;  // empty for none
    int login_count;
    std::string version_server;
    int iap_value;
    std::string access_token;
    std::string guest_secret;  // empty to keep the device's own
};

login_data read_login(const response& in_response) {
    // The text "-1" means no nickname and becomes an empty string, so later code has one form of
    // "none" to test.
    const std::string& nickname = in_response.text(3);
    return {.db_index = in_response.number(2),
            .nickname = nickname == "-1" ? "" : nickname,
            .login_count = in_response.number(4),
            .version_server = in_response.text(5),
            .iap_value = in_response.number(6),
            .access_token = in_response.text(7),
            .guest_secret = in_response.text(8)};
}

}  // namespace

bool util_login::is_release_version(std::string_view in_version) {
    // Compares the number before the first dot with 0: "0.9.3" gives 0 and false, "1.2.0" gives 1
    // and true. Without a dot, find returns npos and substr passes on the whole text.
    return convert_to_int(in_version.substr(0, in_version.find('.')), 0) > 0;
}

bool util_login::login() {
    // A flag left from an earlier login would make login_count_add skip its request for this one.
    login_count_add_done_ = false;
    lib_network::data_list fields = session_.make_uid_fields();
    lib_orv::orv_mgr::instance().add_device(fields);
    session_.add_login_credential(fields);
    return http_connect_mgr::instance().send(packet_enum::LOGIN_REQ, fields, {this, &util_login::onLoginAns},
                                             {.unique = true});
}

void util_login::onLoginAns(const response& in_response) {
    if (in_response.size() < 7) {
        session_.disconnect("onLoginAns obj_list");
        return;
    }
    switch (in_response.number(1)) {
        case 1: return onAccountFound(in_response);
        case 0: return onAccountMissing();
        case lib_network::network_enum::RESULT_AUTH_FAIL:
            // Dropped so that the next login does not present the refused secret again.
            game_info_mgr::instance().set_guest_secret({});
            // The new sign-in has no account. "Play as a guest" would erase a linked hero.
            if (pending_link::exists()) platform_mgr::instance().set_unlinked();
            platform_mgr::instance().reset_login();
            session_.show_login_select("onLoginAns. auth fail. secret invalid");
            return;
        default: session_.disconnect("onLoginAns. db error");
    }
}

void util_login::onAccountFound(const response& in_response) {
    const login_data login = read_login(in_response);
    // Both checks come before the first setter, so a refused answer leaves the stored account data
    // as it was.
    if (login.db_index < 0) {
        session_.disconnect("onLoginAns db idx");
        return;
    }
    if (login.access_token.empty()) {
        session_.disconnect("onLoginAns. token");
        return;
    }
    pending_deletion::end();  // the request never arrived
    session_.set_db_index(login.db_index);
    session_.set_access_token(login.access_token);

    auto& info = game_info_mgr::instance();
    if (!login.guest_secret.empty()) info.set_guest_secret(login.guest_secret);
    info.set_nickname(login.nickname);
    info.set_login_count_from_server(login.login_count);
    info.set_iap_value(login.iap_value);

    const auto& version = version_mgr::instance().version_client();
    auto state = util_network::check_version(login.version_server, version);
    // Has to run before set_version_last, because it reads the stored version. With "0.9.5" stored
    // and a "1.0.0" client, writing first would leave "1.0.0" to compare, and the old progress on
    // this device would go unnoticed.
    if (check_pre_release_record(login.version_server, state, login.login_count)) {
        if (!show_data_reset_popup(false)) session_.disconnect("data_reset_release. popup fail");
        return;
    }
    info.set_version_last(version);
    // Nothing waits for this request: it has no answer handler and its result is ignored, so the
    // login goes on even if it cannot be sent.
    if (state == version_state::CLIENT_NEW) version_set();
    if (state == version_state::NEED_MAJOR_UPDATE || state == version_state::NEED_MINOR_UPDATE) {
        session_.set_error();
        session_.show_update_popup(login.version_server, true);
        return;
    }
    // True means that the link request is on its way and that its answer will raise the success
    // event. Raising it here as well would complete the login twice. If no request could be sent,
    // the login completes without the link.
    if (pending_link::exists() && session_.platform_add()) return;
    session_.event_login_succ.raise();
}

void util_login::onAccountMissing() {
    // The same mark that onAccountFound clears means the opposite here: the account is gone, so
    // the deletion did reach the server. It is tested first, because otherwise a new account would
    // be made for a player who has just deleted one.
    if (pending_deletion::exists())
        util_account::finish_deletion();
    else if (!check_pre_release_local_only())
        session_.event_account_make.raise();
    else if (!show_data_reset_popup(true))
        session_.disconnect("data_reset_release. popup fail. not exist");
}

bool util_login::version_set() {
    lib_network::data_list fields = session_.make_uid_fields();
    fields.add_item("version", version_mgr::instance().version_client());
    return http_connect_mgr::instance().send(packet_enum::VERSION_SET_REQ, fields, {}, {.unique = true});
}

// ---- the login count

bool util_login::login_count_add() {
    // Saves the local count before the server raises its own. Otherwise, after a kill in between, the next
    // login would look like another device's.
    auto& info = game_info_mgr::instance();
    info.set_login_count(info.login_count_from_server());
    // The request below must not go out unless the count is on disk, so a failed write stops here.
    if (!ns_save_data::save_data_mgr::instance().save_now()) {
        ns_save_data::save_data_mgr::end_without_disk("login_count_add");
        return false;
    }
    kept_login::keep();
    // Reads the flag and clears it in one step. If the early request was sent, a second one would
    // count this login twice; once cleared, the flag cannot hide the request of a later call.
    if (std::exchange(login_count_add_done_, false)) return true;
    if (!http_connect_mgr::instance().send(packet_enum::LOGIN_COUNT_ADD_REQ, session_.make_fields(),
                                           {this, &util_login::onLoginCountAddAns},
                                           {.unique = true, .resend = true}))
        return false;
    session_.send_basic_info();
    return true;
}

void util_login::onLoginCountAddAns(const response& in_response) {
    if (in_response.is_ok())
        session_.receive_basic_info();
    else
        session_.disconnect("onLoginCountAddAns error.");
}

bool util_login::login_count_add_early() {
    // If the request cannot be sent, the flag stays false and login_count_add sends its own.
    login_count_add_done_ = http_connect_mgr::instance().send(
        packet_enum::LOGIN_COUNT_ADD_REQ, session_.make_fields(),
        {this, &util_login::onLoginCountAddEarlyAns}, {.unique = true, .resend = true});
    return login_count_add_done_;
}

void util_login::onLoginCountAddEarlyAns(const response& in_response) {
    if (in_response.is_ok()) return;
    login_count_add_done_ = false;
    session_.disconnect("onLoginCountAddEarlyAns error.");
}

// ---- pre-release data

bool util_login::check_pre_release_record(std::string_view in_version_server, version_state in_state,
                                          int in_login_count) const {
    // Only a release client discards anything, and only from an account that has logged in at
    // least once. A "1.0.0" client with "0.8.0" on the server gives true at once. With "1.0.0" on
    // the server it depends on the device: true if its last version was, say, "0.9.0", false if
    // none is stored.
    if (!is_release_version(version_mgr::instance().version_client()) || in_login_count < 1 ||
        in_state == version_state::INVALID)
        return false;
    auto& info = game_info_mgr::instance();
    bool was_played_before =
        !info.is_new_user() && !info.version_last().empty() && !is_release_version(info.version_last());
    return !is_release_version(in_version_server) || was_played_before;
}

bool util_login::check_pre_release_local_only() const {
    // There is no server record to compare in this case, so the version last played on this device
    // decides alone.
    auto& info = game_info_mgr::instance();
    return is_release_version(version_mgr::instance().version_client()) && !info.is_new_user() &&
           !is_release_version(info.version_last());
}

bool util_login::show_data_reset_popup(bool in_is_local_only) {
    const auto& lang = lang_mgr::instance();
    // The login has stopped for this popup and goes on from the yes handler, which is why the back
    // button must not close it.
    return ns_popup::popup_mgr::instance().show_common_popup(
        *this, {.title = lang.get_text("DATA_RESET_RELEASE_TITLE"),
                .text = lang.get_text("DATA_RESET_RELEASE_DESC"),
                .yes = [this, in_is_local_only] { onDataResetConfirm(in_is_local_only); },
                .is_hide_using_back_btn = false});
}

void util_login::onDataResetConfirm(bool in_is_local_only) {
    // Without an account on the server only the local data has to go, and the making of an account
    // carries on from here. Otherwise the server has progress too, and account_reset deals with
    // it.
    if (in_is_local_only) {
        session_.reserve_local_data_reset();
        session_.event_account_make.raise();
    } else if (!session_.account_reset(true)) {
        session_.disconnect("data_reset_release. account_reset fail");
    }
}

}  // namespace ns_network
