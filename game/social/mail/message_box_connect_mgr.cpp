/*
 * Queues the mailbox's requests and turns their answers into changes of the mail lists, the badge
 * count, the texts and the journal. A list request empties its list, fills it from the answer's
 * rows and then asks for the texts that these mails lack. A take is written to the journal before
 * it is sent; its answer removes the mails and commits the journal, and if no answer arrives, a
 * later history request settles what is left. While a take is in flight, message_get() is refused
 * and the journal is not settled, since both would work from data older than the take.
 */
#include "game/social/mail/message_box_connect_mgr.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/time_mgr.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_journal.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/social/mail/message_box_text_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_message_box::message_box_connect_mgr)

namespace ns_message_box {

namespace packet_enum = ns_network::packet_enum;
using lib_network::http_connect_mgr;
using lib_network::response;
using ns_network::session;

namespace {

// An open row holds number, type, reward type, index, amount, state, expiry flag, remaining
// seconds and three text parameters, which makes 11. A history row is as long, but has the time at
// 1, which moves the type to 2 and the reward to 3 to 5.
constexpr int MAIL_ROW_SIZE = 11, TEXT_ROW_SIZE = 3;

bool send_unique(std::string_view in_packet, const lib_network::data_list& in_fields,
                 lib_network::callback_with_obj in_callback) {
    return http_connect_mgr::instance().send(in_packet, in_fields, std::move(in_callback),
                                             {.unique = true, .resend = true});
}

std::vector<response> rows_of(const response& in_response, int in_row_size) {
    int cursor = 1;
    return util_network::retrieve_packet(in_response, in_row_size, cursor);
}

// The fields that both kinds of row have. The type is followed by the reward's type, index and amount.
message_box_info parse_mail(const response& in_row, int in_type_position) {
    message_box_info mail;
    mail.no = in_row.number(0);
    // A type that the enum does not list keeps its number through the cast, so its texts can still
    // be requested by that number.
    mail.type = static_cast<message_box_enum::type>(in_row.number(in_type_position));
    const ns_reward::reward_data reward(
        static_cast<ns_reward::reward_enum::type>(in_row.number(in_type_position + 1)),
        in_row.number(in_type_position + 2), BBNumber(in_row.text(in_type_position + 3)));
    // An invalid reward or an amount below 1 leaves the default reward, and the mail then counts
    // as text-only.
    if (reward.is_valid() && reward.value() >= 1) mail.reward = reward;
    // Both layouts have the parameters at 8 to 10, so these positions do not depend on
    // in_type_position.
    mail.str_params = {in_row.text(8), in_row.text(9), in_row.text(10)};
    return mail;
}

message_box_info parse_open_mail(const response& in_row) {
    using state = message_box_enum::state;
    message_box_info mail = parse_mail(in_row, 1);
    // The fallback is a history state, so add_item() refuses an open mail whose state is missing.
    mail.state = static_cast<state>(in_row.number(5, static_cast<int>(state::PASSED)));
    mail.use_expire = in_row.text(6) == "1";
    mail.expire_remain_sec = in_row.number(7);
    // The remaining time becomes a fixed moment on the clock: 60 seconds received at 1000 expire
    // at 1060.
    mail.expire_time = clocks::real_time() + mail.expire_remain_sec;
    return mail;
}

message_box_info parse_record(const response& in_row) {
    message_box_info mail = parse_mail(in_row, 2);
    mail.str_time_record = in_row.text(1);
    // Whatever is not "1" counts as expired, and the journal then drops its entry for this mail
    // without a grant.
    mail.state = in_row.text(6) == "1" ? message_box_enum::state::RECEIVED : message_box_enum::state::PASSED;
    mail.time_passed = in_row.long_number(7);
    return mail;
}

}  // namespace

// ---- refreshing

bool message_box_connect_mgr::refresh_after_delay() {
    const auto& scenes = ns_scene::scene_mgr::instance();
    if (!scenes.is_current_scene_lobby() && !scenes.is_current_scene_game()) return false;
    // List or count is chosen when the delay starts, not when it ends. A mailbox that is opened
    // during the delay does not turn a scheduled count into a list.
    const bool is_open = ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::MAIL_BOX);
    return is_open ? message_get_after_delay() : count_get_after_delay();
}

