/*
 * Throttles the player's messages with two limits: how many go out in one timed window, and how
 * many equal ones follow each other. check_send asks check_send_enable first and counts only what
 * it lets through.
 */
#include "game/social/chat/chat_spam_prevention_time_mgr.h"

#include <cmath>

#include "engine/base/format_text.h"
#include "game/device/lang/lang_mgr.h"
#include "game/social/chat/chat_enum.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

CREATE_MANAGER(ns_chat::chat_spam_prevention_time_mgr)

namespace ns_chat {

chat_spam_prevention_time_mgr::chat_spam_prevention_time_mgr()
    : cooltime_abstract(ns_timer::timer_enum::type::CHAT_SPAM_PREVENTION) {}

bool chat_spam_prevention_time_mgr::check_send(std::string_view in_msg) {
    const bool is_same = in_msg == msg_prev_;
    if (in_msg.empty() || !check_send_enable(is_same)) return false;
    // A different text starts the run again at 1, so A, A, B, A never reaches the limit of three.
    send_same_count_ = is_same ? send_same_count_ + 1 : 1;
    msg_prev_ = in_msg;
    ++send_count_;
    // Later messages don't extend the window: sends at 0, 4 and 8 seconds fill it, and a fourth at
    // 9 is refused.
    if (!is_playing()) start_timer(chat_enum::SPAM_RESET_TIME);
    return true;
}

bool chat_spam_prevention_time_mgr::check_send_enable(bool in_is_msg_same) const {
    if (send_count_ >= chat_enum::SPAM_COUNT_MAX && is_playing()) {
        // Rounded up, so 0.2 seconds left reads as 1.
        if (const int seconds = static_cast<int>(std::ceil(cooltime_remain_sec())); seconds >= 1) {
            ns_notice::notice_mgr::instance().show_error_notice_using_str(
                format_text(lang_mgr::instance().get_text("CHAT_SPAM_NOTICE"), seconds));
        }
        return false;
    }
    if (send_same_count_ >= chat_enum::SPAM_SAME_COUNT_MAX && in_is_msg_same)
        return ns_notice::refuse("CHAT_SPAM_NOTICE_SAME");
    return true;
}

void chat_spam_prevention_time_mgr::reset() {
    stop_timer();
    // The run of equal texts is kept, so its limit outlasts the window.
    send_count_ = 0;
}

}  // namespace ns_chat
