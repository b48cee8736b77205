#pragma once
#include "game/core/manager.h"

namespace ns_quest {

// Completes guide quests and pays their rewards.
// to be built with game/liveops
class quest_mgr : public manager<quest_mgr> {
  public:
    bool check_complete_already() { return false; }
};

}  // namespace ns_quest