bool message_box_connect_mgr::count_get_after_delay() {
    return ns_delay_timer::delay_timer_helper::instance().start_using_sec(
        "msg_count_get", GET_DELAY_SEC, true, *this, [this] { count_get(); });
}

bool message_box_connect_mgr::message_get_after_delay() {
    return ns_delay_timer::delay_timer_helper::instance().start_using_sec("msg_get", GET_DELAY_SEC, true,
                                                                          *this, [this] { message_get(); });
}

bool message_box_connect_mgr::is_sending_take() const {
    return http_connect_mgr::instance().is_exist(packet_enum::MESSAGE_BOX_TAKE_REQ);
}

bool message_box_connect_mgr::is_message_get_send() const {
    const auto& http = http_connect_mgr::instance();
    return http.is_exist(packet_enum::MESSAGE_BOX_GET_REQ) ||
           http.is_exist(packet_enum::MESSAGE_BOX_RECORD_GET_REQ);
}

bool message_box_connect_mgr::is_text_get_send() const {
    return http_connect_mgr::instance().is_exist(packet_enum::MESSAGE_BOX_TEXT_GET_REQ);
}

// ---- the count

bool message_box_connect_mgr::count_get() {
    return send_unique(packet_enum::MESSAGE_BOX_COUNT_GET_REQ, session::instance().make_fields(),
                       {this, &message_box_connect_mgr::onCountGetAns});
}

void message_box_connect_mgr::onCountGetAns(const response& in_response) {
    // A response that tests false leaves the old count standing, while one that reports a failure
    // clears the badge.
    if (!in_response) return;
    if (!in_response.is_ok()) return message_box_info_mgr::instance().set_alarm_count(0);
    int cursor = 1;
    count_retrieve(in_response, cursor);
}

// Reads the count at a position that the caller gives, so it can sit inside the answer to another
// request. Without a row it returns false and leaves the badge as it was.
bool message_box_connect_mgr::count_retrieve(const response& in_response, int& inout_index) {
    const auto rows = util_network::retrieve_packet(in_response, 1, inout_index);
    if (rows.empty()) return false;
    message_box_info_mgr::instance().set_alarm_count(rows[0].number(0));
    return true;
}

// ---- the two lists. Their resets raise the refresh events, which are delivered in the next frame.

bool message_box_connect_mgr::message_get() {
    // A list fetched around a take could still show mails that are just being taken.
    if (is_sending_take()) return false;
    message_box_info_mgr::instance().reset();
    return send_unique(packet_enum::MESSAGE_BOX_GET_REQ, session::instance().make_fields(),
                       {this, &message_box_connect_mgr::onMessageGetAns});
}

void message_box_connect_mgr::onMessageGetAns(const response& in_response) {
    // Checked again at the answer, because this list may be older than a take that is in flight by
    // now.
    if (is_sending_take()) return;
    auto& mails = message_box_info_mgr::instance();
    // Clearing and filling happen in one frame, so listeners to the delayed event find the new
    // rows already in place. After a failure they find an empty list.
    mails.reset();
    if (!in_response.is_ok()) return;
    // Rows that add_item() refuses, such as one with a repeated number, are skipped without a
    // message.
    for (const response& row : rows_of(in_response, MAIL_ROW_SIZE)) mails.add_item(parse_open_mail(row));
    get_missing_texts(mails);
}

bool message_box_connect_mgr::message_record_get() {
    message_box_record_info_mgr::instance().reset();
    auto fields = session::instance().make_fields();
    fields.add_item("utc", ns_time::time_mgr::utc_offset());
    return send_unique(packet_enum::MESSAGE_BOX_RECORD_GET_REQ, fields,
                       {this, &message_box_connect_mgr::onMessageRecordGetAns});
}

void message_box_connect_mgr::onMessageRecordGetAns(const response& in_response) {
    auto& history = message_box_record_info_mgr::instance();
    history.reset();
    // A failed answer must not go on to settle(): the empty history would look as if no mail had
    // been taken, and every unconfirmed entry would be dropped.
    if (!in_response.is_ok()) return;
    for (const response& row : rows_of(in_response, MAIL_ROW_SIZE)) history.add_item(parse_record(row));
    history.sort();
    get_missing_texts(history);
    // A take that is queued behind this request is not in the history yet.
    if (!is_sending_take()) message_box_journal::instance().settle(history);
}

