#pragma once

namespace ns_team {

// The two sides of a battle.
struct team_enum {
    enum class team_type : int { NONE = -1, MY_TEAM, ENEMY_TEAM, END };

    static constexpr int MONSTER_COUNT_MAX = 5;
};

}  // namespace ns_team
