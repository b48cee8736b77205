#pragma once
#include "game/core/manager.h"

namespace ns_unit {
struct unit_local_data;
}

namespace ns_unit::hero {

// Everything that the tables know of heroes.
// to be built with game/roster
class hero_mgr : public manager<hero_mgr> {
  public:
    const unit_local_data* get_data(int in_hero_index) const;  // null for none
};

}  // namespace ns_unit::hero
