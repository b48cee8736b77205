#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "game/economy/rewards/reward_data.h"

namespace ns_reward {

class reward_card;

// Flies a swarm of a reward's icons to its counter:  <box component="ns_reward::reward_fly_effect"/>
// Unless use_global_event="false", it plays every reward_mgr::event_fly_effect_show while it is active.
class reward_fly_effect : public component {
  public:
    void bind(binder& b) override;
    void listen() override;

    // Raises reward_mgr::event_fly_effect_arrive once, with the first icon.
    void play(vec2 in_from_world, vec2 in_to_world, const reward_data& in_reward);

  private:
    reward_card* pop_item();
    void push_item(ref<reward_card> in_item);

    int item_count_ = 10;
    float fly_duration_ = 0.6f, fly_delay_max_ = 0.2f;  // seconds
    bool use_global_event_ = true;
    bool use_unscaled_ = false;
    std::vector<ref<reward_card>> pool_;
};

}  // namespace ns_reward
