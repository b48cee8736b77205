#pragma once
#include "game/core/numbers/BBNumber.h"
#include "game/roster/soldiers/soldier_enum.h"

// Ability ratios that grow with a soldier's level, from the rule constants of its grade. 0 when a constant is
// missing. The shipped soldiers don't use them: their abilities grow by transcendence.
namespace ns_unit::soldier::util_ability_levelup {

BBNumber calc_ratio_party(soldier_enum::grade in_grade, int in_lv);
BBNumber calc_ratio_have(soldier_enum::grade in_grade, int in_lv);

}  // namespace ns_unit::soldier::util_ability_levelup
