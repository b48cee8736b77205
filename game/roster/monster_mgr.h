#pragma once
#include "game/core/manager.h"

namespace ns_unit::monster {

struct monster_data;

// Everything that the tables know of monsters.
// to be built with game/roster
class monster_mgr : public manager<monster_mgr> {
  public:
    const monster_data* get_data(int in_monster_index) const;  // null for none
};

}  // namespace ns_unit::monster
