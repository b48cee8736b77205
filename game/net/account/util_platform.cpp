/*
 * Looks up the game account that belongs to a platform sign-in and links the two when there is
 * none yet. The answer to uid_get either hands over to nickname_get, when the device already plays
 * another account, or goes on to platform_login_succ, which saves the platform id and lets a login
 * follow. The link itself is made later by platform_add, once the account has a uid. In between,
 * pending_link keeps the sign-in's ticket, so that the link can still be made after a restart.
 */
#include "game/net/account/util_platform.h"

#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using lib_network::http_connect_mgr;
using lib_network::response;
using ns_platform::platform_mgr;

namespace ns_network {

bool util_platform::uid_get(login_type in_login_type, std::string_view in_platform_id) {
    // Without a platform id there is nothing to look up, and no request is sent.
    if (in_platform_id.empty()) return false;
    lib_network::data_list fields;
    fields.add_item("type", static_cast<int>(in_login_type));
    fields.add_item("platform_id", in_platform_id);
    fields.add_item("ticket", session_.platform_ticket());
    return http_connect_mgr::instance().send(packet_enum::UID_GET_REQ, fields,
                                             {this, &util_platform::onUidGetAns}, {.unique = true});
}

// Element 1 is the account, or -1.
void util_platform::onUidGetAns(const response& in_response) {
    auto& info = game_info_mgr::instance();
    const std::string& uid = in_response.text(1);
    bool is_none = uid == "-1";
    // Apart from "-1", only a well-formed uid may pass, since it can become the player's own uid
    // below.
    if (!is_none && !game_info_mgr::is_uid_format(uid)) {
        session_.disconnect("onUidGetAns");
        return;
    }
    // The device has an account and the sign-in belongs to a different one. Returning here leaves
    // the platform id unsaved until it is settled which account to play.
    if (!is_none && !info.is_new_user() && !info.is_me(uid)) {
        session_.nickname_get(uid);  // checks whether it is the player's own
        return;
    }
    // A new player takes over the account that was found. Anyone else who gets here either has
    // this uid already or signed in with a platform account that has none.
    if (info.is_new_user() && !is_none) info.set_uid(uid);
    // Before the platform id is saved, because the game can be killed before the login links the two.
    is_none ? pending_link::begin(session_.platform_ticket()) : pending_link::end();
    platform_login_succ();
}

bool util_platform::platform_login_succ() {
    auto& info = game_info_mgr::instance();
    // The new id is copied before it is cleared; the other order would save an empty one.
    info.set_platform_id(info.platform_id_new());
    info.set_platform_id_new({});
    platform_mgr::instance().save_login_type();
    ns_save_data::save_data_mgr::instance().save_now();  // before the server can link it
    // Only the title's sign-in step and the account page listen. Otherwise, such as when "Tap to start" is
    // showing, the next login completes it.
    return session_.event_platform_login_succ.raise() || game_mgr::instance().relogin();
}

bool util_platform::platform_add() {
    auto& info = game_info_mgr::instance();
    // False tells the caller that no answer will come. The login and the registration then raise
    // the success event themselves.
    if (info.platform_id().empty() || info.uid().empty()) return false;
    // The session's ticket comes first. After a restart the session may have none, and the one
    // kept by pending_link is used.
    const std::string ticket =
        session_.platform_ticket().empty() ? pending_link::ticket() : session_.platform_ticket();
    // The link cannot be asked for without a ticket, so the sign-in is dropped and the player goes
    // on as a guest.
    if (ticket.empty()) {
        platform_mgr::instance().set_unlinked();
        platform_mgr::instance().reset_login();
        return false;
    }
    lib_network::data_list fields;
    fields.add_item("type", static_cast<int>(platform_mgr::instance().login_type()));
    fields.add_item("platform_id", info.platform_id());
    fields.add_item("uid", info.uid());
    fields.add_item("ticket", ticket);
    return http_connect_mgr::instance().send(packet_enum::PLATFORM_ADD_REQ, fields,
                                             {this, &util_platform::onPlatformAddAns});
}

void util_platform::onPlatformAddAns(const response& in_response) {
    using ns_popup::popup_enum;
    // The answer serves two flows: a login that is held up until the link is made, and a link
    // started from the options during the game.
    const bool is_login = ns_scene::scene_mgr::instance().is_current_scene_login();
    if (!in_response.is_ok()) {
        stay_guest();
        return;
    }
    // Ended as soon as the server confirms. A mark left behind would make the next login ask for
    // the same link again.
    pending_link::end();
    if (!is_login && in_response.text(2).empty()) {
        session_.disconnect("onPlatformAddAns. id");
        return;
    }
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("CONNECTED"));
    if (is_login) {
        session_.event_login_succ.raise();  // the login was waiting for this
    } else {
        ns_popup::popup_mgr::instance().hide(popup_enum::index::OPTION);
        ns_popup::popup_mgr::instance().hide(popup_enum::index::OPTION_MINI);
    }
}

// The sign-in has expired, or it has got another hero meanwhile. The options offer the link again.
void util_platform::stay_guest() {
    platform_mgr::instance().set_unlinked();
    session_.set_platform_ticket({});
    ns_notice::notice_mgr::instance().show_error_notice("LOGIN_PLATFORM_FAIL");
    // A failed link must not hold up the login. onAccountFound and onRegisterAns leave the success
    // event to this answer, so without this line the boot would stay where it is.
    if (ns_scene::scene_mgr::instance().is_current_scene_login()) session_.event_login_succ.raise();
}

bool util_platform::platform_update_name(login_type in_login_type, std::string_view in_platform_id,
                                         std::string_view in_name_new) {
    // Only a guest who already has an account can be renamed. For others the chain below stops at
    // its first term and nothing is sent.
    bool is_valid = in_login_type == login_type::NONE && !game_info_mgr::instance().is_new_user();
    lib_network::data_list fields;
    fields.add_item("type", static_cast<int>(login_type::NONE));
    return is_valid && fields.add_item("platform_id", in_platform_id) &&
           fields.add_item("new_name", in_name_new) &&
           http_connect_mgr::instance().send(packet_enum::PLATFORM_UPDATE_NAME_REQ, fields,
                                             {this, &util_platform::onPlatformUpdateNameAns});
}

void util_platform::onPlatformUpdateNameAns(const response& in_response) {
    if (in_response.is_ok())
        game_mgr::instance().relogin();
    else
        ns_notice::notice_mgr::instance().show_error_notice_using_str("onPlatformUpdateNameAns fail");
}

}  // namespace ns_network
