/*
 * Shows who the player is and handles the buttons of the panel. bind connects nodes and click
 * handlers by name, and refresh fills the whole view from game_info_mgr and platform_mgr when the
 * panel becomes active or a nickname or language event arrives. The class therefore keeps no copy
 * of the account. Handlers that open a popup test a condition first, and the account itself isn't
 * changed before the player confirms there.
 */
#include "game/device/options/account_brief.h"

#include "engine/device/device.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/dungeons/hub/dungeon_helpers.h"
#include "game/net/session/session.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_option::account_brief);

using ns_notice::notice_mgr;
using ns_platform::platform_enum;
using ns_platform::platform_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace ns_option {

void account_brief::bind(binder& b) {
    b.part("nickname", txt_nickname_);
    b.part("uid", txt_uid_);
    b.part("login_type", txt_login_type_);
    b.parts("player", player_);
    b.part("nobody", nobody_);
    b.part("connect", btn_connect_);
    b.part("logout", btn_logout_);
    b.action("onNicknameChangeClick", &account_brief::onNicknameChangeClick);
    b.action("onUidCopyClick", &account_brief::onUidCopyClick);
    b.action("onAccountConnectClick", &account_brief::onAccountConnectClick);
    b.action("onAccountLogoutClick", &account_brief::onAccountLogoutClick);
    b.action("onAccountResetClick", &account_brief::onAccountResetClick);
    b.action("onAccountDeleteClick", &account_brief::onAccountDeleteClick);
}

// On the title, the account may be made and another language loaded while it is open.
void account_brief::listen() {
    auto& hub = game_event_mgr::instance();
    on(hub.event_nickname_refresh, &account_brief::refresh);  // a new account gets its first name as well
    on(hub.event_lang_load_succ, &account_brief::refresh);
}

void account_brief::refresh() {
    auto& info = game_info_mgr::instance();
    auto& platform = platform_mgr::instance();
    set_text(txt_nickname_, label::plain(info.nickname_view()));
    set_text(txt_uid_, info.uid_seperate());
    // A guest has no platform to name, so a text of our own stands in its place.
    set_text(txt_login_type_, info.is_guest() ? lang_mgr::instance().get_text("CONNECT_GUEST")
                                              : platform.str_current_loing_type());
    // Without an account only nobody_ is shown out of the parts switched here. With one, exactly
    // one of the two buttons appears: connect for login type NONE, logout for any other.
    for (auto& each : player_) set_visible_obj(each, !info.is_new_user());
    set_visible_obj(nobody_, info.is_new_user());
    bool is_signed_in = platform.login_type() != platform_enum::login_type::NONE;
    set_visible_obj(txt_login_type_, !info.is_new_user());
    set_visible_obj(btn_connect_, !is_signed_in && !info.is_new_user());
    set_visible_obj(btn_logout_, is_signed_in && !info.is_new_user());
}

void account_brief::onUidCopyClick() {
    // The clipboard gets the plain uid(), not the uid_seperate() form that the label shows.
    device::copy(game_info_mgr::instance().uid());
    notice_mgr::instance().show_notice(lang_mgr::instance().get_text("COPY_NOTICE"));
}

void account_brief::onAccountConnectClick() {
    if (ns_dungeon::check_restart()) popup_mgr::instance().show(popup_enum::index::ACCOUNT_MANAGE);
}

namespace {
// The common gate for renaming, resetting and deleting. It asks the session for an access token
// and not the platform for its login type, so a guest who holds a token gets through as well.
void open_signed_in(popup_enum::index in_index) {
    if (ns_network::session::instance().has_access_token()) {
        popup_mgr::instance().show(in_index);
    } else {
        notice_mgr::instance().show_error_notice("ACCOUNT_NEED_LOGIN");
    }
}
}  // namespace

void account_brief::onNicknameChangeClick() { open_signed_in(popup_enum::index::NICKNAME_CHANGE); }

void account_brief::onAccountResetClick() { open_signed_in(popup_enum::index::ACCOUNT_RESET); }

void account_brief::onAccountDeleteClick() { open_signed_in(popup_enum::index::ACCOUNT_DELETE); }

void account_brief::onAccountLogoutClick() {
    auto& info = game_info_mgr::instance();
    auto& texts = lang_mgr::instance();
    // A new user has nothing to sign out of, so this ends before the restart check and the
    // question.
    if (info.is_new_user()) {
        notice_mgr::instance().show_error_notice("ACCOUNT_EMPTY_NOTI");
        return;
    }
    if (!ns_dungeon::check_restart()) return;
    std::string question = texts.get_text("LOGOUT_CONFIRM");
    // Guests get an extra warning below the question, set apart by an empty line.
    if (info.is_guest()) question += "\n\n" + str_alert(texts.get_text("LOGOUT_WARNING"));
    // The logout happens only in this callback. It captures nothing, so it doesn't rely on the
    // panel's members.
    popup_mgr::instance().show_common_confirm_popup(
        texts.get_text("LOGOUT"), question, *this, [] { platform_mgr::instance().logout(true); },
        texts.get_text("CONFIRM"));
}

}  // namespace ns_option
