#pragma once
#include "engine/scene/component.h"

class label;
class picture;

namespace ns_reward {

class reward_data;

// Shows one reward:  <reward component="ns_reward::list_reward"/>
// to be built with game/economy
class list_reward : public component {
  public:
    void bind(binder& b) override;
    bool set_info(const reward_data& in_reward, bool in_show_have,
                  bool in_show_value);  // false for no valid one

  private:
    ref<picture> img_pic_;
    ref<label> txt_count_;
};

}  // namespace ns_reward
