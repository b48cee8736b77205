/*
 * Shows a team's grid as a column-by-column array of cells and converts between world points,
 * cells and item positions. make_items() must succeed first, as it fixes the preset, the first
 * cell shown and the size that the conversions rely on. During a drag check_enter() takes the item
 * out of the model, refresh_slot() previews each position, and check_exit() merges or places it;
 * put_back() restores the old place. Preview and drop use the same two searches, find_drop_place()
 * and find_merge_target(), so they follow the same rules.
 */
#include "game/backpack/screens/grid/inven_abstract.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_equip_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/screens/grid/equipment_list.h"
#include "game/backpack/screens/grid/inven_slot.h"
#include "game/backpack/screens/grid/util_rune_link.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/core/node_helpers.h"
#include "game/tutorial/tutorial_mgr.h"

REGISTER_COMPONENT(ns_inventory::inven_hud);
REGISTER_COMPONENT(ns_inventory::inven_view);
REGISTER_COMPONENT(ns_inventory::arrange::inven);
REGISTER_COMPONENT(ns_inventory::arrange_shop::inven_shop);

namespace ns_inventory {

using ns_equipment::equipment_info_mgr;
using ns_equipment::equipment_mgr;
using ns_equipment_equip::equipment_equip_info;
using ns_equipment_equip::equipment_equip_info_mgr;
using ns_equipment_equip::equipment_equip_mgr;
using slot_state = inventory_enum::slot_state;

void inven_abstract::bind(binder& b) { b.rows("cell", template_item_); }

equipment_list_abstract* inven_abstract::list() const { return list_.get(); }
void inven_abstract::set_list(equipment_list_abstract& in_list) { list_ = &in_list; }

// ---- cells

bool inven_abstract::make_items(int in_preset) {
    const equipment_equip_info* grid = equipment_equip_info_mgr::get_item(team_, in_preset);
    // No grid for this preset: the cells and the previous preset stay untouched.
    if (!grid) return false;
    const grid_limits& limits = grid->limits();
    preset_ = in_preset;
    // A trimmed grid starts above and left of the base cell by the rows and columns added there:
    // with row_base 3 and one row added on top, the first row shown is 2.
    first_ = options_.is_show_all ? row_col_data{0, 0}
                                  : row_col_data{limits.row_base - grid->slot_add_up(),
                                                 limits.col_base - grid->slot_add_left()};
    rows_ = options_.is_show_all ? limits.row_max : grid->row();
    cols_ = options_.is_show_all ? limits.col_max : grid->col();
    // Must precede the loop, because center_of() measures from this rectangle.
    body().rect()->set_size({cols_ * SLOT_SIZE.x, rows_ * SLOT_SIZE.y});

    // Only a different count discards the cells. A change from 2x6 to 3x4 reuses all twelve, since
    // the loop gives each one its cell, state and position anew.
    if (std::ssize(items_) != rows_ * cols_) dispose_game_obj_list(items_);
    items_.resize(rows_ * cols_);
    for (int i = 0; i < rows_ * cols_; ++i) {
        if (!items_[i]) items_[i] = template_item_.make<inven_slot>();
        if (!items_[i]) return false;
        // Counts down a column before going right: with 5 rows, i = 7 is 2 rows down in the second
        // column. get_slot() relies on the same order.
        const row_col_data cell{first_.row + i % rows_, first_.col + i / rows_};
        items_[i]->set_info(team_, preset_, cell, calc_slot_state(*grid, cell));
        items_[i]->body().set_position(center_of(cell));
    }
    inventory_mgr::instance().event_size_refresh.raise(options_.is_hud);
    return true;
}

slot_state inven_abstract::calc_slot_state(const equipment_equip_info& in_grid, row_col_data in_cell) const {
    // The order of the tests matters. An open cell is never offered for adding, and a cell already
    // chosen stays ADD_ING even when the tokens no longer suffice for another.
    if (in_grid.is_slot_exist(in_cell.row, in_cell.col)) return slot_state::ENABLE;
    if (options_.is_editable) {
        const slot_add_choice& choice = inventory_mgr::instance().slot_add;
        if (choice.is_slot_add_ing_exist(in_grid.limits().calc_slot_index(in_cell.row, in_cell.col)))
            return slot_state::ADD_ING;
        if (choice.is_inven_slot_enough_to_add() &&
            choice.is_slot_exist_near(in_grid, in_cell.row, in_cell.col))
            return slot_state::ADD;
    }
    return options_.is_show_all ? slot_state::DISABLE_ADD_MODE : slot_state::DISABLE;
}

vec2 inven_abstract::center_of(row_col_data in_cell) const {
    const area whole = body().rect()->local_area();
    // Rows count downward while y grows upward, hence the subtraction from the top. The 0.5 moves
    // from the cell's corner to its middle.
    return {whole.x + (in_cell.col - first_.col + 0.5f) * SLOT_SIZE.x,
            whole.top() - (in_cell.row - first_.row + 0.5f) * SLOT_SIZE.y};
}

inven_slot* inven_abstract::get_slot(row_col_data in_cell) const {
    const int row = in_cell.row - first_.row, col = in_cell.col - first_.col;
    // Both coordinates need their own check. With 5 rows, row 5 of column 0 would give index 5,
    // which is really row 0 of column 1.
    return row >= 0 && row < rows_ && col >= 0 && col < cols_ ? items_[row + rows_ * col].get() : nullptr;
}

std::optional<row_col_data> inven_abstract::find_slot_base(vec2 in_world) const {
    const area whole = body().rect()->local_area();
    const vec2 local = body().to_local(in_world);
    // Also covers a grid whose cells have not been made yet.
    if (items_.empty() || !whole.contains(local)) return std::nullopt;
    const vec2 inside = local - whole.low();
    // inside.y is measured from the bottom, so the row is counted back from the last one: with 5
    // rows from row 0, a point half a cell above the bottom edge is in row 4.
    return row_col_data{first_.row + rows_ - 1 - static_cast<int>(inside.y / SLOT_SIZE.y),
                        first_.col + static_cast<int>(inside.x / SLOT_SIZE.x)};
}

bool inven_abstract::is_in_inven(const item_view& in_view) const {
    const equipment_equip_info* grid = equipment_equip_info_mgr::get_item(team_, preset_);
    return grid && grid->is_equipped(in_view.inventory_index());
}

bool inven_abstract::set_obj_pos(item_view& inout_view) const {
    if (!is_in_inven(inout_view)) return false;
    const equipment_equip_info& grid = *equipment_equip_info_mgr::get_item(team_, preset_);
    const row_col_data base =
        grid.limits().calc_row_col(grid.get_base_slot_index(inout_view.inventory_index()));
    // The model stores the cell of the footprint's {0, 0}, but a view is positioned by its center.
    // For an item two cells wide, {0, 0} lies half a cell left of the center, so the view goes
    // half a cell right of the base cell. The footprint must already have the right rotation.
    const vec2 center = center_of(base) - inout_view.footprint().center_of({0, 0});
    // The view is not a child of the grid, so the point goes through world space into its parent's
    // space.
    inout_view.set_pos(inout_view.body().parent()->to_local(body().to_world(center)));
    return true;
}

void inven_abstract::ani_slot_open() {
    for (const auto& slot : items_) {
        if (slot && slot->state_current() == slot_state::ENABLE) slot->ani_open();
    }
}

// ---- dragging

inven_abstract::drop_place inven_abstract::find_drop_place(const item_view& in_view) const {
    const std::optional<row_col_data> base = find_slot_base(in_view.pos_left_top_center());
    // Outside the shown cells the empty place is returned: base -1, no occupants, does not fit.
    if (!base || !get_slot(*base)) return {};
    drop_place place{.base_slot_index = get_slot(*base)->slot_index(), .fits = true};
    for (const row_col_data offset : in_view.footprint().cells) {
        inven_slot* slot = get_slot({base->row + offset.row, base->col + offset.col});
        // An occupied cell still fits, because the occupant can make way; only a closed or absent
        // cell rules it out. The loop goes on after a failure, so that an item hanging over the
        // edge still reports the cells and occupants it does cover.
        place.fits &= slot && slot->state_current() == slot_state::ENABLE;
        if (!slot) continue;
        place.slots.push_back(slot);
        const int occupant = slot->equipment_inventory_index();
        // An occupant that lies under several of the item's cells is listed once, as each is taken
        // out once on a drop. A negative index is an empty cell.
        if (occupant >= 0 && std::ranges::count(place.occupants, occupant) == 0)
            place.occupants.push_back(occupant);
    }
    // Open cells are not enough: the model can still refuse to equip this item in this preset.
    place.fits &= equipment_equip_mgr::instance().is_equip_enable(preset_, in_view.inventory_index(), true) ==
                  equipment_equip_mgr::equip_result::OK;
    return place;
}

void inven_abstract::check_enter(item_view& in_view) {
    // Copied before the item is taken out, so that put_back() still knows its cell and rotation.
    old_place_ = inventory_mgr::instance().drag.origin();
    equipment_equip_mgr::instance().take_out(preset_, in_view.inventory_index());
    equipment_mgr::instance().event_power_refresh.raise();
    if (list_) list_->hide_star_list();
    // Shows the preview at once, without waiting for the first move.
    refresh_slot(in_view);
}

void inven_abstract::refresh_slot(item_view& in_view) {
    const drop_place place = find_drop_place(in_view);
    const int merge_target = find_merge_target(in_view, place);
    for (const auto& slot : items_) {
        if (!slot) continue;
        // Cells under the item show whether a drop would be accepted, and a merge counts even
        // where the item does not fit. The other cells are switched off, which clears the previous
        // position.
        if (std::ranges::count(place.slots, slot.get()) > 0)
            slot->set_on(place.fits || merge_target >= 0);
        else
            slot->set_off();
    }

    drag_state& drag = inventory_mgr::instance().drag;
    // A twin that was left must be announced, because the preview below clears it in silence.
    if (merge_target < 0) drag.set_drag_compose_target(-1);
    drag.set_drag_power_preview(
        {preset_, place.base_slot_index, in_view.rot_index(), place.occupants, place.fits});
    drag.set_drag_compose_target(merge_target);
    // Occupants are pushed out only when the item fits, so otherwise none of them is passed on to
    // shake.
    if (list_)
        list_->refresh_tween_rot(in_view, merge_target,
                                 place.fits ? std::span(place.occupants) : std::span<const int>());
}

// Clears only what is seen; the merge target and power preview in the drag state stay as they are.
void inven_abstract::reset_slot() {
    for (const auto& slot : items_) {
        if (slot) slot->set_off();
    }
    if (list_) list_->tween_stop();
}

// A twin under the item's cells. Where the item can't be placed, also one that it is aimed at, and in the
// lesson on merging always one that it touches.
int inven_abstract::find_merge_target(const item_view& in_view, const drop_place& in_place) const {
    // Runs before the test of fits, so a twin under any of the cells is merged with instead of
    // being pushed out. With several twins the first in cell order wins.
    for (const int occupant : in_place.occupants) {
        if (equipment_mgr::is_compose_enable(in_view.equipment_info(),
                                             equipment_info_mgr::get_info(team_, occupant)))
            return occupant;
    }
    const bool is_lesson = ns_tutorial::tutorial_mgr::instance().is_playing(
        {ns_tutorial::tutorial_enum::index::EQUIPMENT_COMPOSE});
    if (!list_ || (in_place.fits && !is_lesson)) return -1;
    const item_view* touched =
        list_->find_equipment_obj_compose(in_view, is_lesson ? in_view.world_area() : in_view.world_aim());
    return touched ? touched->inventory_index() : -1;
}

void inven_abstract::check_exit(item_view& in_view) {
    // Searched afresh instead of remembered from the last preview, so the drop goes by the item's
    // position and the model's state at this moment.
    const drop_place place = find_drop_place(in_view);
    const int merge_target = find_merge_target(in_view, place);
    if (merge_target >= 0) {
        // A merge ends the drop: no occupant is moved, and in_view is not touched after this call.
        equipment_mgr::instance().do_compose(in_view.inventory_index(), merge_target);
        return;
    }
    // The item then stays out of the grid, as check_enter() left it, and put_back() can return it.
    if (!place.fits) return;

    equipment_equip_mgr& placements = equipment_equip_mgr::instance();
    // The occupants leave before the item is set, so that its cells are free. They become unplaced
    // items.
    for (const int occupant : place.occupants) placements.take_out(preset_, occupant);
    equipment_mgr::instance().event_power_refresh.raise();
    if (!placements.equip_set(preset_, in_view.inventory_index(), place.base_slot_index, in_view.rot_index()))
        return;
    // Moves the view from where the finger let go to exactly over its cells.
    set_obj_pos(in_view);
    in_view.ani_play(item_view::ANI_NAME_PUT);
}

void inven_abstract::put_back(item_view& in_view) {
    // The item was not placed when the drag began, so there is no cell to return to.
    if (old_place_.base_slot_index < 0) return;
    // Undoes turns made in the hand. It has to come before set_obj_pos(), which centers the view
    // by its current footprint.
    in_view.set_rot_index(old_place_.rot_index);
    equipment_equip_mgr::instance().equip_set(preset_, in_view.inventory_index(), old_place_.base_slot_index,
                                              old_place_.rot_index, {.is_auto = true});
    equipment_mgr::instance().event_power_refresh.raise();
    set_obj_pos(in_view);
}

// ---- rune links

void inven_abstract::refresh_rune_target_highlight_all() {
    // preset_ is -1 until make_items() has found a grid.
    if (!list_ || preset_ < 0) return;
    std::optional<util_rune_link::held_item> held;
    if (const item_view* view = list_->find_held(); view && view->equipment_info()) {
        // The held item is out of the model, so it is passed separately, as if it lay on the cell
        // beneath it. Away from the grid there is no such cell and it takes no part.
        if (const auto base = find_slot_base(view->pos_left_top_center()))
            held.emplace(*view->equipment_info(), view->rot_index(), *base);
    }
    const auto links = util_rune_link::make_links(team_, preset_, held ? &*held : nullptr);

    std::vector<vec2> targets;
    for (const auto& view : list_->items()) {
        if (!view) continue;
        targets.clear();
        const int index = view->inventory_index();
        // Each link is seen from both ends: if rune 4 points at item 9, view 4 gets the center of
        // 9 and view 9 gets the center of 4.
        for (const util_rune_link::link& link : links) {
            if (link.rune != index && link.target != index) continue;
            if (const item_view* other = list_->get_obj(link.rune == index ? link.target : link.rune))
                targets.push_back(other->pos_center_item());
        }
        // Called with an empty list too, so that a view whose links are gone is told so.
        view->refresh_vfx_rune(targets);
    }
}

}  // namespace ns_inventory
