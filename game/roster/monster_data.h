#pragma once
#include "game/battle/units/unit_local_data.h"
#include "game/roster/monster_enum.h"

namespace ns_unit::monster {

// One row of the table of monsters.
// to be built with game/roster
struct monster_data : unit_local_data {
    monster_enum::type type = monster_enum::type::NONE;
};

}  // namespace ns_unit::monster
