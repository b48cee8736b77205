#pragma once
#include <string>
#include <string_view>

// Announcements arrive as a code, "kind/equipment index/level", so that each player reads their own language.
namespace ns_chat::util_msg_system {

// Empty if the code can't be parsed or names no equipment.
std::string make_system_msg(std::string_view in_sender_name, std::string_view in_code);

}  // namespace ns_chat::util_msg_system
