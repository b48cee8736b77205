/*
 * Keeps the goods displays in step with what the player owns. Each display holds one goods type;
 * setting it stores the reward for taps, sets the picture and writes the count, and later change
 * events rewrite only the count. Derived displays add a link to a shop or hide themselves, and the
 * list shows or hides its displays by goods type.
 */
#include "game/economy/goods/screens/goods_displays.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/node_helpers.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"

REGISTER_COMPONENT(ns_goods::goods_infinity);
REGISTER_COMPONENT(ns_goods::goods_pick_key_soldier);
REGISTER_COMPONENT(ns_goods::goods_item);
REGISTER_COMPONENT(ns_goods::goods_dia);
REGISTER_COMPONENT(ns_goods::goods_hud_list);
REGISTER_COMPONENT(ns_goods::btn_goods_list);

namespace ns_goods {

void goods_abstract::bind(binder& b) {
    b.part("picture", img_);
    b.part("count", txt_);
    b.value("goods", goods_type_);
}

void goods_abstract::listen() {
    on(goods_mgr::instance().event_goods_refresh,
       [this](goods_enum::goods_type in_type, goods_enum::refresh_type) {
           // An event with NONE stands for a change to all goods, so every display refreshes.
           if (in_type == goods_type_ || in_type == goods_enum::goods_type::NONE) refresh();
       });
}

void goods_abstract::set_goods_type(goods_enum::goods_type in_type) {
    goods_type_ = in_type;
    // The amount of 1 only completes the reward for taps and is not what the player owns.
    reward_ = {in_type, 1};
    set_img(img_, goods_mgr::instance().get_pic_goods(in_type));
    refresh();
}

void goods_abstract::refresh() { set_text(txt_, goods_mgr::instance().str_value(goods_type_)); }

goods_pick_key_soldier::goods_pick_key_soldier() { goods_type_ = goods_enum::goods_type::PICK_KEY_SOLDIER; }

void goods_item::bind(binder& b) {
    goods_abstract::bind(b);
    // Without a shop_link in the layout the category stays NONE, and a tap keeps its usual effect.
    if (int category = -1; b.value("shop_link", category))
        shop_category_link_ = static_cast<ns_shop::shop_enum::category>(category);
}

void goods_item::onClick() {
    if (shop_category_link_ == ns_shop::shop_enum::category::NONE) return goods_abstract::onClick();
    auto& shops = ns_shop::shop_mgr::instance();
    if (shops.check_unlock(shop_category_link_, true)) shops.show_shop_all(shop_category_link_);
}

goods_dia::goods_dia() {
    goods_type_ = goods_enum::goods_type::DIA;
    // Needed because refresh can switch this display off. If it stopped listening then, no later
    // change could make it show itself again.
    listen_while_inactive();
}

void goods_dia::refresh() {
    goods_item::refresh();
    body().set_active(ns_shop::shop_mgr::can_own_dia());
}

void goods_hud_list::bind(binder& b) { b.parts("goods", items_); }

void goods_hud_list::reset() {
    for (const auto& item : items_) set_visible_obj(item, false);
}

bool goods_hud_list::refresh(std::span<const goods_enum::goods_type> in_types) {
    reset();
    for (const auto type : in_types) {
        if (type != goods_enum::goods_type::NONE) set_visible_obj(ref(get_item(type)), true);
    }
    // Tells whether goods were asked for, not whether a display appeared: a list that holds only
    // NONE still gives true.
    return !in_types.empty();
}

// Finds the first display with this type, skipping empty entries, or gives null when the row has
// none.
goods_abstract* goods_hud_list::get_item(goods_enum::goods_type in_type) const {
    for (const auto& item : items_) {
        if (item && item->goods_type() == in_type) return item.get();
    }
    return nullptr;
}

void btn_goods_list::bind(binder& b) { b.action("onClick", &btn_goods_list::onClick); }

void btn_goods_list::onClick() { goods_mgr::instance().show_overview(); }

}  // namespace ns_goods
