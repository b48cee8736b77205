#pragma once

// The enemy line-ups of the two dungeons. Each is a single monster.
namespace ns_team {

class team_abstract;

namespace util_make_reserved_dungeon_mimic {
bool make(team_abstract& inout_team);  // a mimic, or the grand one at the corridor's end
}

namespace util_make_reserved_dungeon_vell {
bool make(team_abstract& inout_team);  // a floor keeps its monster until it is cleared
int calc_lv(int in_floor);             // -1 for a floor without a reference stage
}  // namespace util_make_reserved_dungeon_vell

}  // namespace ns_team
