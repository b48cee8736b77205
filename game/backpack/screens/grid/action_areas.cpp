/*
 * Tests whether the dragged item's probe point lies on an area and acts on the change, not on
 * every frame. is_under() only answers; set_inside() takes the answer, switches the highlight and
 * calls do_action() or do_out(). The results go through the shared inventory_mgr: an event for a
 * turn, a flag in the drag state for a removal or sale.
 */
#include "game/backpack/screens/grid/action_areas.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/economy/rewards/reward_mgr.h"

REGISTER_COMPONENT(ns_inventory::action_rotation);
REGISTER_COMPONENT(ns_inventory::action_remove);
REGISTER_COMPONENT(ns_inventory::action_sell);

namespace ns_inventory {

void action_abstract::bind(binder& b) { b.part("highlight", game_obj_highlight_); }

void action_abstract::became_active() {
    is_inside_ = false;
    set_visible_obj(game_obj_highlight_, false);
}

bool action_abstract::is_under(vec2 in_probe_world) const {
    // The area grows only once entered: a point 5 units outside the edge does not enter, but a
    // point already inside may drift there and stays inside up to 8.
    const area reach = body().rect()->local_area().grown(is_inside_ ? LEAVE_MARGIN : 0);
    return inventory_mgr::instance().drag.is_drag_ing() && reach.contains(body().to_local(in_probe_world));
}

void action_abstract::set_inside(bool in_is_inside) {
    // The exchange stores the new value before comparing, so repeating the same value does nothing
    // and one entry gives one turn.
    if (std::exchange(is_inside_, in_is_inside) == in_is_inside) return;
    set_visible_obj(game_obj_highlight_, in_is_inside);
    if (in_is_inside)
        do_action();
    else
        do_out();
}

void action_rotation::do_action() { inventory_mgr::instance().event_do_rotation.raise(); }

void action_remove::do_action() { inventory_mgr::instance().drag.is_remove_reserved_using_drag = true; }
void action_remove::do_out() { inventory_mgr::instance().drag.is_remove_reserved_using_drag = false; }

void action_sell::bind(binder& b) {
    action_remove::bind(b);
    b.part("img_cost_icon", img_cost_icon_);
    b.part("txt_cost", txt_cost_);
}

void action_sell::became_active() {
    action_remove::became_active();
    set_cost();
}

void action_sell::set_cost() {
    // Read only on activation, so the item must already be the dragged one by then.
    const auto* item = ns_equipment::equipment_info_mgr_my::instance().get_info(
        inventory_mgr::instance().drag.inventory_index_drag());
    const auto price = item ? ns_shop_equipment::util_price::calc_sell_cost(*item) : std::nullopt;
    if (!price) return;
    set_img(img_cost_icon_, ns_reward::reward_mgr::instance().get_pic(*price));
    set_text(txt_cost_, "+" + str_num(price->value_int()));
}

}  // namespace ns_inventory
