/*
 * Collects the items below a background's root, shows one of them and keeps the camera fitted to
 * it. init gathers the items and registers with bg_mgr before init_internal, so a derived kind can
 * already call show_item there.
 */
#include "game/battle/scene_objects/backgrounds/bg_base.h"

#include "engine/render/camera.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/core/node_helpers.h"

namespace ns_bg {

void bg_base::init() {
    for (auto* each : body().all_below<bg_item>()) items_all_.push_back(each);
    bg_mgr::instance().set_bg_current(*this);
    init_internal();
}

void bg_base::update() {
    // Refits the item fitted last, which need not be the current one.
    if (item_fitted_ && camera::aspect() != aspect_fitted_) fit_camera_to(item_fitted_.get());
}

bg_item* bg_base::item_current() const { return item_current_.get(); }

bool bg_base::show_item(bg_item* in_item, bool in_is_hide_others) {
    if (!in_item) return false;
    for (const auto& each : items_all_) {
        if (in_is_hide_others && each != in_item) set_visible_obj(each, false);
    }
    in_item->body().set_active(true);
    // It lies over the others, also those that have another parent.
    for (node* each = &in_item->body(); each != &body(); each = each->parent()) each->move_last();
    item_current_ = in_item;
    fit_camera_to(in_item);
    return true;
}

void bg_base::fit_camera_to(bg_item* in_item) {
    item_fitted_ = in_item;
    // Remembered so that update refits only after the aspect has changed.
    aspect_fitted_ = camera::aspect();
    if (in_item) in_item->set_to_battle_info();
}

}  // namespace ns_bg
