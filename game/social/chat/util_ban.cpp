/*
 * Asks the player before blocking or unblocking someone, and makes the change in the callback for
 * "yes". Both questions go through confirm(), whose result concerns the popup and not the change,
 * because the answer comes later. The outcome reaches the player as a notice.
 */
#include "game/social/chat/util_ban.h"

#include "engine/base/format_text.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/social/chat/chat_block_info_mgr.h"
#include "game/social/chat/chat_info.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

namespace ns_chat::util_ban {

// The action's name is both the title and the button.
static bool confirm(std::string_view in_action_key, std::string_view in_request,
                    std::function<void()> in_action) {
    const std::string& action = lang_mgr::instance().get_text(in_action_key);
    // The request is only a view of the caller's text, so the popup gets a string of its own. Of
    // the two actions, only blocking sets is_loss.
    return ns_popup::popup_mgr::instance().show_common_confirm_popup(chat_block_info_mgr::instance(),
                                                                     {.title = action,
                                                                      .text = std::string(in_request),
                                                                      .label = action,
                                                                      .yes = std::move(in_action),
                                                                      .is_loss = in_action_key == "BAN2"});
}

bool show_ban_confirm(const chat_info& in_message) {
    if (!in_message.is_from_player() || in_message.is_me() || in_message.is_blocked()) return false;
    // The message is captured by copy: when the player answers, this function has returned, and
    // the row that passed the message may hold another one.
    return confirm("BAN2", str_with_name("BAN_CONFIRM", in_message.name), [in_message] {
        if (chat_block_info_mgr::instance().add_item(in_message))
            show_notice_with_name("BAN_SUCC_NOTICE", in_message.name);
        else
            ns_notice::notice_mgr::instance().show_error_notice();
    });
}

bool show_ban_cancel_confirm(const chat_block_info& in_player) {
    // The player may have been unblocked since the row was made; then there is nothing to ask.
    if (!chat_block_info_mgr::instance().is_exist(in_player.uid)) return false;
    const std::string question = str_with_name("BAN_CANCEL_CONFIRM", in_player.name);
    return confirm("BAN_CANCEL", question, [in_player] {
        if (chat_block_info_mgr::instance().remove_item(in_player.uid))
            show_notice_with_name("BAN_CANCEL_SUCC_NOTICE", in_player.name);
    });
}

std::string str_with_name(std::string_view in_key, std::string_view in_name) {
    return format_text(lang_mgr::instance().get_text(in_key), str_emphasis(in_name));
}

bool show_notice_with_name(std::string_view in_key, std::string_view in_name) {
    // The empty name is tested first, so no sentence with a gap is built or shown.
    return !in_name.empty() && ns_notice::notice_mgr::instance().show_notice(str_with_name(in_key, in_name));
}

}  // namespace ns_chat::util_ban
