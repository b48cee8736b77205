#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_battle {

// Ties the two halves of a team's damage together, so that neither falls behind: better soldiers make the
// backpack hit harder, and a better backpack makes the soldiers hit harder.
struct util_ratio_offset {
    using team_type = ns_team::team_enum::team_type;

    static BBNumber calc_ratio_offset_soldier(team_type in_team);   // multiplies attacks of backpack items
    static BBNumber calc_ratio_offset_backpack(team_type in_team);  // multiplies attacks of soldiers; >= 1
    static BBNumber calc_power_soldier(team_type in_team);          // of the lineup's living soldiers
    static BBNumber calc_backpack_base_dps(team_type in_team);
};

}  // namespace ns_battle
