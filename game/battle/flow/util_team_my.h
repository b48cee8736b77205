#pragma once
#include "game/battle/flow/util_team_abstract.h"
#include "game/core/manager.h"

namespace ns_team {

// The player's.
// to be built with game/battle/flow
class util_team_my : public manager<util_team_my>, public util_team_abstract {};

}  // namespace ns_team
