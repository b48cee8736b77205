/*
 * Keeps the list of cells the player wants to open and turns it into open cells on request.
 * Choosing and dropping a cell change only this list and raise the refresh event; the grid itself
 * changes in apply_slot_add_ing. The neighbour tests treat open and chosen cells alike, so a
 * chosen cell can carry further ones.
 */
#include "game/backpack/model/grid/slot_add_choice.h"

#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_inventory {

using ns_equipment_equip::equipment_equip_info_mgr_my;

int slot_add_choice::inven_slot_count() {
    return ns_shop_equipment::shop_equipment_mgr::instance().get_inven_slot();
}

bool slot_add_choice::is_count_slot_add_full() {
    const grid& current = equipment_equip_info_mgr_my::instance().current();
    // A negative token count is taken as zero, so it can't hide that the grid is already full.
    return current.count_slot() + std::max(inven_slot_count(), 0) >= current.count_slot_max();
}

bool slot_add_choice::is_slot_add_ing_exist(int in_slot_index) const {
    return std::ranges::find(slots_, in_slot_index) != slots_.end();
}

bool slot_add_choice::is_slot_exist_for_add(const grid& in_grid, int in_row, int in_col) const {
    // A cell outside the full grid becomes slot -1, which slots_ can't hold because
    // add_slot_add_ing refuses negative numbers.
    const int slot = in_grid.limits().calc_slot_index(in_row, in_col);
    return in_grid.is_slot_exist(slot) || is_slot_add_ing_exist(slot);
}

bool slot_add_choice::is_slot_exist_near(const grid& in_grid, int in_row, int in_col) const {
    if (in_row < 0 || in_col < 0) return false;
    return std::ranges::any_of(CELL_SIDES, [&](row_col_data side) {
        return is_slot_exist_for_add(in_grid, in_row + side.row, in_col + side.col);
    });
}

// Grows outward from the open cells. With four rows, slot 5 the sole open cell and 13 and 9 chosen
// in that order, the first pass joins 9 but not 13; the second joins 13 through 9, so nothing is
// isolated.
bool slot_add_choice::has_isolated_slot(const grid& in_grid) const {
    std::vector<int> isolated = slots_;
    slot_add_choice joined;  // the cells that hang together with the open ones
    const auto joins = [&](int slot) {
        const row_col_data cell = in_grid.limits().calc_row_col(slot);
        if (!joined.is_slot_exist_near(in_grid, cell.row, cell.col)) return false;
        joined.slots_.push_back(slot);
        return true;
    };
    // Repeats because a cell joined late in one pass may be the neighbour that an earlier one
    // needs. It ends with the first pass that joins none.
    while (std::erase_if(isolated, joins) > 0) {
    }
    return !isolated.empty();
}

bool slot_add_choice::add_slot_add_ing(int in_slot_index) {
    // The token test is strict, as the new cell needs a token of its own: with two tokens and two
    // chosen cells, 2 > 2 fails.
    if (in_slot_index < 0 || !is_inven_slot_enough_to_add() || is_slot_add_ing_exist(in_slot_index))
        return false;
    slots_.push_back(in_slot_index);
    inventory_mgr::instance().event_refresh.raise(team_type::MY_TEAM);
    return true;
}

bool slot_add_choice::remove_slot_add_ing(int in_preset, int in_slot_index) {
    const grid* preset_grid = equipment_equip_info_mgr_my::instance().get_item(in_preset);
    if (!preset_grid || std::erase(slots_, in_slot_index) == 0) return false;
    // The cell is already out of the list here, so the check sees the choice as it would be
    // without it. A refusal puts it back.
    if (has_isolated_slot(*preset_grid)) {
        slots_.push_back(in_slot_index);
        return false;
    }
    inventory_mgr::instance().event_refresh.raise(team_type::MY_TEAM);
    return true;
}

void slot_add_choice::reset_slot_add_ing(bool in_is_dispatch) {
    slots_.clear();
    if (in_is_dispatch) inventory_mgr::instance().event_refresh.raise(team_type::MY_TEAM);
}

bool slot_add_choice::apply_slot_add_ing(int in_preset) {
    if (inven_slot_count() < slot_add_ing_count()) return false;
    bool did_open = false;
    for (const int slot : slots_)
        did_open |= equipment_equip_info_mgr_my::instance().add_slot(in_preset, slot);
    if (!did_open) return false;

    reset_slot_add_ing(true);
    ns_save_data::save_data_mgr::instance().save_auto();
    inventory_mgr::instance().event_slot_add_succ.raise();
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("INVEN_SLOT_ADD_SUCC"));
    return true;
}

}  // namespace ns_inventory
