#pragma once
#include "engine/scene/component.h"
#include "engine/ui/press_target.h"
#include "game/economy/rewards/reward_data.h"

namespace ns_reward {

// Base of the widgets that show one reward and open its details when tapped. It needs no button, only
// something drawn on or below its node.
class reward_tap_target : public component, public press_target {
  public:
    void click(const pointer&) final;

    const reward_data& reward() const { return reward_; }

  protected:
    virtual void onClick();

    reward_data reward_;
};

}  // namespace ns_reward
