#pragma once
#include "game/core/manager.h"

namespace ns_unit {
struct unit_local_data;
}

namespace ns_unit::soldier {

// Everything that the tables know of soldiers.
// to be built with game/roster
class soldier_mgr : public manager<soldier_mgr> {
  public:
    const unit_local_data* get_data(int in_soldier_index) const;  // null for none
};

}  // namespace ns_unit::soldier
