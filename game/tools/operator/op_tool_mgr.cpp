/*
 * Loads a player's account into the game's own save stores, and locks it on the server while it is
 * edited. Requests go through send_packet, and their answers come back to callbacks. load_account
 * replaces the stores and the current identity, so later lock requests concern the loaded player.
 * The order is load, lock, edit, unlock: is_work_ing_ holds the state of the lock and lock_time_
 * its start, and the two check methods use that state to refuse edits without a lock and loads
 * during one.
 */
#include "game/tools/operator/op_tool_mgr.h"

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/http/packet_enum_op_tool.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/tools/operator/op_tool_settings.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_op_tool::op_tool_mgr)

namespace ns_op_tool {

namespace packets = ns_network::packet_enum_op_tool;
using lib_network::callback_with_obj;
using lib_network::data_list;
using lib_network::response;

// ---- requests

namespace {
// An empty setting leaves the stored address as it is.
void set_addresses() {
    const auto& settings = op_tool_settings::current();
    auto& addresses = lib_network::ip_info_mgr::instance();
    const std::string path(conf::SERVER_PATH_OP);
    if (!settings.live.empty()) addresses.set_op_tool_ip(settings.live + path);
    if (!settings.dev.empty()) addresses.set_op_tool_dev_ip(settings.dev + path);
}
}  // namespace

// One of the three is enough: a request under way, a save still queued, or a running copy of the
// server store.
bool op_tool_mgr::is_busy() {
    return !lib_network::http_connect_mgr::instance().is_idle() ||
           ns_save_data::save_data_connect_mgr::instance().save_queue_count() > 0 ||
           ns_save_data::save_data_mgr::instance().server().is_copying();
}

bool op_tool_mgr::send_packet(std::string_view in_packet, const data_list& in_fields,
                              callback_with_obj in_callback, endpoint in_to) {
    if (in_packet.empty()) {
        log_error("ns_op_tool.op_tool_mgr", "send_packet error. packet name empty");
        return false;
    }
    set_addresses();  // every response of the gate empties the address store
    const auto& addresses = lib_network::ip_info_mgr::instance();
    // Read after set_addresses, which may just have filled the address in. A base "X" and a packet
    // "a" make "X/a.php".
    const std::string& base = in_to == endpoint::LIVE ? addresses.op_tool_ip() : addresses.op_tool_dev_ip();
    return lib_network::http_connect_mgr::instance().send_with_url(
        in_packet, format_text("{0}/{1}.php", base, in_packet), in_fields, std::move(in_callback),
        {.unique = true});
}

data_list op_tool_mgr::make_uid_field(std::string_view in_uid) {
    data_list fields;
    fields.add_item("uid", in_uid);
    return fields;
}

bool op_tool_mgr::send_enable() {
    // An answer that is not ok quits the game; the returned value says nothing about that answer.
    return send_packet(packets::ENABLE_REQ, {}, {this, [](const response& in_response) {
                                                     if (!in_response.is_ok()) game_mgr::instance().quit();
                                                 }});
}

bool op_tool_mgr::send_save_data_get(std::string_view in_uid, int in_db_index,
                                     callback_with_obj in_callback) {
    // Index 0 is valid; only negative ones are refused.
    if (in_uid.empty() || in_db_index < 0) return false;
    // Its answer is not awaited: the load request follows at once, and the callback of send_enable
    // quits the game later if need be.
    send_enable();
    data_list fields = make_uid_field(in_uid);
    fields.add_item("db_idx", in_db_index);
    return send_packet(packets::OP_TOOL_LOAD_REQ, fields, std::move(in_callback));
}

bool op_tool_mgr::send_user_save_data_state_set(endpoint in_to) {
    // An empty uid means that there is no account to act on. The callback is empty, so the answer
    // has no effect here.
    return !game_info_mgr::instance().uid().empty() &&
           send_packet(packets::USER_SAVE_DATA_STATE_SET_REQ, ns_network::session::instance().make_fields(),
                       {}, in_to);
}

// ---- the loaded account

bool op_tool_mgr::load_account(const response& in_response, int in_first_record, const identity& in_as) {
    // A failed answer leaves the stores, the identity and the lock untouched, whereas records that
    // cannot be loaded, below, clear the stores and the lock mark.
    if (!in_response.is_ok()) {
        show_error("user_info get fail!");
        return false;
    }
    auto& player = game_info_mgr::instance();
    auto& saves = ns_save_data::save_data_mgr::instance();
    // Compared now, because set_uid below overwrites the old uid. The result decides whether the
    // lock mark survives.
    const bool is_same_account = player.uid() == in_as.uid;

    saves.reset_all();  // a record that this account lacks must not be left over from the previous one
    // load_str_data gets one less than in_first_record: 7 is passed as 6.
    const auto records = ns_save_data::save_data_connect_mgr::load_str_data(in_response, in_first_record - 1);
    if (!saves.load_using_server_str(ns_team::team_enum::team_type::MY_TEAM, records)) {
        // Some records may already have been taken in, so the stores are emptied again rather than
        // left with part of an account.
        reset_user_info();
        show_error("user_info retrieve fail!");
        return false;
    }
    // The answer is read by position, so these numbers must follow the server's order of fields.
    // Only the value 1 in field 4 means a ban.
    account_ = {.str_version_save = in_response.text(3),
                .is_ban = in_response.number(4) == 1,
                .state = static_cast<account_state>(in_response.number(5)),
                .str_join_date = in_response.text(6)};
    // The identity changes only after the records have been accepted. From here on, the lock
    // requests use this uid.
    player.set_uid(in_as.uid);
    player.set_nickname(in_as.nickname);
    // Emptied so that the previous account's id is not kept beside the new uid.
    player.set_platform_id("");
    ns_network::session::instance().set_db_index(in_as.db_index);
    // Loading the same account again keeps its lock without extending it, since lock_time_ is set
    // only on a change from unlocked to locked. A different account starts unlocked.
    set_is_work_ing(is_work_ing_ && is_same_account);
    return true;
}

void op_tool_mgr::reset_user_info() {
    account_ = {};
    ns_save_data::save_data_mgr::instance().reset_all();
    // Changes only the local mark; no unlock request is sent from here.
    set_is_work_ing(false);
}

// ---- the lock

void op_tool_mgr::set_is_work_ing(bool in_is) {
    // Setting true twice keeps the first start time, so the hour is not counted anew. The event is
    // raised even when nothing has changed.
    if (in_is && !is_work_ing_) lock_time_ = clocks::utc_seconds();
    is_work_ing_ = in_is;
    event_work_state_refresh.raise();
}

bool op_tool_mgr::check_work_enable() {
    // The server's lock lasts one hour. An upload that it refuses would end in the game's disconnect popup.
    constexpr int64_t LOCK_USABLE_SEC = 3600 - 30;
    // With editing switched off in the settings, the refusal comes without a message.
    if (!op_tool_settings::current().is_op_tool_work_enable) return false;
    // The limit is 3570 seconds: an age of 3570 still passes, 3571 does not. lock_time_ is taken
    // when the answer arrives, a little after the server has set its lock, and the 30 seconds
    // allow for that.
    if (is_work_ing_ && clocks::utc_seconds() - lock_time_ > LOCK_USABLE_SEC) {
        set_is_work_ing(false);
        show_error(
            "The lock has expired, and the player may have played since.\n[Start work] loads the account "
            "again.");
        return false;
    }
    if (!is_work_enable()) show_error("Lock the account with [Start work] first.");
    return is_work_enable();
}

// The counterpart of check_work_enable. Loading empties the stores, so edits that have not been
// saved would be lost.
bool op_tool_mgr::check_load_enable() {
    if (is_work_enable())
        show_error("You are working on an account.\nPress [End work] before loading another one!");
    return !is_work_enable();
}

// Only sends the request; editing has to wait for the answer, which sets the lock mark.
bool op_tool_mgr::send_user_maintenance_start() {
    const std::string& uid = game_info_mgr::instance().uid();
    return !uid.empty() && send_packet(packets::USER_MAINTENANCE_START_REQ, make_uid_field(uid),
                                       {this, &op_tool_mgr::onUserMaintenanceStartAns});
}

void op_tool_mgr::onUserMaintenanceStartAns(const response& in_response) {
    // A refusal clears the mark as well. event_work_state_refresh is raised in both cases,
    // event_lock_change only on success.
    set_is_work_ing(in_response.is_ok());
    if (!in_response.is_ok()) return show_error("The account could not be locked!");
    event_lock_change.raise();
    show_notice(
        "The account can now be edited.\n(The player cannot log in meanwhile.)\n\n"
        "If you do not [Save], be sure to press [End work]!\n"
        "(Otherwise the player stays locked out for one hour!)");
}

bool op_tool_mgr::send_user_maintenance_end(bool in_need_notice) {
    const std::string& uid = game_info_mgr::instance().uid();
    if (uid.empty()) return false;
    // Kept in a member for the answer, which arrives later. A second call before then replaces it.
    need_notice_after_maintenance_end_ = in_need_notice;
    return send_packet(packets::USER_MAINTENANCE_END_REQ, make_uid_field(uid),
                       {this, &op_tool_mgr::onUserMaintenanceEndAns});
}

void op_tool_mgr::onUserMaintenanceEndAns(const response& in_response) {
    // After a failed unlock the mark stays, so the account still counts as locked here.
    if (in_response.is_ok()) {
        set_is_work_ing(false);
        event_lock_change.raise();
    }
    // Without the notice a failure is silent too; the mark then still tells that the lock is held.
    if (!need_notice_after_maintenance_end_) return;
    if (in_response.is_ok())
        show_notice("The account has been unlocked!");
    else
        show_error("The account could not be unlocked!");
}

// ---- messages

void op_tool_mgr::show_error(std::string_view in_text) {
    ns_popup::popup_mgr::instance().show_common_popup("ERROR", in_text);
}

void op_tool_mgr::show_notice(std::string_view in_text) {
    ns_popup::popup_mgr::instance().show_common_popup("NOTICE", in_text);
}

}  // namespace ns_op_tool
