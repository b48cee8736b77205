#include "game/battle/units/unit_mgr.h"

namespace ns_unit {

std::string unit_mgr::str_lv(int64_t) const { return {}; }

}  // namespace ns_unit
