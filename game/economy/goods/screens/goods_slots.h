#pragma once
#include "engine/base/color.h"
#include "game/economy/rewards/screens/reward_tap_target.h"

class label;
class obj_cost;
class picture;

namespace ns_goods {

// A cost that opens its details when tapped. Its part "cost" is the kit's <cost>; show_have="true" adds the
// owned amount.
class goods_cost : public ns_reward::reward_tap_target {
  public:
    void bind(binder& b) override;

    bool set_info(const ns_reward::reward_data& in_cost);
    bool refresh();

  private:
    ref<obj_cost> obj_cost_;
    bool is_show_have_ = false;
};

// Base of the widgets that show any reward as the parts "picture" and "count". Each set_info is false for a
// reward without a type or an index.
class slot_abstract : public ns_reward::reward_tap_target {
  public:
    using reward_type = ns_reward::reward_enum::type;

    void bind(binder& b) override;

  protected:
    bool show(reward_type in_type, int in_index, std::string_view in_text);

    ref<label> txt_value_;

  private:
    ref<picture> img_pic_;
};

// A needed amount, in red when the player owns less. An amount that is the player's own keeps its colour.
class slot : public slot_abstract {
  public:
    bool set_info(reward_type in_type, int in_index, int in_value, bool in_is_mine);
};

// An amount or a range: "3-8".
class slot2 : public slot_abstract {
  public:
    bool set_info(reward_type in_type, int in_index, int in_value) {
        return set_info(in_type, in_index, in_value, in_value);
    }
    bool set_info(reward_type in_type, int in_index, int in_min, int in_max);
};

// The owned amount over the needed one: "3/5".
class slot3 : public slot_abstract {
  public:
    bool set_info(reward_type in_type, int in_index, int in_value);
};

// A given amount, or the owned one. No store raises the event that refreshes the latter.
class obj_goods_reward : public slot_abstract {
  public:
    void listen() override;

    bool set_info(reward_type in_type, int in_index, BBNumber in_value, bool in_is_mine);
    bool set_info_have(reward_type in_type, int in_index);
    bool refresh();

  private:
    bool is_mine_ = false;
};

}  // namespace ns_goods
