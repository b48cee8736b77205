#include "game/meta/hero_gear/jewels/screens/list_jewel.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"

REGISTER_COMPONENT(ns_jewel::list_jewel);

namespace ns_jewel {

void list_jewel::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.part("txt_count", txt_count_);
}

bool list_jewel::set_info_using_reward_index(int in_reward_index, int in_count) {
    set_text(txt_count_, in_count > 1 ? str_num(in_count) : "");
    return set_img(img_pic_, jewel_mgr::instance().get_pic_using_reward_index(in_reward_index));
}

}  // namespace ns_jewel
