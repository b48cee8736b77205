#pragma once
#include <string>
#include <string_view>

#include "game/core/manager.h"
#include "game/social/chat/chat_enum.h"

namespace lib_network {
class response;
}

namespace ns_chat {

struct chat_info;

struct chat_poll {
    // An automatic poll is refused if any other went out shortly before, or has no response yet.
    enum class pace : int { AT_ONCE, AUTO_FAST, AUTO_NORMAL };

    chat_enum::type type = chat_enum::type::NORMAL;
    chat_enum::add_type add_type = chat_enum::add_type::LAST;
    pace when = pace::AT_ONCE;
    int time = -1, id = -1;  // FIRST: of the message that the page ends before
};

// The chat's requests. There is no open connection: the client polls. Each returns whether it was queued.
class chat_connect_mgr : public manager<chat_connect_mgr> {
  public:
    // Sends the player's text to their channel. A ban and the throttle show why they refuse.
    bool add_msg_normal(std::string_view in_msg);
    // Sends any message, with forbidden words masked.
    bool add_msg_internal(chat_enum::type in_type, chat_enum::msg_type in_kind, const std::string& in_msg,
                          chat_enum::channel in_channel);
    // Only the server makes announcements, so this sends nothing.
    bool add_msg_system(chat_enum::type, chat_enum::system_msg_type, int, int) { return false; }
    bool get_msg(const chat_poll& in_poll);
    bool is_send_get_enable(const chat_poll& in_poll) const;
    // The list starts over: an older page that is still on its way would leave a gap, and is dropped.
    void reset_get_msg_first_sending() { is_get_msg_first_sending_ = false; }

    bool block_get();  // the player's own chat ban
    bool report(const chat_info& in_message, int in_reason);

  private:
    void onGetMsgRedisAns(const lib_network::response& in_response);

    double get_msg_send_time_ = 0;  // real time of the last poll of any kind
    bool is_get_msg_first_sending_ = false;
};

}  // namespace ns_chat
