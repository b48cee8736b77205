/*
 * Turns chat actions into server requests and feeds the answers back into the chat. A player's
 * text is cleaned and checked, then queued with a handler that reports success or failure. A poll
 * first passes is_send_get_enable, and its answer is parsed row by row, compared with the stored
 * messages and announced through chat_mgr's events. The time of the last poll and the flag for an
 * older page are shared by the polls, so one poll can hold back another.
 */
#include "game/social/chat/chat_connect_mgr.h"

#include <optional>

#include "engine/base/clocks.h"
#include "engine/base/texts.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/core/conf.h"
#include "game/device/lang/lang_forbidden_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/social/chat/chat_block_info_mgr.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/social/chat/chat_spam_prevention_time_mgr.h"
#include "game/social/chat/util_ban.h"
#include "game/social/chat/util_msg_system.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_chat::chat_connect_mgr)

namespace ns_chat {

namespace packet_enum = ns_network::packet_enum;
using lib_network::http_connect_mgr;
using lib_network::response;

namespace {

// A timer may fire this much early and still get its poll.
constexpr float POLL_TOLERANCE_SEC = 0.5f;

bool is_sleep_mode() { return ns_battle::battle_mgr::instance().is_sleep_ing(); }

std::string without(std::string in_text, std::string_view in_characters) {
    std::erase_if(in_text, [=](char c) { return in_characters.find(c) != std::string_view::npos; });
    return in_text;
}

// These separate the elements of a response and the fields of a row.
std::string without_separators(std::string_view in_text) { return without(std::string(in_text), "|,"); }

// Other players' words go into labels that render markup.
std::string without_markup(std::string in_text) { return without(std::move(in_text), "<>"); }

lib_network::data_list channel_fields(chat_enum::type in_type, chat_enum::channel in_channel) {
    lib_network::data_list fields;
    fields.add_item("redis_type", conf::REDIS_TYPE);
    fields.add_item("type", static_cast<int>(in_type));
    fields.add_item("channel", static_cast<int>(in_channel));
    return fields;
}

// "uid,time,id,name,msg,msg_type,lv,profile,unused"
std::optional<chat_info> parse_message(std::string_view in_row, chat_enum::type in_type) {
    constexpr int FIELD_COUNT = 9;
    const response fields(split(in_row, ","));
    // A comma inside a name or text would change the count and lose the whole row, which is why
    // both are stripped of separators before they are sent.
    if (fields.size() != FIELD_COUNT) return {};
    chat_info message{
        .type = in_type,
        .msg_type = static_cast<chat_enum::msg_type>(fields.number(5)),
        .uid = fields.text(0),
        .name = game_info_mgr::instance().nickname_view_using(fields.text(0), without_markup(fields.text(3))),
        .msg = fields.text(4),
        .lv = fields.number(6),
        .profile_image_index = fields.number(7),
        .time = fields.number(1),
        .id = fields.number(2)};
    // Only players' words lose their angle brackets; the other kinds keep theirs. A text made of
    // nothing else becomes empty here and fails is_valid below, so its row is dropped.
    if (message.is_from_player()) message.msg = without_markup(message.msg);
    // The received text is only the input for the announcement and is replaced by it. is_valid
    // then judges the finished text, so an empty result drops the row.
    if (message.msg_type == chat_enum::msg_type::SYSTEM)
        message.msg = util_msg_system::make_system_msg(message.name, message.msg);
    return message.is_valid() ? std::optional(message) : std::nullopt;
}

}  // namespace

// ---- sending

bool chat_connect_mgr::add_msg_normal(std::string_view in_msg) {
    // Cleaning comes before the checks, so a text of nothing but commas and bars counts as empty
    // and is refused without a popup or notice.
    const std::string msg = without_separators(in_msg);
    // The order matters: check_send counts a message as it accepts it, so it stands last. A text
    // stopped by sleep mode or a ban uses up none of the throttle's three messages.
    if (is_sleep_mode() || msg.empty() || chat_block_info_mgr::instance().check_block_me() ||
        !chat_spam_prevention_time_mgr::instance().check_send(msg))
        return false;
    return add_msg_internal(chat_enum::type::NORMAL, chat_enum::msg_type::NORMAL, msg,
                            game_info_mgr::instance().chat_channel());
}

bool chat_connect_mgr::add_msg_internal(chat_enum::type in_type, chat_enum::msg_type in_kind,
                                        const std::string& in_msg, chat_enum::channel in_channel) {
    if (in_msg.empty() || in_channel == chat_enum::channel::NONE) return false;
    const auto& info = game_info_mgr::instance();
    auto fields = channel_fields(in_type, in_channel);
    fields.add_item("uid", info.uid());
    fields.add_item("name", without_separators(info.nickname()));
    // Only the copy in the request is masked. The handler below keeps the text as it was passed
    // in, so that is what a failed send hands back.
    fields.add_item("msg", ns_lang_forbidden::lang_forbidden_mgr::instance().check_str(in_msg));
    fields.add_item("msg_type", static_cast<int>(in_kind));
    fields.add_item("lv", -1);
    fields.add_item("profile",
                    ns_profile::profile_info_mgr::get_equip_index(ns_team::team_enum::team_type::MY_TEAM));
    // The text is captured by copy because the response may arrive after this call has returned,
    // when the caller's string, a local in add_msg_normal, is gone.
    const auto on_response = [in_msg](const response& in_response) {
        if (in_response.is_ok()) {
            chat_mgr::instance().event_add.raise();
        } else {
            // The listeners get the text first, since the result of raise decides which notice
            // follows.
            const bool is_kept = chat_mgr::instance().event_add_fail.raise(in_msg);
            ns_notice::notice_mgr::instance().show_error_notice(is_kept ? "CHAT_SEND_FAIL" : "");
        }
    };
    return http_connect_mgr::instance().send_redis(packet_enum::CHAT_ADD_REDIS_REQ, fields,
                                                   {this, on_response});
}

// ---- polling

bool chat_connect_mgr::is_send_get_enable(const chat_poll& in_poll) const {
    using enum chat_enum::add_type;
    const auto& info = game_info_mgr::instance();
    // This and the next two refusals come before the pace is looked at, so they stop even an
    // AT_ONCE poll.
    if (info.is_chat_hidden() || !info.is_process_enable() || is_sleep_mode()) return false;
    // Only one older page may be under way. The flag falls when the handler in get_msg runs or
    // when reset_get_msg_first_sending is called.
    if (in_poll.add_type == FIRST && is_get_msg_first_sending_) return false;
    if (in_poll.add_type == BRIEF &&
        ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::CHAT_POPUP))
        return false;
    if (in_poll.when == chat_poll::pace::AT_ONCE) return true;

