/*
 * Checks, sets and changes nicknames, and switches to the account that a platform sign-in has
 * found. A change costs goods from the second time on, so it has to survive a kill of the game.
 * nickname_change saves the requested name before sending, the answer pays and clears it, and
 * settle_nickname_change does the same at the next login if no answer came. Each answer is checked
 * before anything is stored from it, and a malformed one disconnects the session.
 */
#include "game/net/account/util_user_account.h"

#include "game/app/game_enum.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/containers/args.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using lib_network::http_connect_mgr;
using lib_network::response;
using ns_notice::notice_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace ns_network {

namespace {
// Says that the name is taken, and re-enables the popup's button.
void refuse_nickname() {
    game_event_mgr::instance().event_click_reset.raise();
    notice_mgr::instance().show_error_notice("EMAIL_EXIST");
}
}  // namespace

bool util_user_account::nickname_exist(std::string_view in_nickname) {
    lib_network::data_list fields;
    // If the name cannot be added to the fields, the chain stops and nothing is sent.
    return fields.add_item("nickname", in_nickname) &&
           http_connect_mgr::instance().send(packet_enum::NICKNAME_EXIST_REQ, fields,
                                             {this, &util_user_account::onNicknameExistAns},
                                             {.unique = true, .resend = true});
}

void util_user_account::onNicknameExistAns(const response& in_response) {
    if (in_response.size() < 2)
        session_.disconnect("onNicknameExistAns obj_list");
    else
        session_.event_nickname_exist.raise(in_response.is_ok());
}

bool util_user_account::nickname_set(std::string_view in_nickname) {
    lib_network::data_list fields = session_.make_uid_fields();
    return fields.add_item("nickname", in_nickname) &&
           http_connect_mgr::instance().send(packet_enum::NICKNAME_SET_REQ, fields,
                                             {this, &util_user_account::onNicknameSetAns}, {.unique = true});
}

void util_user_account::onNicknameSetAns(const response& in_response) {
    if (in_response.size() < 3) {
        session_.disconnect("nickname_set_ans");
    } else if (!in_response.is_ok()) {
        refuse_nickname();
    } else if (in_response.text(2).empty()) {
        session_.disconnect("nickname_set_ans. nickname");
    } else {
        // Stores the name from the answer, not the one that was asked for, so the client shows
        // what the server has recorded.
        game_info_mgr::instance().set_nickname(in_response.text(2));
        session_.event_nickname_set_succ.raise();
    }
}

bool util_user_account::nickname_change(std::string_view in_nickname) {
    auto fields = session_.make_uid_fields();
    if (!fields.add_item("nickname", in_nickname)) return false;
    fields.add_item("db_idx", session_.str_db_index());
    auto& record = ns_record::record_info_mgr::instance();
    // A request for the current name is not marked. If it never reached the server, the next login
    // would still find the two names equal, and settle_nickname_change would charge for it.
    if (in_nickname != game_info_mgr::instance().nickname()) record.set_nickname_requested(in_nickname);
    ns_save_data::save_data_mgr::instance().save_now();  // before the server can book it
    if (http_connect_mgr::instance().send(packet_enum::NICKNAME_CHANGE_REQ, fields,
                                          {this, &util_user_account::onNicknameChangeAns}, {.unique = true}))
        return true;
    // Nothing was sent, so there is nothing left to settle.
    record.set_nickname_requested({});
    return false;
}

// The payment and the mark that it is due are written together.
bool util_user_account::pay_nickname_change() {
    auto& record = ns_record::record_info_mgr::instance();
    // Stays true for the first change, which is free and so counts as paid.
    bool is_paid = true;
    ns_save_data::save_data_mgr::instance().write_together([&] {
        record.set_nickname_requested({});
        // Has to be read before the flag is set below, or the first change would cost as well. The
        // first call finds false and takes nothing; the second finds true and takes the goods.
        if (record.did_nickname_change())
            is_paid = ns_user::user_info_mgr::instance().sub_goods(game_enum::NICKNAME_CHANGE_COST_TYPE,
                                                                   int64_t{game_enum::NICKNAME_CHANGE_COST},
                                                                   "nickname_change");
        record.set_did_nickname_change(true);
    });
    return is_paid;
}

void util_user_account::settle_nickname_change() {
    auto& record = ns_record::record_info_mgr::instance();
    // Needs the nickname from the login answer to be stored already. Say "Fox" asked for "Wolf"
    // and the game was killed: if the login brings "Wolf", the server has booked the change and it
    // is paid for now; if it brings "Fox", the request is forgotten at no cost. A shortage does
    // not stop the login, as the result of the payment is ignored.
    if (record.nickname_requested().empty()) return;
    if (record.nickname_requested() == game_info_mgr::instance().nickname())
        pay_nickname_change();
    else
        record.set_nickname_requested({});
}

void util_user_account::onNicknameChangeAns(const response& in_response) {
    // Comes before the checks, so that the loading display goes away on every path.
    session_.hide_loading();
    if (!in_response.is_ok()) {
        // The server booked nothing, so the mark must not lead to a payment at the next login.
        ns_record::record_info_mgr::instance().set_nickname_requested({});
        return refuse_nickname();
    }
    const auto& nickname = in_response.text(2);
    // The requested name stays marked here, because it is unclear whether the change was booked.
    // The next login settles it.
    if (nickname.empty()) {
        session_.disconnect("nickname_change_ans. nickname");
        return;
    }
    // Paid before the new name is shown or stored in the game info.
    if (!pay_nickname_change()) {
        session_.disconnect("nickname_change_ans. shortage");
        return;
    }
    auto& info = game_info_mgr::instance();
    // Compared before set_nickname, after which the two would be equal in any case. An unchanged
    // name needs the refresh event to update what is on screen.
    bool is_same = info.nickname() == nickname;
    info.set_nickname(nickname);  // raises the change event
    if (is_same) game_event_mgr::instance().event_nickname_refresh.raise();
    ns_save_data::save_data_mgr::instance().save_auto();
    notice_mgr::instance().show_notice(lang_mgr::instance().get_text("NICKNAME_CHANGE_SUCC"));
    popup_mgr::instance().hide(popup_enum::index::NICKNAME_CHANGE);
    popup_mgr::instance().hide(popup_enum::index::OPTION);
    popup_mgr::instance().hide(popup_enum::index::OPTION_MINI);
}

bool util_user_account::nickname_get(std::string_view in_uid) {
    lib_network::data_list fields;
    if (!fields.add_item("uid", in_uid)) return false;
    fields.add_item("ticket", session_.platform_ticket());
    return http_connect_mgr::instance().send(packet_enum::NICKNAME_GET_REQ, fields,
                                             {this, &util_user_account::onNicknameGetAns}, {.unique = true});
}

// Elements 1 to 3 are the nickname, uid and stage of the account that the sign-in found; not every server
// sends the stage. The game switches to that account, asking first if another one is in use.
void util_user_account::onNicknameGetAns(const response& in_response) {
    // The name and uid are required; the stage may be missing, so it is not part of this check.
    if (in_response.size() < 3) {
        session_.disconnect("nickname_get_ans");
        return;
    }
    const auto& nickname = in_response.text(1);
    const auto& uid = in_response.text(2);
    if (uid.empty()) {
        session_.disconnect("nickname_get_ans. uid");
        return;
    }
    const auto& info = game_info_mgr::instance();
    const auto& nickname_client = info.nickname();
    // A hero whose account was lost has no name until the new account is named.
    const bool is_another_hero =
        nickname_client.empty() ? info.login_count() >= 0 : nickname_client != nickname;
    // With "Fox" on the device and "Fox" in the answer, the switch needs no question; with "Wolf"
    // it does. If the device has no name, the login count decides: 0 or more means that a hero has
    // been played here and could be lost, a negative one that there is none.
    if (!is_another_hero) {
        session_.set_new_user(uid);
        return;
    }
    // Nothing is switched here. The popup gets both names, the new uid and the stage, and the
    // decision is left to the player.
    if (popup_mgr::instance().show(popup_enum::index::UID_CHANGE_CONFIRM,
                                   {nickname_client, nickname, uid, in_response.number(3)}))
        popup_mgr::instance().hide_all({popup_enum::index::ACCOUNT_MANAGE, popup_enum::index::OPTION_MINI});
}

}  // namespace ns_network
