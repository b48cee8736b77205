/*
 * Sums the strength of a backpack's items of one main type, for the saved state or for a drag that
 * has not been finished. Each preview builds a layout, changes that copy and passes it to the same
 * calc_power, so its number can be compared directly with the current one. The whole backpack is
 * worked out again each time, because moving one item can change the bonuses of its neighbours.
 * Empty results mean that there is nothing to preview.
 */
#include "game/backpack/model/bonuses/util_power.h"

#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_placement_bonus.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"

namespace ns_inventory {

namespace {

using ns_equipment::backpack_layout;
using ns_equipment::equipment_info;
using ns_equipment::equipment_info_mgr;
using ns_equipment::placed_item;
using ns_equipment::util_placement_bonus;

// With a cooldown the share is value per second, otherwise the value itself. A value of 60 with a
// ratio of 0.15 becomes 69; a cooldown of 3 seconds with a ratio of 0.5 then gives 69 * 1.5 / 3 =
// 34.5.
BBNumber calc_power_share(const backpack_layout& in_layout, const placed_item& in_placed) {
    const float value_ratio = util_placement_bonus::calc_value_ratio(in_layout, in_placed);
    const BBNumber value = in_placed.item.value() * util_placement_bonus::to_factor(value_ratio);
    const BBNumber cooltime =
        in_placed.row->is_cooltime_using() ? BBNumber(in_placed.item.cooltime()) : BBNumber();
    // Also keeps a cooldown of 0 out of the division below.
    if (cooltime.IsZeroOrBelow()) return BBNumber::RoundUp(value);
    const float speed_ratio = util_placement_bonus::calc_cooltime_ratio(in_layout, in_placed);
    // Multiplying by the speed factor equals dividing the cooldown by it, which is how the bonus
    // works on a real cooldown.
    return value * util_placement_bonus::to_factor(speed_ratio) / cooltime;
}

// Null when the team has no grid for the preset or no item matches the dragged index.
const equipment_info* find_dragged_item(team_type in_team, int in_preset) {
    if (!ns_equipment_equip::equipment_equip_info_mgr::get_item(in_team, in_preset)) return nullptr;
    return equipment_info_mgr::get_info(in_team, inventory_mgr::instance().drag.inventory_index_drag());
}

std::optional<backpack_layout> make_layout_after_drop(team_type in_team, int in_preset) {
    const drag_preview& preview = inventory_mgr::instance().drag.preview();
    const equipment_info* dragged = find_dragged_item(in_team, in_preset);
    // The preview belongs to a single preset, so asking about another one gives no layout.
    if (!dragged || !preview.is_enable || preview.preset != in_preset) return std::nullopt;

    backpack_layout layout(in_team, in_preset);
    // Replaced items must go before the new one is placed. place() doesn't test for overlap, and
    // an older item would keep the shared cells.
    for (const int index : preview.replace_list) layout.remove(index);
    layout.place(*dragged, preview.base_slot_index, preview.rot_index);
    return layout;
}

std::optional<ns_equipment::t4_cell_state> find_t4_cell_state(const backpack_layout& in_layout,
                                                              int in_inventory_index) {
    const placed_item* placed = in_layout.find(in_inventory_index);
    if (!placed) return std::nullopt;
    auto state = ns_equipment::util_t4_condition::calc_cell_state(in_layout, *placed);
    // An item without condition cells is reported like an item that isn't placed, so callers have
    // one case to handle.
    if (state.cells.empty()) return std::nullopt;
    return state;
}

}  // namespace

BBNumber util_power::calc_power(team_type in_team, int in_preset, power_type in_type) {
    // A negative preset stands for the team's current one.
    if (in_preset < 0)
        in_preset =
            ns_equipment_preset::equipment_preset_info_mgr::get_info_mgr(in_team).get_current_preset();
    return calc_power(backpack_layout(in_team, in_preset), in_type);
}

BBNumber util_power::calc_power(const backpack_layout& in_layout, power_type in_type) {
    const auto main_type = static_cast<equipment_enum::main_type>(in_type);  // numbered alike
    BBNumber sum;
    for (const placed_item& placed : in_layout.items()) {
        // Only items of the wanted type add to the sum, but the full layout is passed on, so
        // neighbours of other types still count towards the bonuses.
        if (placed.row->main_type() == main_type) sum += calc_power_share(in_layout, placed);
    }
    // Shares with a cooldown keep their fractions until here. Two of 34.5 make 69, while rounding
    // each one up first would make 70.
    return BBNumber::RoundUp(sum);
}

std::optional<BBNumber> util_power::calc_power_preview(team_type in_team, int in_preset, power_type in_type) {
    const auto layout = make_layout_after_drop(in_team, in_preset);
    if (!layout) return std::nullopt;
    return calc_power(*layout, in_type);
}

// Shows the power after a merge by raising the target one level in the copy; the stored item keeps
// its level. Returns nothing for a negative preset, unlike calc_power, or for a target already at
// the top level.
std::optional<BBNumber> util_power::calc_power_preview_compose(team_type in_team, int in_preset,
                                                               power_type in_type) {
    const int index = inventory_mgr::instance().drag.drag_compose_target_inventory_index();
    const equipment_info* target = equipment_info_mgr::get_info(in_team, index);
    if (in_preset < 0 || !target || target->is_compose_lv_max()) return std::nullopt;

    backpack_layout layout(in_team, in_preset);
    // If the target isn't in this preset's layout, nothing changes and the result is its plain
    // power.
    layout.set_compose_lv(index, target->compose_lv() + 1);
    return calc_power(layout, in_type);
}

// Gives the power with the dragged item back where the drag began, as the base for comparing a
// preview.
std::optional<BBNumber> util_power::calc_power_drag_base(team_type in_team, int in_preset,
                                                         power_type in_type) {
    const equipment_info* dragged = find_dragged_item(in_team, in_preset);
    const drag_origin& origin = inventory_mgr::instance().drag.origin();
    // A negative origin slot means the item did not come from a place on the grid, so there is no
    // earlier state to restore.
    if (!dragged || origin.base_slot_index < 0) return std::nullopt;

    backpack_layout layout(in_team, in_preset);
    // place() first removes the item if the saved grid still holds it, so it counts once either
    // way.
    layout.place(*dragged, origin.base_slot_index, origin.rot_index);
    return calc_power(layout, in_type);
}

std::optional<util_power::t4_cell_state> util_power::calc_t4_condition_cell_state(team_type in_team,
                                                                                  int in_preset,
                                                                                  int in_inventory_index) {
    return find_t4_cell_state(backpack_layout(in_team, in_preset), in_inventory_index);
}

std::optional<util_power::t4_cell_state> util_power::calc_t4_condition_cell_state_preview(team_type in_team,
                                                                                          int in_preset) {
    const auto layout = make_layout_after_drop(in_team, in_preset);
    if (!layout) return std::nullopt;
    // The dragged item is looked up at its new place in the copy, so its cells are judged against
    // the neighbours it would have after the drop.
    return find_t4_cell_state(*layout, inventory_mgr::instance().drag.inventory_index_drag());
}

}  // namespace ns_inventory
