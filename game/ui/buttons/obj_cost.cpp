/*
 * Shows a needed amount, optionally with the owned amount before it, and colours it by whether
 * there is enough. The reward overload looks up the balance and the icon and leaves the text to
 * the integer overload, which can also be called directly.
 */
#include "game/ui/buttons/obj_cost.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/ui/CustomColor.h"

REGISTER_COMPONENT(obj_cost);

namespace {
// These values index the CustomColor table, so their order must match its colours: affordable
// first, then unaffordable.
enum obj_cost_color { COST_ENOUGH, COST_SHORT };
}

void obj_cost::bind(binder& b) {
    b.part("picture", img_pic_);
    b.part("price", txt_cost_);
}

void obj_cost::init() { custom_color_txt_ = body().get<CustomColor>(); }

bool obj_cost::set_info(const ns_reward::reward_data& in_cost, bool in_show_have) {
    if (in_cost.type() == ns_reward::reward_enum::type::NONE) return false;
    // Rounded up, so a cost of 2.5 is shown and compared as 3.
    const BBNumber need = BBNumber::Ceiling(in_cost.value());
    const BBNumber have = ns_goods::goods_mgr::instance().get_value_infinity(in_cost.type(), in_cost.index());
    set_info(static_cast<int64_t>(need), static_cast<int64_t>(have), in_show_have);
    set_pic(in_cost.type(), in_cost.index());
    return true;
}

void obj_cost::set_info(int64_t in_need, int64_t in_have, bool in_show_have) {
    const auto look = in_have < in_need ? COST_SHORT : COST_ENOUGH;
    // A negative need gives an empty text, and then the balance is left out too.
    std::string cost = in_need < 0 ? "" : str_num(in_need);
    if (in_show_have && !cost.empty())
        cost = str_color(str_num(in_have), CustomColor::get_color_str(custom_color_txt_, look)) + "/" + cost;
    set_text(txt_cost_, cost);
    // With the balance shown, the label keeps the affordable colour and only the balance is
    // marked: need 5 and have 3 give a marked "3" and a plain "/5". Without it, the whole "5"
    // takes the unaffordable colour.
    set_color(txt_cost_, CustomColor::get_color(custom_color_txt_, in_show_have ? COST_ENOUGH : look));
}

bool obj_cost::set_pic(ns_reward::reward_enum::type in_type, int in_index) {
    return set_img(img_pic_, ns_reward::reward_mgr::instance().get_pic(in_type, in_index));
}
