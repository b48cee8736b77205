/*
 * Places star markers on cells around an item, reusing its nodes: more are made when a call needs
 * them, and the surplus is hidden.
 */
#include "game/backpack/screens/items/star_list.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_inventory::star_list);

namespace ns_inventory {

void star_list::bind(binder& b) { b.rows("star", template_item_); }

void star_list::show(const item_footprint& in_footprint, std::span<const star> in_stars) {
    while (items_.size() < in_stars.size()) items_.emplace_back(template_item_.make());
    for (size_t i = 0; i < items_.size(); ++i) {
        // The index test guards the reads of in_stars below, whatever set_visible_obj returns.
        if (!set_visible_obj(items_[i], i < in_stars.size()) || i >= in_stars.size()) continue;
        items_[i]->set_position(in_footprint.center_of(in_stars[i].offset));
        set_visible_obj(ref<node>(items_[i]->child("on")), in_stars[i].is_on);
    }
}

}  // namespace ns_inventory
