#pragma once
#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/economy/rewards/reward_data.h"

class label;

namespace ns_reward {
class reward_fly_effect;
}
namespace ns_scene_game {
class run_goods_counter;
}

// The two panels of the go-upstairs popup. They only preview what the climb brings, in real time.
namespace ns_stage::go_upstair {

// The floor change, and the coins and food counting up.
class obj_go_upstair_info : public component {
  public:
    void bind(binder& b) override;
    void refresh();

  private:
    void play_value(const ref<label>& in_count, const ref<label>& in_delta, int in_from, int in_to);

    ref<label> txt_floor_, txt_coin_, txt_food_, txt_coin_delta_, txt_food_delta_;
};

// One slot per gain, whose icons then fly into the counters.
class obj_go_upstair_reward : public component {
  public:
    void bind(binder& b) override;
    bool refresh();  // true when there is a gain to show
    float duration_total() const;

  private:
    struct gain {
        ns_reward::reward_data reward;
        int amount_after;
        ref<ns_scene_game::run_goods_counter> counter;
        ref<node> slot;
    };

    routine co_play();

    row_maker slot_row_;
    ref<ns_reward::reward_fly_effect> fly_effect_;
    ref<ns_scene_game::run_goods_counter> obj_coin_, obj_food_;
    std::vector<gain> gains_;
};

}  // namespace ns_stage::go_upstair
