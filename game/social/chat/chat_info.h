#pragma once
#include <string>
#include <vector>

#include "game/social/chat/chat_enum.h"

namespace ns_chat {

// One received message.
struct chat_info {
    chat_enum::type type = chat_enum::type::NORMAL;
    chat_enum::msg_type msg_type = chat_enum::msg_type::NORMAL;
    std::string uid, name;  // of the sender
    std::string msg;        // for SYSTEM, the finished announcement
    int lv = -1;
    int profile_image_index = -1;
    int time = -1, id = -1;  // the server's; together they order the messages

    bool is_valid() const { return time >= 0 && id >= 0 && !uid.empty() && !name.empty() && !msg.empty(); }
    bool is_from_player() const { return msg_type == chat_enum::msg_type::NORMAL; }
    bool is_announcement() const {
        return msg_type == chat_enum::msg_type::SYSTEM || msg_type == chat_enum::msg_type::NOTICE;
    }
    bool is_me() const;
    bool is_blocked() const;  // written by a player on the block list
    bool is_same(const chat_info& in_other) const;

    // The text to show: a player's forbidden words are masked. `msg` stays as it is, so that the same
    // message in a later response is still recognised.
    std::string check_lang_forbidden() const;
};

// The last message that isn't blocked; null if there is none.
const chat_info* find_newest_unblocked(const std::vector<chat_info>& in_messages);

}  // namespace ns_chat
