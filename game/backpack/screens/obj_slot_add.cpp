/*
 * Tells the player how many more backpack cells can be opened. The static functions combine the
 * slots held, the cells currently chosen and the grid's capacity; the badge reads them again on
 * inventory events and when it becomes active. The derived version adds a tap that answers with
 * one of three explanations.
 */
#include "game/backpack/screens/obj_slot_add.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_inventory::obj_notice);
REGISTER_COMPONENT(ns_inventory::obj_slot_add);
REGISTER_COMPONENT(ns_inventory::arrange::slot_add_brief);

namespace ns_inventory {

void obj_notice::bind(binder& b) { b.part("txt", txt_); }

bool obj_notice::set_info(std::string_view in_text) { return !in_text.empty() && set_text(txt_, in_text); }

int obj_slot_add::enable_count() {
    // With 3 held and 2 chosen, 1 is left. The lower bound keeps the badge from showing a negative
    // number.
    return std::max(
        0, slot_add_choice::inven_slot_count() - inventory_mgr::instance().slot_add.slot_add_ing_count());
}

// Counts cells: a grid can reach its last row and column while cells inside are still closed.
bool obj_slot_add::is_slot_full() {
    const auto& grid = ns_equipment_equip::equipment_equip_info_mgr_my::instance().current();
    const int chosen = inventory_mgr::instance().slot_add.slot_add_ing_count();
    // Chosen cells count as if they were open: with a maximum of 30, 28 open and 2 chosen are
    // already full.
    return grid.count_slot() + chosen >= grid.count_slot_max();
}

void obj_slot_add::bind(binder& b) {
    b.part("count", txt_);
    b.part("on", game_obj_on_);
}

void obj_slot_add::init() {
    // The check goes through the virtual is_scene_valid, so a derived class can keep its node
    // visible in other scenes.
    if (!is_scene_valid()) body().set_active(false);
}

void obj_slot_add::listen() {
    on(inventory_mgr::instance().event_refresh, &obj_slot_add::refresh);
    on(inventory_mgr::instance().event_hided, &obj_slot_add::refresh);  // which drops a choice of cells
}

bool obj_slot_add::is_scene_valid() const { return ns_scene::scene_mgr::instance().is_current_scene_game(); }

void obj_slot_add::refresh() {
    set_text(txt_, str_num(enable_count()));
    // The light needs room as well as slots: in a full grid the number may be above zero while
    // "on" stays dark.
    set_visible_obj(game_obj_on_, is_slot_add_enable());
}

void arrange::slot_add_brief::bind(binder& b) {
    // The base binds the label and the light that the inherited refresh writes to.
    obj_slot_add::bind(b);
    b.action("onClick", &slot_add_brief::onClick);
}

void arrange::slot_add_brief::onClick() {
    auto& popups = ns_popup::popup_mgr::instance();
    lang_mgr& lang = lang_mgr::instance();
    const std::string& title = lang.get_text("INVEN_SLOT_ADD_TITLE");
    // A full grid is tested first, because slots still held are of no use there. The second branch
    // therefore means that there is room but nothing left to open it with.
    if (is_slot_full()) {
        popups.show_common_popup(title, lang.get_text("INVEN_SLOT_ADD_HELP_MAX"));
    } else if (enable_count() < 1) {
        popups.show_common_confirm_popup(title, lang.get_text("INVEN_SLOT_ADD_HELP_EMTPY"), *this, [] {});
    } else {
        const std::string left =
            format_text(lang.get_text("INVEN_SLOT_ADD_ENABLE_COUNT"), str_emphasis(enable_count()));
        popups.show_common_popup(title,
                                 format_text("{0}\n\n{1}", lang.get_text("INVEN_SLOT_ADD_HELP"), left));
    }
}

}  // namespace ns_inventory
