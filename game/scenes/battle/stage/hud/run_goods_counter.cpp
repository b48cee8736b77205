/*
 * Moves display_, the number on screen, towards what the run holds. refresh() compares the two and
 * either writes the number, starts a tween, or starts a routine that waits for the reward icons
 * before the tween. Each new count first stops the previous one, so a wait and a tween never
 * compete.
 */
#include "game/scenes/battle/stage/hud/run_goods_counter.h"

#include "engine/base/numbers.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_scene_game {

void run_goods_counter::bind(binder& b) { b.part("count", txt_count_); }

void run_goods_counter::listen() {
    on(ns_reward::reward_mgr::instance().event_fly_effect_arrive,
       &run_goods_counter::onRewardFlyEffectArrive);
}

// Takes over the held amount without touching the text. If 5 is on screen and 8 is held, display_
// becomes 8, and the refresh on reactivation writes 8 at once.
void run_goods_counter::became_inactive() {
    stop_counting();
    display_ = std::max(0, amount_held());
}

void run_goods_counter::refresh(bool in_use_tween) {
    // What a run held when it ended stays in sight until its result covers it.
    if (ns_scene::scene_mgr::instance().is_current_scene_game() &&
        !ns_stage::stage_info_mgr::instance().has_stage_active())
        return;
    // Stopping leaves display_ at the last number shown, and the next count starts there. From 10,
    // a held 7 plays the loss effect with 3 and counts down at once, while a held 12 waits for the
    // icons.
    stop_counting();
    const int target = std::max(0, amount_held());
    if (target < display_) play_decrease_effect(display_ - target);

    const count_options count{target, TWEEN_DURATION, false};
    if (!in_use_tween || target == display_)
        show(target);
    else if (target > display_)
        waiting_ = start(count_after_fly_effect(count));
    else
        start_value_tween(count);
}

// A duration of zero or less falls back to TWEEN_DURATION. A refresh() before the run really holds
// the amount would count back down.
bool run_goods_counter::play_value_up_preview(int in_target, float in_seconds) {
    if (in_target <= display_) return false;
    stop_counting();
    waiting_ = start(count_after_fly_effect({in_target, in_seconds > 0 ? in_seconds : TWEEN_DURATION, true}));
    return true;
}

void run_goods_counter::onRewardFlyEffectArrive(const ns_reward::reward_data& in_reward) {
    if (in_reward.is(goods_)) did_receive_fly_arrive_ = true;
}

void run_goods_counter::stop_counting() {
    stop(waiting_);
    counting_.stop();
}

// The flag is cleared at the start, so only an arrival from now on ends the wait.
routine run_goods_counter::count_after_fly_effect(count_options in_count) {
    const auto& game = game_mgr::instance();
    did_receive_fly_arrive_ = false;
    for (float waited = 0; !did_receive_fly_arrive_ && waited < UP_FLY_WAIT_TIMEOUT;) {
        waited += in_count.is_real_time ? game.time_elapsed_origin() : game.time_elapsed();
        co_await next_frame();
    }
    start_value_tween(in_count);
}

// Each step goes through show(), which keeps display_ current when the tween is cut short.
void run_goods_counter::start_value_tween(count_options in_count) {
    counting_ = tween::number(this, display_, in_count.target, in_count.seconds, [this](float value) {
                    show(static_cast<int>(rounded_even(value)));
                }).ease(ease::OUT_CUBIC);
    if (in_count.is_real_time) counting_.real_time();
}

void run_goods_counter::show(int in_value) {
    display_ = in_value;
    set_text(txt_count_, str_num(in_value));
}

}  // namespace ns_scene_game