// ---- texts

void message_box_connect_mgr::get_missing_texts(const message_box_info_mgr_abstract& in_mails) {
    std::vector<int> types;
    for (const message_box_info& mail : in_mails.items()) {
        const int type = static_cast<int>(mail.type);
        // Each type is requested once, however many mails have it: types 5, 5 and 7 are sent as
        // "5,7".
        if (message_box_text_info_mgr::instance().check_get_from_server(mail.type) &&
            std::ranges::count(types, type) == 0)
            types.push_back(type);
    }
    // An empty list needs no check here, because message_text_get() sends nothing for it.
    message_text_get(types);
}

bool message_box_connect_mgr::message_text_get(const std::vector<int>& in_types) {
    const int language = static_cast<int>(game_info_mgr::instance().lang_type());
    const std::string list = util_network::convert_list_to_str(in_types, ",");
    if (language < 0 || list.empty()) return false;
    lib_network::data_list fields;
    fields.add_item("lang_type", language);
    fields.add_item("msg_list", list);
    // Not unique, because the two lists lack different texts.
    return http_connect_mgr::instance().send(packet_enum::MESSAGE_BOX_TEXT_GET_REQ, fields,
                                             {this, &message_box_connect_mgr::onMessageTextGetAns},
                                             {.resend = true});
}

void message_box_connect_mgr::onMessageTextGetAns(const response& in_response) {
    if (!in_response.is_ok()) return;
    for (const response& row : rows_of(in_response, TEXT_ROW_SIZE)) {
        message_box_text_info_mgr::instance().add_item(static_cast<message_box_enum::type>(row.number(0)),
                                                       {row.text(1), row.text(2)});
    }
    // Raised once after all rows, so the listeners do not refresh for each text.
    message_box_mgr::instance().event_text_refresh.raise();
}

// ---- taking

bool message_box_connect_mgr::take(const std::vector<int>& in_numbers) {
    // These pointers lead into the open list's vector, so no mail may be added or removed until
    // begin() has copied what it needs.
    std::vector<const message_box_info*> mails;
    std::vector<int> numbers;
    for (const int no : in_numbers) {
        const auto* mail = message_box_info_mgr::instance().get_item_using_no(no);
        // A number that is no longer listed is left out, and the rest of the request still goes
        // ahead.
        if (!mail) continue;
        mails.push_back(mail);
        numbers.push_back(no);
    }
    // Tested before the journal is touched, so a refused take leaves no entry behind.
    if (mails.empty() || is_sending_take()) return false;

    // Must come before the sending. If the game ends before the answer is handled, these entries
    // are the only record on the device of what was asked for. If the sending is refused, they
    // stay unconfirmed until the history settles them.
    message_box_journal::instance().begin(mails);
    auto fields = session::instance().make_fields();
    fields.add_item("msg_list", util_network::convert_list_to_str(numbers, ","));
    // The numbers are copied into the handler, because the caller's vector may be gone when the
    // answer arrives.
    const auto on_response = [this, numbers](const response& in_response) {
        onTakeAns(in_response, numbers);
    };
    if (!send_unique(packet_enum::MESSAGE_BOX_TAKE_REQ, fields, {this, on_response})) return false;
    session::instance().show_loading({.show_block = false});
    return true;
}

void message_box_connect_mgr::onTakeAns(const response& in_response, const std::vector<int>& in_numbers) {
    session::instance().hide_loading_unless_blocking();
    // The journal keeps its unconfirmed entries here, since a failed answer does not prove that
    // the server took nothing. The next history that is fetched decides.
    if (!in_response.is_ok()) {
        session::instance().disconnect(format_text("msg_box_take result {0} / {1}", in_response.number(1),
                                                   util_network::convert_list_to_str(in_numbers, ",")));
        return;
    }
    // The server has added the mails' DIA already; the grant only lists it.
    constexpr int DIA_POSITION = 2;
    if (const int64_t dia = in_response.long_number(DIA_POSITION); dia >= 1)
        ns_user::user_info_mgr::instance().dia_set(dia);

    // The server leaves out what expired while the mailbox was open. One that lists nothing took them all.
    std::vector<int> taken;
    // Starts at the position of the DIA total, which has been read already; the list of taken
    // numbers follows it.
    int cursor = DIA_POSITION;
    for (const response& row : util_network::retrieve_packet(in_response, 1, cursor))
        taken.push_back(row.number(0));
    // With DIA at 2, an answer of up to 3 fields has no list, and all requested mails count as
    // taken. A longer answer with an empty list leaves nothing taken, which leads to the notice
    // below.
    if (in_response.size() <= DIA_POSITION + 1) taken = in_numbers;
    // Removes the expired mails too, as they cannot be taken any more. Their journal entries stay
    // unconfirmed until settle() drops them.
    for (const int no : in_numbers) message_box_info_mgr::instance().remove_item(no);
    // remove_item() raises only the count's event, so the list's refresh is raised here, once for
    // all mails.
    message_box_mgr::instance().event_refresh.raise();
    message_box_journal::instance().commit(taken);
    if (taken.empty()) ns_notice::notice_mgr::instance().show_error_notice("MESSAGE_BOX_EXPIRED");
}

