#pragma once
#include "engine/scene/component.h"

class label;
class picture;

namespace ns_chat {

struct chat_info;

// Shows one message, in the lobby's strip or in a row of the chat screen: a player's line with picture, name
// and text, or the text of an announcement.
struct chat_line {
    ref<node> game_obj_player, game_obj_notice;
    ref<picture> img_pic;
    ref<label> txt_name, txt_msg, txt_notice;

    void bind(binder& b);
    bool show(const chat_info& in_message);  // false, showing nothing, for an unknown kind of message
    void hide();
};

}  // namespace ns_chat
