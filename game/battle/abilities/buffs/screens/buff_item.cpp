/*
 * Places one buff icon by its row's anchor, inside a rectangle centred on its parent's origin, and
 * switches it on and off.
 */
#include "game/battle/abilities/buffs/screens/buff_item.h"

#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "game/core/util_transform.h"

CREATE_MANAGER(ns_buff::buff_pool)

REGISTER_COMPONENT(ns_buff::buff_item);

namespace ns_buff {

void buff_item::bind(binder& b) { b.value("area", area_size_); }

void buff_item::set_info(const buff_data& in_row) {
    buff_data_ = &in_row;
    body().set_position(util_transform::calc_anchor(
        in_row.anchor, area::from_corners(area_size_ * -0.5f, area_size_ * 0.5f)));
}

void buff_item::show() { body().set_active(true); }

void buff_item::hide(bool in_is_dispatch) {
    body().set_active(false);
    // A holder takes the icon back on this event, or passes false and does so itself.
    if (in_is_dispatch) event_hide.raise(*this);
}

}  // namespace ns_buff
