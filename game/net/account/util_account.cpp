/*
 * Sends the account requests and carries out what their responses call for. Registration repeats
 * itself after a failed response until its tries run out. Resets and deletions share start(),
 * which sets current_reset_type_ so that a second one can't begin meanwhile. Their handlers either
 * disconnect the session or go on, to a relogin with the new account or to finish_deletion(). A
 * response doesn't clear current_reset_type_; that takes reset_current_reset_type().
 */
#include "game/net/account/util_account.h"

#include "engine/base/rng.h"
#include "game/app/game_enum.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/conf.h"
#include "game/core/time/timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

using lib_network::http_connect_mgr;
using lib_network::response;
using ns_platform::platform_mgr;
using ns_timer::timer_enum;
using ns_timer::timer_helper;

namespace ns_network {

bool util_account::register_account() {
    // The retries call send_register() directly, so that only a new registration starts the count
    // again.
    try_count_ = 0;
    return send_register();
}

bool util_account::send_register() {
    lib_network::data_list fields;
    fields.add_item("version", ns_version::version_mgr::instance().version_client());
    return http_connect_mgr::instance().send(packet_enum::ACCOUNT_REGISTER_REQ, fields,
                                             {this, &util_account::onRegisterAns}, {.unique = true});
}

void util_account::onRegisterAns(const response& in_response) {
    constexpr int TRY_COUNT_MAX = 29;
    const auto& uid = in_response.text(2);
    const auto& secret = in_response.text(3);
    // A response that is OK but lacks the uid or the secret counts as a failure, too, so that half
    // an account is never stored.
    if (!in_response.is_ok() || uid.empty() || secret.empty()) {
        // The first 29 failures each lead to another try a frame later. The 30th raises the count
        // to 30, above the limit of 29, and disconnects.
        if (++try_count_ > TRY_COUNT_MAX) {
            session_.disconnect("account register fail");
            return;
        }
        timer_helper::instance().start_using_frame(
            timer_enum::type::ACCOUNT_TRY_DELAY, 1, *this, [this] { send_register(); }, true);
        return;
    }
    auto& info = game_info_mgr::instance();
    // A reserved reset is carried out only here, when the new uid and secret are at hand, so the
    // old data stays in place while registration is still failing.
    if (session_.consume_local_data_reset_reserved()) {
        // The platform sign-in is kept.
        auto& platform = platform_mgr::instance();
        // Read before reset_data_all and written back after it, or else the reset could take the
        // sign-in with it.
        auto platform_id = info.platform_id(), platform_id_new = info.platform_id_new();
        auto login_type = platform.login_type();
        game_mgr::instance().reset_data_all(uid, secret, true);
        info.set_platform_id(platform_id);
        info.set_platform_id_new(platform_id_new);
        platform.restore_login_type(login_type);
        platform.save_login_type();
    } else {
        info.set_guest_secret(secret);
        info.set_uid(uid);
        // A sign-in that still waits to be linked keeps its platform state, because the next login
        // has to finish the link. Otherwise is_guest() is asked before set_unlinked() changes that
        // state, so that only a player who had a link is told of its loss.
        if (!pending_link::exists()) {
            // The linked account is gone, perhaps erased on another device. The new one has no link.
            if (!info.is_guest())
                ns_popup::popup_mgr::instance().show_common_popup("@CONNECT_GUEST", "@LOGOUT_WARNING");
            platform_mgr::instance().set_unlinked();
        }
    }
    session_.event_account_make_succ.raise();
}

// ---- reset and deletion

bool util_account::start(reset_type in_type, std::string_view in_packet,
                         const lib_network::data_list& in_fields,
                         void (util_account::*in_on_response)(const response&)) {
    // Without an access token, or while another reset or deletion is under way, nothing is sent or
    // recorded.
    if (is_reset_ing() || !session_.has_access_token()) return false;
    // This is recorded before the request goes out. If the game is killed or the response is lost
    // after that, the next login still knows that the player wanted the deletion.
    if (in_type == reset_type::DELETE) pending_deletion::begin();
    auto& http = http_connect_mgr::instance();
    if (!http.send(in_packet, in_fields, {this, in_on_response}, {.unique = true, .resend = true}))
        return false;
    http.expedite(in_packet);  // no button works until the response arrives
    // Set only after a successful send, so a refused one doesn't block the next attempt.
    current_reset_type_ = in_type;
    session_.show_loading({.show_msg = false});
    return true;
}

bool util_account::reset(bool in_is_full) {
    lib_network::data_list fields = session_.make_uid_fields();
    fields.add_item("version", ns_version::version_mgr::instance().version_client());
    fields.add_item("server_type", static_cast<int>(game_enum::server_type::KR));
    fields.add_item("is_full", in_is_full ? "1" : "0");
    // The choice is kept in the reset type as well as sent, because onResetAns needs it again for
    // the relogin.
    return start(in_is_full ? reset_type::RESET_FULL : reset_type::RESET, packet_enum::ACCOUNT_RESET_REQ,
                 fields, &util_account::onResetAns);
}

void util_account::onResetAns(const response& in_response) {
    const auto& uid = in_response.text(2);
    const auto& secret = in_response.text(3);
    // An OK response isn't enough, since the relogin needs both the new uid and its secret. Each
    // case gives the disconnect its own reason.
    if (!in_response.is_ok())
        session_.disconnect("account_reset ans");
    else if (uid.empty())
        session_.disconnect("account_reset ans uid");
    else if (secret.empty())
        session_.disconnect("account_reset ans secret");
    else {
        session_.hide_loading();
        game_mgr::instance().relogin({.reset = true,
                                      .uid_new = uid,
                                      .guest_secret_new = secret,
                                      .full_reset = current_reset_type_ == reset_type::RESET_FULL});
    }
}

bool util_account::delete_account() {
    lib_network::data_list fields = session_.make_uid_fields();
    return start(reset_type::DELETE, packet_enum::ACCOUNT_DELETE_REQ, fields, &util_account::onDeleteAns);
}

void util_account::onDeleteAns(const response& in_response) {
    // The mark from pending_deletion::begin() isn't removed here, so the next login can still find
    // out what became of the account.
    if (!in_response.is_ok()) {
        session_.disconnect("account_delete ans");
        return;
    }
    session_.hide_loading();
    finish_deletion();
}

// Works through the singletons alone, so it needs neither a util_account nor a response.
void util_account::finish_deletion() {
    auto& game = game_mgr::instance();
    game_info_mgr::instance().set_is_error(false);
    session::instance().reset();  // the account's access token must not outlive it
    game.reset_data_all({}, {}, false);
    const auto& lang = lang_mgr::instance();
    // The popup's one action quits the game, and the back button doesn't hide it, so that the
    // player doesn't go on playing with the erased data.
    ns_popup::popup_mgr::instance().show_common_popup(game, {.title = lang.get_text("OPTION_DELETE"),
                                                             .text = lang.get_text("ACCOUNT_DELETE_SUCC"),
                                                             .yes = [] { game_mgr::instance().quit(); },
                                                             .is_hide_using_back_btn = false});
}

bool util_account::ban_end() {
    lib_network::data_list fields = session_.make_uid_fields();
    // No handler is passed, so nothing here depends on the response.
    return http_connect_mgr::instance().send(packet_enum::BAN_END_REQ, fields, {},
                                             {.unique = true, .resend = true});
}

bool util_account::chat_remove_redis() { return redis_remove(packet_enum::CHAT_REMOVE_REDIS_REQ); }
bool util_account::ranking_pvp_remove_redis() {
    return redis_remove(packet_enum::RANKING_PVP_REMOVE_REDIS_REQ);
}

bool util_account::redis_remove(std::string_view in_packet) {
    // Both removals differ only in the packet. They name the player by uid and use send_redis
    // instead of the send of the other requests.
    lib_network::data_list fields;
    fields.add_item("redis_type", conf::REDIS_TYPE);
    fields.add_item("uid", game_info_mgr::instance().uid());
    return http_connect_mgr::instance().send_redis(in_packet, fields, {}, {.unique = true});
}

std::string util_account::make_uid(bool in_is_offline) {
    std::string uid;
    // The tag goes in front of the 16 random characters, where is_offline_uid() looks for it: an
    // offline uid has 17 characters and starts with 't'.
    if (in_is_offline) uid += UID_OFFLINE_TAG;
    for (int i = 0; i < 16; ++i) uid += static_cast<char>(rng::random_int('0', '9' + 1));
    return uid;
}

}  // namespace ns_network
