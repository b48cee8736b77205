/*
 * Connects the chat's requests with its screens through events, and keeps the strip's poll timer
 * going. start_auto_refresh_timer and onAutoRefreshTimerComplete call each other: each completion
 * sets the next timer and then sends one BRIEF poll through chat_connect_mgr. The flag
 * use_auto_refresh_timer_ decides whether a timer may start. The rest finds channels, builds their
 * labels and opens popups.
 */
#include "game/social/chat/chat_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/converters/converter_meta.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/core/time/timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/social/chat/chat_connect_mgr.h"
#include "game/social/chat/chat_info.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_chat::chat_mgr)

namespace ns_chat {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

bool chat_mgr::dispatch_brief_refresh(const std::vector<chat_info>& in_messages) {
    const chat_info* newest = find_newest_unblocked(in_messages);
    // With an empty vector, or if every sender is blocked, nothing is raised and the result is
    // false.
    return newest && event_brief_refresh.raise(*newest);
}

// ---- the strip's timer

bool chat_mgr::start_auto_refresh_timer(type in_type, first_poll in_first) {
    if (!use_auto_refresh_timer_) return false;
    // Polls within this call, and the completion sets the following timer. True doesn't mean that
    // the poll went out, since get_msg may refuse it.
    if (in_first == first_poll::DIRECT) {
        onAutoRefreshTimerComplete(in_type, in_first);
        return true;
    }
    const float seconds =
        in_first == first_poll::FAST ? chat_enum::REFRESH_TIME_FAST : chat_enum::REFRESH_TIME_NORMAL;
    return ns_timer::timer_helper::instance().start_using_sec(
        ns_timer::timer_enum::type::CHAT_AUTO_REFRESH, seconds, true, *this,
        [=, this] { onAutoRefreshTimerComplete(in_type, in_first); }, true);
}

void chat_mgr::onAutoRefreshTimerComplete(type in_type, first_poll in_first) {
    using enum chat_poll::pace;
    // The next round is always NORMAL, so a FAST start polls after 3 seconds and then at steps of
    // 10. It is set up before the poll and apart from its result, so a refused poll doesn't end
    // the rounds.
    start_auto_refresh_timer(in_type, first_poll::NORMAL);
    // The pace has to match the delay that has just passed. After a FAST start of 3 seconds,
    // AUTO_FAST asks for 2.5 and passes, while AUTO_NORMAL would ask for 9.5 and be refused.
    const auto pace = in_first == first_poll::DIRECT ? AT_ONCE
                      : in_first == first_poll::FAST ? AUTO_FAST
                                                     : AUTO_NORMAL;
    chat_connect_mgr::instance().get_msg(
        {.type = in_type, .add_type = chat_enum::add_type::BRIEF, .when = pace});
}

void chat_mgr::stop_auto_refresh_timer(bool in_is_pause) {
    ns_timer::timer_helper::instance().remove_items(ns_timer::timer_enum::type::CHAT_AUTO_REFRESH);
    // After a pause, start_auto_refresh_timer works again at once. After a full stop,
    // set_use_auto_refresh_timer(true) has to come first.
    if (!in_is_pause) use_auto_refresh_timer_ = false;
}

void chat_mgr::set_use_auto_refresh_timer(bool in_use) {
    // Switching off always works; switching on while the chat is hidden leaves the flag as it was.
    // This sets only the flag, so polling still needs start_auto_refresh_timer.
    if (!in_use || !game_info_mgr::instance().is_chat_hidden()) use_auto_refresh_timer_ = in_use;
}

// ---- channels and names

chat_enum::channel chat_mgr::get_channel(type in_type) {
    // get_msg and add_msg_internal both take NONE as a refusal.
    return in_type == type::NORMAL ? game_info_mgr::instance().chat_channel() : channel::NONE;
}

chat_enum::channel chat_mgr::find_channel_using_system() {
    const channel found = converter_chat_channel_lang::get_channel(lang_mgr::convert_system_to_lang_type());
    // A language without a channel of its own falls back to ENG, so callers don't get NONE.
    return found == channel::NONE ? channel::ENG : found;
}

std::string chat_mgr::str_channel(channel in_channel) {
    const auto& lang = lang_mgr::instance();
    if (in_channel == channel::NONE) return {};
    // CN has its own text and skips the converter, here and in str_channel_brief.
    if (in_channel == channel::CN) return lang.get_text("CHAT_CHANNEL_CN");
    return lang.str_lang(converter_chat_channel_lang::get_lang_type(in_channel));
}

std::string chat_mgr::str_channel_brief(channel in_channel) {
    const auto& lang = lang_mgr::instance();
    if (in_channel == channel::NONE) return {};
    if (in_channel == channel::CN) return lang.get_text("LANG_CN_BRIEF");
    return lang.str_lang_brief(converter_chat_channel_lang::get_lang_type(in_channel));
}

std::string chat_mgr::str_name(const chat_info& in_message) {
    // Shortened before it is coloured, so the limit of 8 applies to the name and not to the colour
    // markup.
    return str_color(util_lang::str_name_brief(in_message.name, chat_enum::NAME_LEN_MAX),
                     chat_enum::STR_COLOR_NAME);
}

// ---- popups

bool chat_mgr::show_chat_popup() { return popup_mgr::instance().show(popup_enum::index::CHAT_POPUP); }

bool chat_mgr::show_block_manage() {
    return popup_mgr::instance().show(popup_enum::index::CHAT_BLOCK_MANAGE);
}

bool chat_mgr::show_channel_select_popup() {
    return popup_mgr::instance().show(popup_enum::index::CHAT_CHANNEL_SELECT);
}

bool chat_mgr::show_report(const chat_info& in_message) {
    return popup_mgr::instance().show(popup_enum::index::CHAT_REPORT, {in_message});
}

}  // namespace ns_chat
