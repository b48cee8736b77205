/*
 * Runs the shared part of the arranging screens: it rebuilds the grid, the items and the buttons
 * when the backpack model raises its events, and passes drags, sales and slot choices on to that
 * model. set_info clears what an earlier visit left behind and then draws everything, while hide
 * cancels drags, closes the popup and hands the new equipment to the battle side. Drag and slot
 * choice live in inventory_mgr and not here, so they outlast the screen unless they are reset.
 * Several parts are optional and are checked before use.
 */
#include "game/backpack/screens/inven_arrange_abstract.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointers.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/backpack/screens/grid/action_areas.h"
#include "game/backpack/screens/grid/equipment_list.h"
#include "game/backpack/screens/grid/inven_abstract.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/backpack/screens/obj_slot_add.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/screens/reward_fly_effect.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_inventory::arrange::inven_arrange);

namespace ns_inventory::arrange {

using ns_equipment_preset::equipment_preset_mgr;

void inven_arrange_abstract::bind(binder& b) {
    popup::bind(b);
    b.part("grid", inventory_);
    b.part("items", equipment_list_);
    b.part("rect_action", game_obj_rect_action_);
    b.parts("action_area", action_areas_);
    b.part("btn_list_normal", game_obj_btn_list_normal_);
    b.part("btn_list_slot_add", game_obj_btn_list_slot_add_);
    b.part("hint", hint_);
    b.part("coins", coins_);
    b.part("fly_effect", fly_effect_);
    b.part("img_bg", img_bg_);
    b.action("onModeSlotAddApplyClick", &inven_arrange_abstract::onModeSlotAddApplyClick);
    b.action("onModeSlotAddCancelClick", &inven_arrange_abstract::onModeSlotAddCancelClick);
}

void inven_arrange_abstract::init() {
    // Keeps the picture that the scene came with, as refresh_bg may replace it and needs it again
    // when the background has no sprite of its own.
    if (img_bg_) sprite_bg_default_ = img_bg_->shown();
    if (inventory_ && equipment_list_) equipment_list_->set_grid(*inventory_);
    set_rect_action_visible(false);
}

void inven_arrange_abstract::listen() {
    inventory_mgr& hub = inventory_mgr::instance();
    // event_refresh rebuilds the grid as well as the items. The events for moved and sold items
    // leave the cells alone and rebuild only the item list.
    on(hub.event_refresh, &inven_arrange_abstract::make_all);
    on(hub.event_entry_pos_refresh, &inven_arrange_abstract::make_equipment_list);
    on(ns_equipment::equipment_mgr::instance().event_sell_succ, &inven_arrange_abstract::make_equipment_list);
    on(hub.event_compose_succ, &inven_arrange_abstract::onInventoryComposeSucc);
    on(hub.event_do_rotation, &inven_arrange_abstract::onInventoryDoRotation);
    on(hub.event_slot_add_succ, [this] {
        if (inventory_) inventory_->ani_slot_open();
    });
}

bool inven_arrange_abstract::set_info(const args&) {
    ns_loading::loading_helper::instance().hide_when_ready();
    // The view gives up its drag first, and then the shared drag state is cleared.
    if (auto* held = equipment_list_ ? equipment_list_->find_held() : nullptr) held->cancel_drag();
    inventory_mgr::instance().drag.reset_drag();
    // Must come before make_all, because refresh_btn_list picks its buttons by whether a choice is
    // under way.
    inventory_mgr::instance().slot_add.reset_slot_add_ing(true);  // a choice that its scene left open
    refresh_bg();
    make_all();
    game_event_mgr::instance().event_hud_visible.raise(false, true);
    return true;
}

bool inven_arrange_abstract::hide(bool in_use_tween, bool in_use_esc) {
    // A second call while the screen is already fading goes straight to the base class. Otherwise
    // the battle list, the stat reset and event_hided would all be run twice.
    if (state() == ns_popup::popup_enum::state::HIDING) return popup::hide(in_use_tween, in_use_esc);
    if (equipment_list_) {
        for (const auto& view : equipment_list_->items()) {
            if (view) view->cancel_drag();  // nothing may be dropped while the screen fades
        }
    }
    inventory_mgr::instance().slot_add.reset_slot_add_ing(false);
    const bool did_hide = popup::hide(in_use_tween, in_use_esc);

    // The battle list is rebuilt before the stat reset goes out. Both happen whatever popup::hide
    // returned, as its result is only passed on to the caller.
    ns_team::util_team_my::instance().init_equipment_battle_list();
    ns_unit::unit_mgr::dispatch_stat_reset_ingame(team_type::MY_TEAM);
    on_hide();
    inventory_mgr::instance().event_hided.raise();
    // The HUD stays hidden if this screen doesn't restore it, or if popup_mgr reports a popup that
    // still hides it.
    if (is_hud_restored() && !ns_popup::popup_mgr::instance().is_show_hud_hide_popup(popup_index()))
        game_event_mgr::instance().event_hud_visible.raise(true, true);
    return did_hide;
}

// Null when the scene has no such part, so callers must check.
inven_abstract* inven_arrange_abstract::inventory() const { return inventory_.get(); }
equipment_list_abstract* inven_arrange_abstract::equipment_list() const { return equipment_list_.get(); }

void inven_arrange_abstract::set_rect_action_visible(bool in_is_visible) {
    set_visible_obj(game_obj_rect_action_, in_is_visible);
}

void inven_arrange_abstract::probe_action_areas(vec2 in_probe_world) {
    // The area under the point goes last, so that the one just left cannot disarm it.
    for (const bool is_under : {false, true}) {
        // When the point moves from area A to area B, A gets set_inside(false) in the first pass
        // and B gets set_inside(true) in the second.
        for (const auto& each : action_areas_) {
            if (each && each->is_under(in_probe_world) == is_under) each->set_inside(is_under);
        }
    }
}

bool inven_arrange_abstract::sell(int in_inventory_index, vec2 in_pos_world) {
    const auto* item = ns_equipment::equipment_info_mgr_my::instance().get_info(in_inventory_index);
    // The price is worked out before the sale, because the item may be gone afterwards.
    const auto price = item ? ns_shop_equipment::util_price::calc_sell_cost(*item) : std::nullopt;
    const bool is_sold = ns_equipment::equipment_mgr::instance().do_sell(
        equipment_preset_mgr::instance().scene_index_proper(), in_inventory_index);
    // The coins are only decoration: without a price or an effect the sale still counts and true
    // is returned.
    if (is_sold && price && fly_effect_ && coins_)
        fly_effect_->play(in_pos_world, coins_->rect()->world_center(), *price);
    return is_sold;
}

void inven_arrange_abstract::make_all() {
    // The items are rebuilt only if make_items returns true, but the buttons are refreshed in any
    // case.
    if (inventory_ && inventory_->make_items(equipment_preset_mgr::instance().preset_real()))
        make_equipment_list();
    refresh_btn_list();
}

void inven_arrange_abstract::make_equipment_list() {
    if (equipment_list_) equipment_list_->make_list();
}

void inven_arrange_abstract::refresh_bg() {
    const sprite* room = ns_bg::bg_mgr::instance().get_sprite_current();
    // The native size is applied only when set_img returns true, so that the picture isn't
    // stretched to the size of the one before.
    if (set_img(img_bg_, room ? room : sprite_bg_default_)) img_bg_->set_native_size();
}

void inven_arrange_abstract::refresh_btn_list() {
    const bool is_choosing = inventory_mgr::instance().slot_add.is_slot_add_ing();
    // Exactly one of the two button lists is meant to show at a time, so both are set from the
    // same flag.
    set_visible_obj(game_obj_btn_list_normal_, !is_choosing);
    set_visible_obj(game_obj_btn_list_slot_add_, is_choosing);
    if (hint_)
        set_visible_obj(hint_, obj_slot_add::is_slot_add_enable() && hint_->set_info("@INVEN_SLOT_ADD_HINT"));
}

void inven_arrange_abstract::onInventoryComposeSucc(int, int in_target) {
    // The list is rebuilt first, so that get_obj looks among the views that exist after the merge.
    // The merged item may have no view, and then nothing is played.
    make_equipment_list();
    if (auto* merged = equipment_list_ ? equipment_list_->get_obj(in_target) : nullptr) {
        // Moved behind its siblings in order, so that the merge animation is drawn over them.
        merged->body().move_last();
        merged->ani_play(inven_equipment_obj_normal::ANI_NAME_MERGE);
    }
}

void inven_arrange_abstract::onInventoryDoRotation() {
    // Only a held item turns. With nothing held the event is ignored.
    if (auto* held = equipment_list_ ? equipment_list_->find_held() : nullptr) held->do_rotation();
}

void inven_arrange_abstract::onModeSlotAddApplyClick() {
    // Drops a tap while an earlier click still counts, so one choice isn't applied twice.
    if (did_click()) return;
    if (!inventory_mgr::instance().slot_add.apply_slot_add_ing(
            equipment_preset_mgr::instance().preset_real()))
        ns_notice::notice_mgr::instance().show_error_notice();
    pointers::content_changed();  // "Start" lies here now
}

void inven_arrange_abstract::onModeSlotAddCancelClick() {
    if (did_click()) return;
    inventory_mgr::instance().slot_add.reset_slot_add_ing(true);
    // As after applying, the buttons under the finger may have been swapped.
    pointers::content_changed();
}

void inven_arrange::onCloseClick() {
    // Closing is ignored during a drag, so the screen can't go away under a held item.
    if (!inventory_mgr::instance().drag.is_drag_ing()) popup::onCloseClick();
}

}  // namespace ns_inventory::arrange
