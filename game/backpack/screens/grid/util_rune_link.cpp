/*
 * Works out, for display only, which runes link to which items and which stars around an item are
 * lit. Both answers come from backpack_layout snapshots, and where an item is held over the grid,
 * from a second snapshot without the items that it would cover. make_links and make_rune_stars
 * share get_rune_target_list, so links and lit stars follow the same rule. The held item is in
 * neither snapshot, which is why its contact with a rune is tested by geometry instead of by
 * lookup.
 */
#include "game/backpack/screens/grid/util_rune_link.h"

#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_power.h"
#include "game/backpack/model/bonuses/util_rune.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/grid_limits.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_data.h"

namespace ns_inventory {

namespace {

using ns_equipment::backpack_layout;
using ns_equipment::placed_item;
using ns_equipment::util_rune;
using ns_equipment::util_t4_condition;
using rune_type = equipment_enum::rune_type;
using neighbour_list = std::vector<const placed_item*>;

row_col_data cell_plus(row_col_data in_a, row_col_data in_b) {
    return {in_a.row + in_b.row, in_a.col + in_b.col};
}

// An item that touches the cell on several sides is listed once, so a rune never gets the same
// target twice from here.
neighbour_list find_neighbours(const backpack_layout& in_layout, row_col_data in_cell) {
    neighbour_list found;
    for (const row_col_data side : CELL_SIDES) {
        const placed_item* item = in_layout.item_at(in_cell.row + side.row, in_cell.col + side.col);
        if (item && std::ranges::find(found, item) == found.end()) found.push_back(item);
    }
    return found;
}

// The backpack after a drop, which pushes out what the held item covers.
backpack_layout without_covered(backpack_layout in_layout, const util_rune_link::held_item& in_held) {
    // The layout was passed by value, so removing items here leaves the caller's layout as it was.
    // Each cell is looked up after the earlier removals.
    const item_footprint footprint(in_held.item.appearance_type(), in_held.rot_index);
    for (const row_col_data offset : footprint.cells) {
        const row_col_data cell = cell_plus(in_held.base, offset);
        if (const placed_item* covered = in_layout.item_at(cell.row, cell.col))
            in_layout.remove(covered->item.inventory_index());
    }
    return in_layout;
}

bool does_rune_reach(const backpack_layout& in_layout, const placed_item& in_rune,
                     const util_rune_link::held_item& in_held) {
    const item_footprint footprint(in_held.item.appearance_type(), in_held.rot_index);
    // The layout can't answer for the held item, so each cell beside the rune is turned into an
    // offset from the held base and checked against the footprint. With a rune's neighbour cell at
    // (2, 4) and the held base at (1, 4), the offset is (1, 0).
    const bool is_touching = std::ranges::any_of(CELL_SIDES, [&](row_col_data side) {
        const row_col_data cell = cell_plus(in_rune.base, side);
        return footprint.covers({cell.row - in_held.base.row, cell.col - in_held.base.col});
    });
    return is_touching &&
           util_rune::does_strengthen(in_layout, in_rune.row->rune_type(), in_rune.base,
                                      *in_held.item.equipment_data(), in_held.item.inventory_index());
}

std::vector<star_list::star> make_t4_stars(const ns_equipment::equipment_info& in_item, int in_rot_index,
                                           std::optional<row_col_data> in_base) {
    const drag_state& drag = inventory_mgr::instance().drag;
    // The preview state counts only while this very item is being dragged and its preview is on.
    // Otherwise the state of the item as placed is used.
    const bool is_previewed =
        drag.inventory_index_drag() == in_item.inventory_index() && drag.preview().is_enable;
    const auto state =
        is_previewed ? util_power::calc_t4_condition_cell_state_preview(in_item.team(), in_item.preset())
                     : util_power::calc_t4_condition_cell_state(in_item.team(), in_item.preset(),
                                                                in_item.inventory_index());
    const auto contributes = [&](row_col_data in_offset) {
        if (!state || !in_base) return false;
        const auto cell = std::ranges::find(state->cells, cell_plus(*in_base, in_offset));
        // cell_on runs parallel to cells, so the position found in one is the index into the
        // other. A cell that isn't in the list leaves its star unlit.
        return cell != state->cells.end() && state->cell_on[cell - state->cells.begin()];
    };
    std::vector<star_list::star> stars;
    // The base 0, 0 makes the list relative to the item, as star offsets must be. contributes adds
    // the real base again.
    for (const row_col_data offset :
         util_t4_condition::make_condition_cell_list(*in_item.equipment_data(), in_rot_index, 0, 0))
        stars.push_back({offset, contributes(offset)});
    return stars;
}

// A rune fills one cell, so its stars are the same in every rotation.
std::vector<star_list::star> make_rune_stars(const ns_equipment::equipment_info& in_rune,
                                             std::optional<row_col_data> in_base) {
    backpack_layout layout(in_rune.team(), in_rune.preset());
    std::vector<int> targets;
    if (in_base) {
        // Clears the rune's own cell first, which also takes out the rune itself if it already
        // lies there. The targets depend only on its type and cell, so it needn't be in the
        // layout.
        layout = without_covered(layout, {in_rune, equipment_enum::ROT_INDEX_BASE, *in_base});
        targets =
            util_rune_link::get_rune_target_list(layout, in_rune.equipment_data()->rune_type(), *in_base);
    }
    std::vector<star_list::star> stars;
    for (const row_col_data side : CELL_SIDES) {
        const placed_item* item =
            in_base ? layout.item_at(in_base->row + side.row, in_base->col + side.col) : nullptr;
        // The test is per side, so a strengthened item that lies along two sides lights both
        // stars.
        stars.push_back({side, item && std::ranges::count(targets, item->item.inventory_index()) > 0});
    }
    return stars;
}

}  // namespace

std::vector<int> util_rune_link::get_rune_target_list(const backpack_layout& in_layout, rune_type in_rune,
                                                      row_col_data in_cell) {
    std::vector<int> targets;
    for (const placed_item* each : find_neighbours(in_layout, in_cell)) {
        const int index = each->item.inventory_index();
        if (util_rune::does_strengthen(in_layout, in_rune, in_cell, *each->row, index))
            targets.push_back(index);
    }
    return targets;
}

std::vector<util_rune_link::link> util_rune_link::make_links(team_type in_team, int in_preset,
                                                             const held_item* in_held) {
    // Links between placed items are taken from the layout as it is now, even for items that the
    // held one would push out. Only links of the held item use after_drop.
    const backpack_layout layout(in_team, in_preset);
    const backpack_layout after_drop = in_held ? without_covered(layout, *in_held) : layout;
    std::vector<link> links;
    const auto add_targets = [&](const backpack_layout& in_layout,
                                 const ns_equipment::equipment_info& in_rune, row_col_data in_cell) {
        for (const int target :
             get_rune_target_list(in_layout, in_rune.equipment_data()->rune_type(), in_cell))
            links.push_back({in_rune.inventory_index(), target});
    };

    // Turns false at the first rune that reaches the held item, which limits it to one link. It
    // starts false for a held rune, which is handled after the loop.
    bool is_held_open = in_held && !in_held->item.is_rune();
    for (const auto* item : ns_equipment::equipment_mgr::instance().make_equipment_list(
             true, equipment_enum::main_type::RUNE, in_team, in_preset)) {
        const placed_item* rune = layout.find(item->inventory_index());
        // Runes that are owned but not on the grid have no cell to link from.
        if (!rune) continue;
        add_targets(layout, *item, rune->base);
        // A rune that the held item would cover is missing from after_drop and so can't be linked
        // to it.
        if (is_held_open && after_drop.find(item->inventory_index()) &&
            does_rune_reach(after_drop, *rune, *in_held)) {
            links.push_back({item->inventory_index(), in_held->item.inventory_index()});
            is_held_open = false;
        }
    }
    if (in_held && in_held->item.is_rune()) add_targets(after_drop, in_held->item, in_held->base);
    return links;
}

std::vector<star_list::star> util_rune_link::make_stars(const ns_equipment::equipment_info& in_item,
                                                        int in_rot_index,
                                                        std::optional<row_col_data> in_base) {
    if (!in_item.is_valid()) return {};
    std::vector<star_list::star> stars;
    // The condition stars take precedence, so an item gets one kind of star or the other, never
    // both. Items of neither kind get none.
    if (util_t4_condition::is_target(*in_item.equipment_data()))
        stars = make_t4_stars(in_item, in_rot_index, in_base);
    else if (util_rune::is_rune_effect_adjacent(in_item.type()))
        stars = make_rune_stars(in_item, in_base);
    // Offsets can be checked against the grid only once a base is known. Without one the whole
    // pattern is returned, unlit.
    if (in_base) {
        std::erase_if(stars, [&](const star_list::star& in_star) {
            const row_col_data cell = cell_plus(*in_base, in_star.offset);
            return !grid_limits::of().contains(cell.row, cell.col);
        });
    }
    return stars;
}

}  // namespace ns_inventory
