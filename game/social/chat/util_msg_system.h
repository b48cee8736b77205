#pragma once
#include <string>
#include <string_view>

#include "game/social/chat/chat_enum.h"

// Announcements arrive as a code, "kind/equipment index/level", so that each player reads their own language.
namespace ns_chat::util_msg_system {

std::string make_msg(chat_enum::system_msg_type in_kind, int in_equipment, int in_lv);
// Empty if the code can't be parsed or names no equipment.
std::string make_system_msg(std::string_view in_sender_name, std::string_view in_code);

}  // namespace ns_chat::util_msg_system
