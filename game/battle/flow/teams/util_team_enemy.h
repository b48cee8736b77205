#pragma once
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/core/manager.h"

namespace ns_team {

// Queries and team-wide actions of the enemy side.
class util_team_enemy : public manager<util_team_enemy>, public util_team_abstract {
  public:
    util_team_enemy() : util_team_abstract(team_enum::team_type::ENEMY_TEAM) {}
};

}  // namespace ns_team
