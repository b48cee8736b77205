#pragma once
#include "engine/scene/component.h"

class label;
namespace ns_reward {
class list_reward;
}

namespace ns_message_box {

struct message_box_info;

// The parts that a list row and the detail popup both show of a mail.
struct mail_view {
    ref<label> txt_title, txt_desc, txt_time;
    ref<ns_reward::list_reward> reward;
    ref<node> game_obj_letter;  // stands in for the reward of a text-only mail
    ref<node> game_obj_expired;

    void bind(binder& b);
    void show(const message_box_info& in_mail, bool in_is_brief);
};

}  // namespace ns_message_box
