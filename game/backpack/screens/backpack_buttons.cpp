/*
 * Passes clicks on the HUD buttons to the inventory, in some cases only after the maze managers
 * allow it. Buttons that may start hidden settle that in init, and only btn_bag goes on following
 * an event afterwards.
 */
#include "game/backpack/screens/backpack_buttons.h"

#include "engine/scene/binder.h"
#include "game/app/game_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"

REGISTER_COMPONENT(ns_inventory::btn_bag);
REGISTER_COMPONENT(ns_inventory::btn_block);
REGISTER_COMPONENT(ns_inventory::btn_buff_have);
REGISTER_COMPONENT(ns_inventory::btn_collection);

namespace ns_inventory {

void btn_bag::bind(binder& b) {
    b.value("is_in_hud", is_in_hud_);
    b.action("onClick", &btn_bag::onClick);
}

void btn_bag::init() {
    if (is_in_hud_) body().set_active(false);
}

void btn_bag::listen() {
    if (!is_in_hud_) return;
    // init has hidden the body, so without this the button could miss the very event that is to
    // show it.
    listen_while_inactive();
    on(inventory_mgr::instance().event_btn_bag_visible,
       [this](bool in_is_visible) { body().set_active(in_is_visible); });
}

void btn_bag::onClick() {
    // Only the HUD button asks the maze; elsewhere the click opens the screen directly.
    if (!is_in_hud_ || ns_maze::maze_common_mgr::instance().may_open_window())
        inventory_mgr::instance().show_inven();
}

void btn_block::bind(binder& b) {
    b.value("starts_shown", starts_shown_);
    b.action("onClick", &btn_block::onClick);
}

void btn_block::onClick() {
    // An open panel can be toggled even while may_act refuses, so the player is not stuck with it
    // over the map.
    const bool is_open = ns_maze::maze_mgr::instance().is_backpack_over_map();
    if (is_open || ns_maze::maze_common_mgr::instance().may_act())
        inventory_mgr::instance().event_inven_hud_visible_toggle.raise();
}

void btn_buff_have::init() {
    if (ns_stage::stage_info_mgr::instance().current_floor() == 1) body().set_active(false);
}

void btn_collection::bind(binder& b) { b.action("onClick", &btn_collection::onClick); }

void btn_collection::onClick() { game_mgr::instance().show_coming_soon_popup({}); }

}  // namespace ns_inventory
