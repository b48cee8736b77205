#pragma once
#include <optional>

#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit_stat;
}

namespace ns_unit::hero {

// What the hero's gear gives: its ratings to the hero and every soldier, its two factors to soldiers.
struct gear_stat {
    BBNumber attack_factor, hp_factor;  // 0: none
    BBNumber critical, hit, defense, dodge;

    void set_ratings(unit_stat& inout_stat) const;
};

std::optional<gear_stat> gear_stat_of_team(ns_team::team_enum::team_type in_team);  // none without gear
std::optional<gear_stat> gear_stat_for_arena();  // that of total level 1, which everybody wears there

}  // namespace ns_unit::hero
