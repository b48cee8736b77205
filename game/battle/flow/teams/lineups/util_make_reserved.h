#pragma once
#include "game/roster/monster_enum.h"

// The line-up makers. They only queue make records on a team; the scene then makes the units one by one. All
// return false when the mode has no line-up to offer.
namespace ns_team {

class team_abstract;

namespace util_make_reserved_item {
// Queues one monster. False for an unknown monster, a row below 1 or a type of NONE.
bool make_item(team_abstract& inout_team, int in_monster_index, int in_lv, int in_row,
               ns_unit::monster::monster_enum::type_ingame in_type, int in_party_count);
}  // namespace util_make_reserved_item

namespace util_make_reserved_my {
bool make(team_abstract& inout_team);  // the hero, then the lineup or the intro's fixed soldiers
}

namespace util_make_reserved_enemy {
bool make(team_abstract& inout_team);  // by the current battle scene
}

}  // namespace ns_team
