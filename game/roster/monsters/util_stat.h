#pragma once
#include "game/battle/units/stat_enum.h"
#include "game/core/numbers/BBNumber.h"
#include "game/roster/monster_enum.h"

namespace ns_unit {
class unit_stat;
}
namespace ns_unit::monster {
struct monster_class_data;
struct monster_data;
}  // namespace ns_unit::monster

// A monster's stats, from its class, its level, the size of its group and the place of the battle.
namespace ns_unit::monster::util_stat {

struct stat_request {
    int lv = 1;
    monster_enum::type_ingame type_ingame = monster_enum::type_ingame::NORMAL;
    int party_count = -1;
    const monster_class_data* class_data = nullptr;  // null: the row's own
};

// False, with the stats untouched, below level 1 or without a class.
bool refresh_stat(const monster_data& in_row, const stat_request& in_request, unit_stat& out_stat);
// Attack or HP at a level: each level above 1 adds the growth of its band.
BBNumber calc_stat_type_1(BBNumber in_base, int in_lv, stat_enum::index in_stat);

}  // namespace ns_unit::monster::util_stat
