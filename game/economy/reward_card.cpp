/*
 * Fills a card with the picture that reward_mgr gives for a reward and, for goods, the amount.
 */
#include "game/economy/reward_card.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/economy/reward_data.h"
#include "game/economy/reward_mgr.h"

REGISTER_COMPONENT(ns_reward::reward_card);

namespace ns_reward {

void reward_card::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.part("txt_value", txt_value_);
}

// Picture and text are set before the result is known, so false doesn't mean an untouched card.
bool reward_card::set_info(const reward_data& in_reward) {
    using type = reward_enum::type;
    const bool is_goods = in_reward.type() == type::GOODS || in_reward.type() == type::GOODS_ETC;
    set_img(img_pic_, reward_mgr::instance().get_pic(in_reward));
    // value_int() rounds up, so 2.5 shows as 3.
    set_text(txt_value_, is_goods ? str_num(in_reward.value_int()) : "");
    return is_goods || in_reward.type() == type::ADVENTURE_ITEM;
}

}  // namespace ns_reward
