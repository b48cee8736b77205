#pragma once
#include <vector>

#include "game/roster/monster_enum.h"

namespace ns_unit::monster {
struct monster_data;
}

namespace ns_team {

class team_abstract;

// The enemies of the maze cell on which the party stands. The line-up is saved on the cell, so that a retry
// or a resumed run meets the same monsters in the same places.
namespace util_make_reserved_game {

inline constexpr int ROW_1_COUNT_MAX = 2;
inline constexpr float ROW_2_DOUBLE_PROB = 0.5f;  // that a party of three has two ranged monsters at the back
inline constexpr int RETRY_COUNT_MAX = 5;         // class draws after one that has no monster for the stage

// A monster while the line-up is being shaped.
struct make_target {
    const ns_unit::monster::monster_data* data = nullptr;  // never null
    ns_unit::monster::monster_enum::type_ingame type_ingame =
        ns_unit::monster::monster_enum::type_ingame::NORMAL;
    int row = -1;  // -1: free to choose
};

bool make(team_abstract& inout_team);

// Applies the formation rules: three monsters at most, an elite or boss alone in its row, and never just one
// monster in front of one other. Afterwards every target has a row.
void shape_target_list(std::vector<make_target>& inout_targets, int in_stage);

}  // namespace util_make_reserved_game
}  // namespace ns_team
