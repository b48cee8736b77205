#pragma once
#include "engine/base/routine.h"
#include "engine/scene/component.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/meta/collections/roulette/roulette_enum.h"

class animator;
class label;
class picture;

namespace ns_roulette::popup {

// One slot of the wheel. A tap explains its prize.
class wheel_item : public component {
  public:
    void bind(binder& b) override;
    void set_info(const ns_reward::reward_data& in_reward);

  private:
    void onClick();

    ref<picture> img_pic_;
    ref<label> txt_value_;
    ns_reward::reward_data reward_data_;
};

// The turning disc. Slot k lies at k x 60 degrees from the bottom, and the pointer stands at the top.
class wheel : public component {
  public:
    static constexpr float ANGLE_STEP = 60, ANGLE_POINTER = 180;
    static constexpr float SPIN_SEC = 3, FINISH_SEC = 0.5f;
    static constexpr int SPIN_TURNS = 7;

    void bind(binder& b) override;
    void became_inactive() override { show_prize(); }  // closed while it turned

    void set_items(roulette_enum::type in_type);
    void reset();  // slot 0 at the pointer
    // Turns to the slot, and then shows the rewards that were granted for it.
    void spin(int in_slot, const ns_reward::reward_data_list& in_rewards);

  private:
    static float calc_stop_rot(int in_slot) {
        return ANGLE_POINTER - ANGLE_STEP * static_cast<float>(in_slot);
    }
    routine co_spin(int in_slot);
    void show_prize();
    void tick_at_slot_borders();

    ref<node> disc_, pointer_, game_obj_effect_;
    ref<animator> animator_;
    std::vector<ref<wheel_item>> items_;
    ns_reward::reward_data_list prize_;  // until it is shown
    int slots_passed_ = 0;
};

}  // namespace ns_roulette::popup
