#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/economy/rewards/reward_enum.h"

class CustomColor;
class label;
class picture;
namespace ns_reward {
class reward_data;
}

// A cost with its icon, the kit's <cost part="cost"/>. While it is unaffordable the cost is red, or the
// balance if that is shown: "3/5".
//
// A CustomColor on the same node gives the affordable and the unaffordable colour.
class obj_cost : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    // False for an invalid cost.
    bool set_info(const ns_reward::reward_data& in_cost, bool in_show_have = false);
    void set_info(int64_t in_need, int64_t in_have, bool in_show_have = false);  // keeps the picture
    bool set_pic(ns_reward::reward_enum::type in_type, int in_index);

  private:
    ref<picture> img_pic_;
    ref<label> txt_cost_;
    ref<CustomColor> custom_color_txt_;
};
