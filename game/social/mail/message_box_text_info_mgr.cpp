#include "game/social/mail/message_box_text_info_mgr.h"

#include "game/social/mail/util_str.h"

CREATE_MANAGER(ns_message_box::message_box_text_info_mgr)

namespace ns_message_box {

bool message_box_text_info_mgr::add_item(type in_type, message_box_text_info in_text) {
    return in_type > type::NONE && items_.try_emplace(in_type, std::move(in_text)).second;
}

const message_box_text_info* message_box_text_info_mgr::get_item(type in_type) const {
    const auto found = items_.find(in_type);
    return found == items_.end() ? nullptr : &found->second;
}

bool message_box_text_info_mgr::check_get_from_server(type in_type) {
    if (in_type <= type::NONE || get_item(in_type)) return false;
    std::string title = util_str::str_title_msg_common(in_type);
    if (title.empty()) return true;
    add_item(in_type, {std::move(title), util_str::str_desc_msg_common(in_type)});
    return false;
}

}  // namespace ns_message_box
