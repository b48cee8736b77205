/*
 * Fills one reward row with a picture from reward_mgr and, if asked for, the amount as text.
 */
#include "game/economy/list_reward.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/economy/reward_data.h"
#include "game/economy/reward_mgr.h"

namespace ns_reward {

REGISTER_COMPONENT(ns_reward::list_reward);

void list_reward::bind(binder& b) {
    b.part("picture", img_pic_);
    b.part("count", txt_count_);
}

bool list_reward::set_info(const reward_data& in_reward, bool, bool in_show_value) {
    // Leaves before anything is set, so a row that is used again keeps its former picture and
    // text; the caller has to deal with false.
    if (!in_reward.is_valid()) return false;
    set_img(img_pic_, reward_mgr::instance().get_pic(in_reward));
    set_text(txt_count_, in_show_value ? in_reward.str_value() : "");
    return true;
}

}  // namespace ns_reward
