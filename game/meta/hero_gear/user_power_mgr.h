#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_party {
class party_info;
}

namespace ns_user {

// The one number that sums up a team's strength: its lineup's score, times a factor for each other way to
// grow. Every call recomputes it.
struct user_power_mgr {
    static BBNumber calc_team_power(ns_team::team_enum::team_type in_team);  // with its current lineup
    static BBNumber calc_team_power(ns_team::team_enum::team_type in_team,
                                    const ns_party::party_info& in_lineup);
};

}  // namespace ns_user
