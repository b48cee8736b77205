#pragma once

#include <optional>

#include "game/backpack/model/bonuses/util_t4_condition.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_inventory {

// The strength numbers beside the backpack, and what they would become if the current drag ended now. The
// drag is read from inventory_mgr::drag. A preview is none when it doesn't apply, and never changes the
// stores.
struct util_power {
    using power_type = equipment_enum::power_type;
    using t4_cell_state = ns_equipment::t4_cell_state;

    // Value per second of all placed items of the kind; for armour the plain sum. Preset -1: the one in use.
    static BBNumber calc_power(team_type in_team, int in_preset, power_type in_type);
    static BBNumber calc_power(const ns_equipment::backpack_layout& in_layout, power_type in_type);

    // With the dragged item at its drop place and the displaced items gone.
    static std::optional<BBNumber> calc_power_preview(team_type in_team, int in_preset, power_type in_type);
    // With the merge target one level higher.
    static std::optional<BBNumber> calc_power_preview_compose(team_type in_team, int in_preset,
                                                              power_type in_type);
    // With an item that was lifted off the grid still counted, so that the number doesn't drop on pick-up.
    static std::optional<BBNumber> calc_power_drag_base(team_type in_team, int in_preset, power_type in_type);

    static std::optional<t4_cell_state> calc_t4_condition_cell_state(team_type in_team, int in_preset,
                                                                     int in_inventory_index);
    static std::optional<t4_cell_state> calc_t4_condition_cell_state_preview(team_type in_team,
                                                                             int in_preset);
};

}  // namespace ns_inventory
