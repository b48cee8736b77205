/*
 * Gives null for every index, so each lookup finds no monster.
 */
#include "game/roster/monster_mgr.h"

namespace ns_unit::monster {

const monster_data* monster_mgr::get_data(int) const { return nullptr; }

}  // namespace ns_unit::monster
