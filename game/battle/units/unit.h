#pragma once

namespace ns_unit {

// Somebody who fights.
// to be built with game/battle/units
class unit {
  public:
    int get_unit_index() const;  // its row in the table of its kind
};

}  // namespace ns_unit
