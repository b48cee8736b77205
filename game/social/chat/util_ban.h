#pragma once
#include <string>
#include <string_view>

namespace ns_chat {
struct chat_block_info;
struct chat_info;
}  // namespace ns_chat

// The confirmations and notices for blocking and unblocking a player.
namespace ns_chat::util_ban {

bool show_ban_confirm(const chat_info& in_message);  // only for another player who isn't blocked yet
bool show_ban_cancel_confirm(const chat_block_info& in_player);

// The text of a key, with the highlighted name at "{0}".
std::string str_with_name(std::string_view in_key, std::string_view in_name);
bool show_notice_with_name(std::string_view in_key, std::string_view in_name);  // false for an empty name

}  // namespace ns_chat::util_ban
