#pragma once

#include "game/backpack/model/backpack_fwd.h"

namespace ns_inventory {

// Turns a fired item into an action of its team's hero.
struct util_action {
    using battle_data = ns_equipment::equipment_battle_data;

    static ns_unit::unit* find_target(const battle_data& in_entry);  // null when the item has nothing to do
    static bool do_action(const battle_data& in_entry, bool in_is_again);  // starts it in the next frame
    // For the battle skip: the effect at once, without animation or pause.
    static bool do_action_skip(const battle_data& in_entry);
};

}  // namespace ns_inventory
