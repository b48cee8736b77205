#pragma once
#include "engine/scene/component.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/meta/collections/roulette/roulette_enum.h"

class button;
class label;
namespace ns_ad {
class alarm_ad;
class obj_cooltime;
}  // namespace ns_ad

namespace ns_roulette::popup {

class wheel;

// One wheel with its spin button and the time until its next free spin.
class wheel_main : public component {
  public:
    void bind(binder& b) override;
    void listen() override;

    void set_info(roulette_enum::type in_type);  // back at slot 0, with the button of the moment

  private:
    void show_buttons();
    void set_btn_spin_state();
    void onRouletteSpin(roulette_enum::type in_type, int in_slot,
                        const ns_reward::reward_data_list& in_rewards);
    void onResetDailyCooltimeRefresh(float in_remain_sec);
    void onSpinClick();
    void onSpinAdClick();

    roulette_enum::type type_ = roulette_enum::type::NONE;
    ref<wheel> wheel_;
    ref<node> bottom_, btn_spin_;
    ref<button> btn_spin_ad_;
    ref<label> txt_cooltime_, txt_ad_count_;
    ref<ns_ad::obj_cooltime> obj_cooltime_;
    ref<ns_ad::alarm_ad> alarm_;
};

}  // namespace ns_roulette::popup
