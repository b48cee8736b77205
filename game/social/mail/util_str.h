#pragma once
#include <string>
#include <string_view>

#include "game/social/mail/message_box_enum.h"

namespace ns_message_box {
struct message_box_info;
}

// The texts of a mail in the player's language.
namespace ns_message_box::util_str {

std::string str_title(const message_box_info& in_mail);
std::string str_desc(const message_box_info& in_mail);
std::string convert_desc(std::string_view in_text);  // one short line for a list row
// When an open mail expires, or when a mail of the history was taken or expired.
std::string str_time(const message_box_info& in_mail);

// The texts that the client has for a type. An empty title means that only the server has them.
std::string str_title_msg_common(message_box_enum::type in_type);
std::string str_desc_msg_common(message_box_enum::type in_type);

}  // namespace ns_message_box::util_str
