#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/liveops/achievement/achievement_enum.h"

namespace ns_achievement {

// Pays the levels of achievements, and leads to where their measures grow.
class achievement_mgr : public manager<achievement_mgr> {
  public:
    folded_event<std::string> event_refresh;  // the id that changed last

    // Both take every level that has been reached, and show the result. take_reward is silent without one.
    bool take_reward(const std::string& in_id);
    bool take_reward_all();

    bool move(achievement_enum::condition in_condition);  // closes the mission popup
};

}  // namespace ns_achievement
