/*
 * Gives null for every index, so each lookup finds no hero.
 */
#include "game/roster/hero_mgr.h"

namespace ns_unit::hero {

const unit_local_data* hero_mgr::get_data(int) const { return nullptr; }

}  // namespace ns_unit::hero