// ---- other changes

bool message_box_connect_mgr::set_read(int in_no) {
    if (in_no < 0) return false;
    auto fields = session::instance().make_fields();
    fields.add_item("no", in_no);
    // The empty callback ignores the answer, and the mail's state on the device is not changed
    // here; mark_read() does that.
    return http_connect_mgr::instance().send(packet_enum::MESSAGE_BOX_READ_REQ, fields, {}, {.resend = true});
}

bool message_box_connect_mgr::message_add(message_box_enum::type in_type, int in_sub_type,
                                          std::string_view in_offer, std::function<void(bool)> in_done) {
    if (in_type == message_box_enum::type::NONE || in_sub_type < 0) return false;
    auto fields = session::instance().make_fields();
    fields.add_item("type", static_cast<int>(in_type));
    fields.add_item("sub_type", in_sub_type);
    fields.add_item("offer", in_offer);
    // Copies what it uses, as it runs after this method has returned. in_offer is not among that:
    // it is a view, and its text may be gone by then.
    const auto on_response = [=](const response& in_response) {
        session::instance().hide_loading_unless_blocking();
        // Called for success and failure alike, but only from an answer. A request that is refused
        // or not queued is reported by the return value alone.
        if (in_done) in_done(in_response.is_ok());
        if (!in_response.is_ok()) {
            ns_log::log_connect_mgr::instance().debug_log(
                format_text("msg_box_add result {0} / {1}/{2}", in_response.number(1), in_type, in_sub_type));
            return;
        }
        message_box_info_mgr::instance().set_alarm_count(1);
        // The event carries the type from the answer, not the requested one; -1 raises no event.
        if (const int type = in_response.number(2); type != -1)
            message_box_mgr::instance().event_add_succ.raise(static_cast<message_box_enum::type>(type));
    };
    if (!send_unique(packet_enum::MESSAGE_BOX_ADD_REQ, fields, {this, on_response})) return false;
    session::instance().show_loading({.show_msg = false});
    return true;
}

bool message_box_connect_mgr::message_remove(const ns_reward::reward_data& in_reward) {
    if (in_reward.type() == ns_reward::reward_enum::type::NONE || in_reward.index() < 0) return false;
    auto fields = session::instance().make_fields();
    fields.add_item("type", static_cast<int>(in_reward.type()));
    fields.add_item("idx", in_reward.index());
    const auto on_response = [this](const response& in_response) {
        // Only the count is fetched again, even with the mailbox open; the open list keeps its
        // rows until its next refresh.
        if (in_response.is_ok()) count_get_after_delay();
    };
    return http_connect_mgr::instance().send(packet_enum::MESSAGE_BOX_REMOVE_REQ, fields, {this, on_response},
                                             {.resend = true});
}

std::string message_box_connect_mgr::make_str_reward(const ns_reward::reward_data_list& in_rewards) {
    if (!in_rewards.is_valid()) return {};
    std::vector<std::string> rewards;
    for (const ns_reward::reward_data& each : in_rewards.items()) {
        std::string amount = each.str_value();
        // A comma separates the rewards, so an amount such as "1,5" must become "1.5" to stay in
        // one piece.
        std::ranges::replace(amount, ',', '.');
        rewards.push_back(format_text("{0}|{1}|{2}", each.type(), each.index(), amount));
    }
    return joined(rewards, ",");
}

}  // namespace ns_message_box
