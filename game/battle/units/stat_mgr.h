#pragma once
#include "game/battle/units/stat_enum.h"
#include "game/core/manager.h"

struct sprite;

namespace ns_unit {

// How stats are named and shown.
// to be built with game/battle/units
class stat_mgr : public manager<stat_mgr> {
  public:
    std::string str_name(stat_enum::index in_index, bool in_is_brief = false) const;
    const sprite* get_stat_icon(stat_enum::index in_index) const;  // null for those without one
};

}  // namespace ns_unit
