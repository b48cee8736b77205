#pragma once
#include <string>

#include "game/battle/units/hits/util_damage.h"

namespace ns_unit::util_damage {

// Runs the damage formula and returns the value after each step, one a line, for the developers' damage
// screen.
std::string str_debug_damage(ns_scene::scene_enum::index in_scene_index, const unit& in_attacker,
                             const unit& in_target, const damage_input& in_hit);

}  // namespace ns_unit::util_damage
