#pragma once
#include "engine/scene/component.h"

class label;
class picture;

namespace ns_reward {

class reward_data;

// One reward on a card: its picture and amount.
// to be built with game/economy: the flight to the counter, and the popup of a relic
class reward_card : public component {
  public:
    void bind(binder& b) override;
    bool set_info(const reward_data& in_reward);  // false unless it is goods or a relic

  private:
    ref<picture> img_pic_;
    ref<label> txt_value_;
};

}  // namespace ns_reward
