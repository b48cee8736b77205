#include "game/battle/units/unit.h"

namespace ns_unit {

int unit::get_unit_index() const { return -1; }

}  // namespace ns_unit
