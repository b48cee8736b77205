#include "game/battle/units/stat_mgr.h"

namespace ns_unit {

std::string stat_mgr::str_name(stat_enum::index) { return {}; }

const sprite* stat_mgr::get_stat_icon(stat_enum::index) { return nullptr; }

}  // namespace ns_unit
