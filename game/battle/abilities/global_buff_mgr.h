#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"

namespace ns_global_buff {

// What a whole team is stronger by, and where that comes from.
// to be built with game/battle/abilities
class global_buff_mgr : public manager<global_buff_mgr> {
  public:
    void reset(ns_team::team_enum::team_type in_team);
};

}  // namespace ns_global_buff
