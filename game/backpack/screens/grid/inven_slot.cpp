/*
 * Draws one cell of the grid by switching on the look that fits its state, and turns a tap on it
 * into a change of the slot choice kept in inventory_mgr. set_info stores the team, preset, cell
 * and state, and the queries look the cell up in the equipped grid on each call, so no item or
 * slot index is cached here. The drag highlight is independent of the state looks and changes only
 * through set_on and set_off.
 */
#include "game/backpack/screens/grid/inven_slot.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/ui/effects/util_ani.h"
#include "game/ui/notices/notice_mgr.h"

REGISTER_COMPONENT(ns_inventory::inven_slot);

namespace ns_inventory {

using ns_equipment_equip::equipment_equip_info_mgr;

void inven_slot::bind(binder& b) {
    b.part("open", look_open_);
    b.part("closed", look_closed_);
    b.part("add", look_add_);
    b.part("chosen", look_chosen_);
    b.part("fits", look_fits_);
    b.part("blocked", look_blocked_);
    b.part("tap_area", tap_area_);
    b.action("onAddClick", &inven_slot::onAddClick);
}

std::string inven_slot::readable_text() const {
    // Indexed by the numeric value of slot_state, so the order here must follow the enum, and a
    // new state needs a name too.
    constexpr const char* STATE_NAMES[] = {"open", "hidden", "closed", "add", "chosen"};
    const auto* item = ns_equipment::equipment_info_mgr::get_info(team_, equipment_inventory_index());
    return item ? item->name() : STATE_NAMES[static_cast<int>(state_current_)];
}

void inven_slot::set_info(team_type in_team, int in_preset, row_col_data in_cell, slot_state in_state) {
    team_ = in_team;
    preset_ = in_preset;
    cell_ = in_cell;
    state_current_ = in_state;
    body().set_name(format_text("cell_{0}_{1}", in_cell.row, in_cell.col));
    set_visible_obj(look_open_, in_state == slot_state::ENABLE);
    set_visible_obj(look_closed_, in_state == slot_state::DISABLE_ADD_MODE);
    set_visible_obj(look_add_, in_state == slot_state::ADD);
    set_visible_obj(look_chosen_, in_state == slot_state::ADD_ING);
    // A closed cell in add mode takes taps as well, so that onAddClick can tell the player why it
    // can't be chosen. DISABLE shows none of the looks and takes no taps.
    set_visible_obj(tap_area_, in_state != slot_state::ENABLE && in_state != slot_state::DISABLE);
}

// Gives -1 when this team and preset have no grid.
int inven_slot::slot_index() const {
    const auto* grid = equipment_equip_info_mgr::get_item(team_, preset_);
    return grid ? grid->limits().calc_slot_index(cell_.row, cell_.col) : -1;
}

int inven_slot::equipment_inventory_index() const {
    const auto* grid = equipment_equip_info_mgr::get_item(team_, preset_);
    return grid ? grid->get_inventory_index(cell_.row, cell_.col) : -1;
}

void inven_slot::set_on(bool in_fits) {
    if (state_current_ != slot_state::ENABLE) return;
    set_visible_obj(look_fits_, in_fits);
    set_visible_obj(look_blocked_, !in_fits);
}

void inven_slot::set_off() {
    set_visible_obj(look_fits_, false);
    set_visible_obj(look_blocked_, false);
}

void inven_slot::ani_open() { util_ani::ani_play_origin(body().get<animator>(), "open"); }

void inven_slot::onAddClick() {
    slot_add_choice& choice = inventory_mgr::instance().slot_add;
    if (state_current_ == slot_state::ADD) {
        choice.add_slot_add_ing(slot_index());
    } else if (state_current_ == slot_state::ADD_ING) {
        choice.remove_slot_add_ing(preset_, slot_index());
    } else if (state_current_ == slot_state::DISABLE_ADD_MODE && choice.is_slot_add_ing()) {
        // Reached only while a choice is under way. If the tokens would suffice, the cell's
        // position is the reason for the refusal, otherwise their number is.
        ns_notice::notice_mgr::instance().show_error_notice(
            choice.is_inven_slot_enough_to_add() ? "INVEN_SLOT_ADD_FAIL_NEAR" : "INVEN_SLOT_ADD_FAIL_COUNT");
    }
}

}  // namespace ns_inventory
