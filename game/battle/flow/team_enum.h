#pragma once

namespace ns_team {

struct team_enum {
    enum class team_type : int { NONE = -1, MY_TEAM, ENEMY_TEAM, END };
};

}  // namespace ns_team
