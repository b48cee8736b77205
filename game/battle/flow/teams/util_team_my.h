#pragma once
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/core/manager.h"

namespace ns_team {

// Queries and team-wide actions of the player's side.
class util_team_my : public manager<util_team_my>, public util_team_abstract {
  public:
    util_team_my() : util_team_abstract(team_enum::team_type::MY_TEAM) {}
};

}  // namespace ns_team
