/*
 * Answers questions about one message with the help of the player's data, the block list and the
 * word filter, and picks the newest message that isn't blocked.
 */
#include "game/social/chat/chat_info.h"

#include <algorithm>

#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_forbidden_mgr.h"
#include "game/social/chat/chat_block_info_mgr.h"

namespace ns_chat {

bool chat_info::is_me() const { return game_info_mgr::instance().is_me(uid); }

bool chat_info::is_blocked() const {
    // Announcements are never looked up, so they stay visible even if their uid is on the list.
    return is_from_player() && chat_block_info_mgr::instance().is_exist(uid);
}

bool chat_info::is_same(const chat_info& in_other) const {
    // Name, level and picture are left out, so a player's message is still recognised after its
    // sender changes them.
    return type == in_other.type && msg_type == in_other.msg_type && time == in_other.time &&
           id == in_other.id && uid == in_other.uid && msg == in_other.msg;
}

std::string chat_info::check_lang_forbidden() const {
    return is_from_player() ? ns_lang_forbidden::lang_forbidden_mgr::instance().check_str(msg) : msg;
}

const chat_info* find_newest_unblocked(const std::vector<chat_info>& in_messages) {
    // Searches from the back, so the messages must be ordered oldest first. The result points into
    // the caller's vector.
    const auto newest = std::find_if_not(in_messages.rbegin(), in_messages.rend(),
                                         [](const chat_info& in_each) { return in_each.is_blocked(); });
    return newest == in_messages.rend() ? nullptr : &*newest;
}

}  // namespace ns_chat