    // Automatic polls other than BRIEF use the fast interval whatever their pace says; AUTO_NORMAL
    // slows down only the strip.
    const bool is_fast = in_poll.add_type != BRIEF || in_poll.when == chat_poll::pace::AUTO_FAST;
    const float interval = is_fast ? chat_enum::REFRESH_TIME_FAST : chat_enum::REFRESH_TIME_NORMAL;
    // With the tolerance, a fast poll needs 3 - 0.5 = 2.5 seconds since the last poll and a normal
    // one 10 - 0.5 = 9.5. A ten-second timer that fires after 9.8 seconds therefore still polls.
    return clocks::real_time() - get_msg_send_time_ >= interval - POLL_TOLERANCE_SEC;
}

bool chat_connect_mgr::get_msg(const chat_poll& in_poll) {
    const auto channel = chat_mgr::get_channel(in_poll.type);
    if (channel == chat_enum::channel::NONE || !is_send_get_enable(in_poll)) return false;
    // Set before the request is queued and whatever comes of it, so a poll that send_redis turns
    // down also delays the next automatic one. AT_ONCE polls set it too.
    get_msg_send_time_ = clocks::real_time();

    // Both pointers lead into the stored vector, which a later add_item may reallocate. They are
    // read while the request is built and must not be used in the handler.
    const chat_info* first = chat_info_mgr::instance().get_first_item(in_poll.type);
    const chat_info* last = chat_info_mgr::instance().get_last_item(in_poll.type);
    const bool is_brief = in_poll.add_type == chat_enum::add_type::BRIEF;
    const bool is_older_page = in_poll.add_type == chat_enum::add_type::FIRST;
    auto fields = channel_fields(in_poll.type, channel);
    fields.add_item("time", in_poll.time);
    fields.add_item("id", in_poll.id);
    fields.add_item("count", is_brief ? 1 : chat_enum::SERVER_LOAD_COUNT_ONE_TIME);
    fields.add_item("add_type", static_cast<int>(in_poll.add_type));
    fields.add_item("first_time", first ? first->time : -1);
    fields.add_item("first_id", first ? first->id : -1);
    fields.add_item("last_time", last ? last->time : -1);
    fields.add_item("last_id", last ? last->id : -1);

    // A response does not name its channel, and the player may have left that one meanwhile.
    const auto on_response = [=, this, type = in_poll.type](const response& in_response) {
        // exchange lowers the flag and returns its old value. If the list was reset meanwhile, the
        // flag is already down and the page is dropped. A failed response lowers it too, because
        // is_ok is checked only later, so the next page can be asked for.
        if (is_older_page && !std::exchange(is_get_msg_first_sending_, false)) return;
        if (channel == chat_mgr::get_channel(type)) onGetMsgRedisAns(in_response);
    };
    // On a slow line, automatic polls would pile up before the player's messages.
    const bool is_sent =
        http_connect_mgr::instance().send_redis(packet_enum::CHAT_GET_REDIS_REQ, fields, {this, on_response},
                                                {.unique = in_poll.when != chat_poll::pace::AT_ONCE});
    // Uses |= because a LAST or BRIEF poll may go out while an older page is under way. A plain
    // assignment would lower the flag, and that page would be dropped on arrival.
    is_get_msg_first_sending_ |= is_sent && is_older_page;
    return is_sent;
}

