#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/economy/goods/goods_enum.h"

class label;

namespace ns_reward {
class reward_data;
}

namespace ns_scene_game {

// Base of the run's food and coin counters. A loss is counted down at once; a gain waits for the reward's
// icons to fly in. Part: "count". Overridden bind() and listen() must call this base.
class run_goods_counter : public component {
  public:
    static constexpr float TWEEN_DURATION = 0.7f;
    static constexpr float UP_FLY_WAIT_TIMEOUT = 1;  // seconds; not every gain has icons

    void bind(binder& b) override;
    void init() override { refresh(false); }
    void listen() override;
    void became_active() override { refresh(true); }
    void became_inactive() override;  // it won't count on when it is shown again

    void refresh(bool in_use_tween);
    // Counts up, in real time, to an amount that the run does not hold yet. False when that is no gain.
    bool play_value_up_preview(int in_target, float in_seconds);
    int display() const { return display_; }

  protected:
    explicit run_goods_counter(ns_goods::goods_enum::goods_type_etc in_goods) : goods_(in_goods) {}

    virtual int amount_held() const = 0;
    virtual void play_decrease_effect(int /*in_difference*/) {}

    ref<label> txt_count_;

  private:
    struct count_options {
        int target;
        float seconds;
        bool is_real_time;
    };

    void onRewardFlyEffectArrive(const ns_reward::reward_data& in_reward);
    void stop_counting();
    routine count_after_fly_effect(count_options in_count);
    void start_value_tween(count_options in_count);
    void show(int in_value);

    ns_goods::goods_enum::goods_type_etc goods_;
    int display_ = 0;
    bool did_receive_fly_arrive_ = false;
    routine_handle waiting_;
    tween counting_;
};

}  // namespace ns_scene_game
