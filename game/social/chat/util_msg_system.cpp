/*
 * Packs an announcement into a short code and turns such a code into a sentence in the reader's
 * language. Both functions must agree on the three fields, their order and the slash. The sender's
 * name isn't part of the code.
 */
#include "game/social/chat/util_msg_system.h"

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/http/response.h"

namespace ns_chat::util_msg_system {

std::string make_msg(chat_enum::system_msg_type in_kind, int in_equipment, int in_lv) {
    // A kind numbered 1 with equipment 205 and level 7 gives "1/205/7".
    return format_text("{0}/{1}/{2}", static_cast<int>(in_kind), in_equipment, in_lv);
}

std::string make_system_msg(std::string_view in_sender_name, std::string_view in_code) {
    const lib_network::response code(split(in_code, "/"));
    // Tested before any field is read: "1/205" has only two parts and gives an empty text.
    if (in_sender_name.empty() || code.size() != 3) return {};
    const auto* equipment = ns_equipment::equipment_mgr::instance().get_data(code.number(1));
    if (!equipment) return {};

    const auto announce = [&](std::string_view in_key) {
        return format_text(lang_mgr::instance().get_text(in_key), str_emphasis(in_sender_name),
                           str_emphasis(equipment->name()), str_emphasis(str_num(code.number(2))));
    };
    switch (static_cast<chat_enum::system_msg_type>(code.number(0))) {
        case chat_enum::system_msg_type::EQUIPMENT_MAKE: return announce("CHAT_SYSTEM_MSG_EQUIPMENT_MAKE");
        case chat_enum::system_msg_type::EQUIPMENT_LEVELUP:
            return announce("CHAT_SYSTEM_MSG_EQUIPMENT_LEVELUP");
    }
    // Reached when the kind's number matches no case, since the cast accepts numbers without an
    // enumerator.
    return {};
}

}  // namespace ns_chat::util_msg_system