void chat_connect_mgr::onGetMsgRedisAns(const response& in_response) {
    using enum chat_enum::add_type;
    const auto type = static_cast<chat_enum::type>(in_response.number(2));
    const auto add_type = static_cast<chat_enum::add_type>(in_response.number(3));
    // The type comes from the response and later serves as an index into the store's two lists, so
    // any other number has to stop here.
    if (!in_response.is_ok() || (type != chat_enum::type::NORMAL && type != chat_enum::type::GUILD)) return;

    auto& store = chat_info_mgr::instance();
    std::vector<chat_info> fresh;
    int cursor = 3;
    for (const response& row : util_network::retrieve_packet(in_response, 1, cursor)) {
        const auto message = parse_message(row.text(0), type);
        // add_item refuses what is stored already, so fresh holds only new messages. A BRIEF
        // message is compared but not stored, so a later strip poll can bring the same one again.
        if (message && (add_type == BRIEF ? !store.is_exist_item(*message) : store.add_item(*message)))
            fresh.push_back(*message);
    }
    if (fresh.empty()) return;
    // A FIRST page holds older messages, so it leaves the strip alone. fresh keeps the order of
    // the rows, and the last unblocked one is taken as the newest, so the rows have to come oldest
    // first.
    if (add_type == LAST || add_type == BRIEF) chat_mgr::instance().dispatch_brief_refresh(fresh);
    // BRIEF has stored nothing, so there is no change to the list to announce. LAST raises both
    // events.
    if (add_type != BRIEF) chat_mgr::instance().event_refresh.raise(add_type);
}

// ---- bans and reports

bool chat_connect_mgr::block_get() {
    if (is_sleep_mode()) return false;
    lib_network::data_list fields = ns_network::session::instance().make_uid_fields();
    const auto on_response = [](const response& in_response) {
        if (!in_response.is_ok()) return;
        chat_block_info_mgr::instance().set_block_remain_time(in_response.number(2));
        // With the chat open, the player learns of the ban at once. Otherwise the time is just
        // kept, and add_msg_normal checks it before the next text.
        if (ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::CHAT_POPUP))
            chat_block_info_mgr::instance().check_block_me();
    };
    return http_connect_mgr::instance().send(packet_enum::CHAT_BLOCK_GET_REQ, fields, {this, on_response},
                                             {.unique = true, .resend = true});
}

bool chat_connect_mgr::report(const chat_info& in_message, int in_reason) {
    if (in_reason < 0 || is_sleep_mode()) return false;
    const std::string& uid = game_info_mgr::instance().uid();
    lib_network::data_list fields;
    fields.add_item("type", in_reason);
    fields.add_item("uid", uid);
    // Both uid and from_uid are the reporting player; report_uid is the sender of the message.
    fields.add_item("from_uid", uid);
    fields.add_item("report_uid", in_message.uid);
    // Sends the text as it is held, not the masked form that check_lang_forbidden makes for
    // display.
    fields.add_item("msg", in_message.msg);
    fields.add_item("name", in_message.name);
    const auto on_response = [](const response& in_response) {
        if (in_response.is_ok())
            util_ban::show_notice_with_name("REPORT_SUCC_NOTICE", in_response.text(2));
        else
            ns_notice::notice_mgr::instance().show_error_notice();
    };
    return http_connect_mgr::instance().send(packet_enum::CHAT_REPORT_REQ, fields, {this, on_response},
                                             {.resend = true});
}

}  // namespace ns_chat
