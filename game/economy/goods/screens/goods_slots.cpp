/*
 * Shows costs and rewards as a picture with an amount. The slots each build their own text and
 * pass it to show, which rejects bad input, stores the reward for taps and fills the parts. The
 * cost widget leaves the drawing to its inner part, and the reward widget can also follow the
 * owned amount.
 */
#include "game/economy/goods/screens/goods_slots.h"

#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/ui/buttons/obj_cost.h"

REGISTER_COMPONENT(ns_goods::goods_cost);
REGISTER_COMPONENT(ns_goods::slot);
REGISTER_COMPONENT(ns_goods::slot2);
REGISTER_COMPONENT(ns_goods::slot3);
REGISTER_COMPONENT(ns_goods::obj_goods_reward);

namespace ns_goods {

void goods_cost::bind(binder& b) {
    b.part("cost", obj_cost_);
    b.value("show_have", is_show_have_);
}

bool goods_cost::set_info(const ns_reward::reward_data& in_cost) {
    reward_ = in_cost;
    return refresh();
}

// False when the layout has no cost part, or when that part rejects the cost.
bool goods_cost::refresh() { return obj_cost_ && obj_cost_->set_info(reward_, is_show_have_); }

void slot_abstract::bind(binder& b) {
    b.part("picture", img_pic_);
    b.part("count", txt_value_);
}

bool slot_abstract::show(reward_type in_type, int in_index, std::string_view in_text) {
    // Checked before anything changes, so a rejected call leaves the former reward, picture and
    // text in place.
    if (in_type == reward_type::NONE || in_index < 0) return false;
    reward_ = {in_type, in_index, 1};
    set_img(img_pic_, ns_reward::reward_mgr::instance().get_pic(reward_));
    set_text(txt_value_, in_text);
    return true;
}

bool slot::set_info(reward_type in_type, int in_index, int in_value, bool in_is_mine) {
    if (!show(in_type, in_index, std::to_string(in_value))) return false;
    const bool is_short = goods_mgr::instance().get_value_infinity(in_type, in_index) < in_value;
    // White is set as well as red, because a slot that was red before would otherwise stay red
    // once the player owns enough.
    if (!in_is_mine) set_text_color(txt_value_, convert_to_color(is_short ? 0xFF0000 : 0xFFFFFF));
    return true;
}

bool slot2::set_info(reward_type in_type, int in_index, int in_min, int in_max) {
    // Equal bounds collapse into one number: 4 and 4 give "4", while 3 and 8 give "3-8".
    return show(in_type, in_index, format_text(in_min == in_max ? "{0}" : "{0}-{1}", in_min, in_max));
}

bool slot3::set_info(reward_type in_type, int in_index, int in_value) {
    const int owned = static_cast<int>(goods_mgr::instance().get_value_infinity(in_type, in_index));
    const std::string text = std::to_string(owned);
    // Only the owned number is marked, and only when short: 3 of 5 marks the 3, and 5 of 5 marks
    // nothing.
    return show(in_type, in_index,
                format_text("{0}/{1}", owned < in_value ? str_alert(text) : text, in_value));
}

void obj_goods_reward::listen() {
    on(goods_mgr::instance().event_reward_goods_refresh, [this](reward_type in_type, int in_index) {
        if (reward_.is(in_type, in_index)) refresh();
    });
}

bool obj_goods_reward::set_info(reward_type in_type, int in_index, BBNumber in_value, bool in_is_mine) {
    if (!show(in_type, in_index, ns_reward::reward_mgr::instance().str_value(in_type, in_index, in_value)))
        return false;
    // Set only after show succeeds, so that the flag keeps matching the reward on display.
    is_mine_ = in_is_mine;
    return true;
}

bool obj_goods_reward::set_info_have(reward_type in_type, int in_index) {
    return set_info(in_type, in_index, goods_mgr::instance().get_value_infinity(in_type, in_index), true);
}

// A given amount is left alone and gives false, since a refresh would replace it with the owned
// amount.
bool obj_goods_reward::refresh() { return is_mine_ && set_info_have(reward_.type(), reward_.index()); }

}  // namespace ns_goods
