#include "game/tools/operator/screens/part_chat.h"

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/scene/binder.h"
#include "engine/ui/text_field.h"
#include "game/battle/abilities/converters/converter_meta.h"
#include "game/net/http/packet_enum_op_tool.h"
#include "game/social/chat/chat_mgr.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_op_tool::chat {

REGISTER_COMPONENT(ns_op_tool::chat::part_chat);

void part_chat::bind(binder& b) {
    b.part("input_chat", input_chat_);
    b.action("onRefreshClick", &part_chat::onRefreshClick);
    b.action("onResetClick", &part_chat::onResetClick);
}

void part_chat::refresh_contents(const args&) {
    if (is_first_refresh()) clear();
}

void part_chat::clear() { set_text(input_chat_, ""); }

void part_chat::send(std::string_view in_packet, void (part_chat::*in_method)(const lib_network::response&)) {
    lib_network::data_list fields;
    fields.add_item("type", static_cast<int>(ns_chat::chat_enum::type::NORMAL));
    // Not game_info_mgr's channel, which is the loaded player's.
    fields.add_item("lang_type", static_cast<int>(converter_chat_channel_lang::get_lang_type(
                                     ns_chat::chat_mgr::find_channel_using_system())));
    op_tool_mgr::instance().send_packet(in_packet, fields, {this, in_method});
}

void part_chat::onRefreshClick() {
    clear();
    send(ns_network::packet_enum_op_tool::CHAT_GET_ALL_REDIS_REQ, &part_chat::onChatGetAllAns);
}

void part_chat::onResetClick() {
    const auto reset = [this] {
        send(ns_network::packet_enum_op_tool::CHAT_RESET_REDIS_REQ, &part_chat::onChatResetAns);
    };
    ns_popup::popup_mgr::instance().show_common_confirm_popup(
        "Delete all", "Delete all messages of this channel, for all players?", *this, reset, "Delete");
}

void part_chat::onChatGetAllAns(const lib_network::response& in_response) {
    constexpr size_t FIELD_COUNT = 8;
    if (!in_response.is_ok()) return;
    std::vector<std::string> lines;
    for (int i = 2; i < in_response.size() && in_response.text(i) != "end"; ++i) {
        const auto fields = split(in_response.text(i), ",");
        if (fields.size() != FIELD_COUNT || fields[0].empty() || fields[1].empty() || fields[2].empty())
            continue;
        lines.push_back(format_text("[{0}] {1}", fields[1], fields[2]));
    }
    set_text(input_chat_, joined(lines, "\n"));
}

void part_chat::onChatResetAns(const lib_network::response& in_response) {
    if (in_response.is_ok()) clear();
}

}  // namespace ns_op_tool::chat
