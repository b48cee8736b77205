#pragma once
#include "engine/scene/component.h"
#include "game/economy/reward_data.h"

namespace ns_reward {

// Flies a reward's icons to its counter.
// to be built with game/economy
class reward_fly_effect : public component {
  public:
    bool play(vec2 /*in_from_world*/, vec2 /*in_to_world*/, const reward_data&) { return false; }
};

}  // namespace ns_reward
