#pragma once
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/flow/effects/particle_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"

namespace ns_buff {
struct buff_data;
}
namespace ns_cooltime {
class cooltime;
}

namespace ns_team {

// Buffs that a team carries as a whole, as entries of its countdown list. They change no stat by themselves.
struct util_team_buff {
    // Only starts the countdown. The result says whether a stat changed, so it is always false.
    static bool do_buff(ns_buff::buff_enum::index in_index, team_enum::team_type in_team, float in_prob,
                        float in_duration);
    static bool check_enable(const ns_buff::buff_data& in_buff, float in_duration, float in_prob);
};

// The hooks that undo a team buff. The team calls them when such a countdown ends, and every few seconds.
struct util_team_buff_restore {
    static void status_restore_all(team_enum::team_type in_team, const ns_cooltime::cooltime& in_cooltime);
    static void status_restore(team_enum::team_type in_team, ns_buff::buff_enum::index in_index);
    // On the team's living units of that type; false when it has none.
    static bool hide_particle(ns_particle::particle_enum::type in_particle, team_enum::team_type in_team,
                              ns_unit::unit_enum::unit_type in_unit_type);
};

}  // namespace ns_team
