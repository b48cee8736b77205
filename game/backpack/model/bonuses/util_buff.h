#pragma once

#include "game/backpack/model/backpack_fwd.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_equipment {

// Raises an item's table value by the team's abilities and, for the player outside the arena, by the
// collected backpack cards.
struct util_buff {
    static BBNumber calc_buff(BBNumber in_base_value, team_type in_team, const equipment_data& in_row);
    static BBNumber calc_buff_compose_lv(BBNumber in_value, team_type in_team, int in_compose_lv);
    // Multipliers; 0 for none.
    static float calc_buff_using_backpack_card(team_type in_team, int in_generation,
                                               equipment_enum::type in_type, int in_tier);
    static float calc_buff_using_graduate_bonus(team_type in_team);
};

// The same for an item's table cooldown, in seconds.
struct util_buff_cooltime {
    static float calc_buff(float in_base_cooltime, team_type in_team, const equipment_data& in_row);
};

}  // namespace ns_equipment
