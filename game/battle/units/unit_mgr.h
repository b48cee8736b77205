#pragma once
#include "game/core/manager.h"

namespace ns_unit {

// All units of the running battle.
// to be built with game/battle/units
class unit_mgr : public manager<unit_mgr> {
  public:
    std::string str_lv(int64_t in_lv) const;  // "Lv 3"; empty below 1
};

}  // namespace ns_unit
