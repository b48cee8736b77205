#pragma once
#include <optional>
#include <string>

#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit::soldier {

// A snapshot of a soldier's numbers for screens.
struct soldier_stat_display {
    bool has_info = false;  // false: the team holds nothing of it, and these are the table's base values
    int lv = 0;
    int transcendence = 0;
    int awakening = 0;
    BBNumber attack, hp;            // with all that the team adds in every fight
    BBNumber attack_base, hp_base;  // before buffs

    std::string str_attack() const;
    std::string str_hp() const;
};

// Recomputes the record's stats for the current battle scene. None for an unknown soldier.
std::optional<soldier_stat_display> make_stat_display(int in_index, ns_team::team_enum::team_type in_team);

}  // namespace ns_unit::soldier
