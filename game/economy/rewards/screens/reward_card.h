#pragma once
#include "engine/scene/component.h"
#include "game/economy/rewards/reward_data.h"

class animator;
class label;
class picture;

namespace ns_reward {

// A find in the maze, on a card: goods then fly to their counter in the HUD, and a relic opens its popup. The
// flying icons are cards too. An animator on its node may have the states "idle" and "fly".
class reward_card : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    bool set_info(const reward_data& in_reward);  // false unless it is goods or a relic
    void do_fly(const reward_data& in_reward);

  private:
    static constexpr std::string_view ANI_NAME_IDLE = "idle", ANI_NAME_FLY = "fly";
    static constexpr float FLY_DELAY_SEC = 0.3f, RELIC_DELAY_SEC = 1;

    routine request_fly(reward_data in_reward);
    routine show_relic(int in_id);

    ref<picture> img_pic_;
    ref<label> txt_value_;
    ref<animator> animator_;
};

}  // namespace ns_reward
