#pragma once
#include "game/battle/abilities/ability_stat_data.h"

namespace ns_unit {
class unit;
}

// Abilities that act once, on the player's run, when a shrine offer, blessing, destiny card, relic or trap is
// gained. Every do_use returns whether the record took effect.
namespace ns_ability {

namespace util_use {
bool do_use(const ability_stat_data& in_record);  // tries the three groups below
}

// Food, coins, HP, revival and relics.
namespace util_use_direct {
bool do_use(const ability_stat_data& in_record);
}

// A lasting ability for a random soldier.
namespace util_use_random {
bool do_use(const ability_stat_data& in_record);
}

// A lasting ability for the soldier that a rule picks.
namespace util_use_target {
bool do_use(const ability_stat_data& in_record);
ns_unit::unit* find_target(ability_index in_index);  // the unit that the kind would pick now; may be null
}  // namespace util_use_target

}  // namespace ns_ability
