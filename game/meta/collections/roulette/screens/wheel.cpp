/*
 * Turns the disc to a slot that was chosen beforehand and then presents the prize. spin keeps the
 * rewards and starts co_spin, which runs the turn, the finishing effect, the prize popup and the
 * completion event in that order. The rewards wait in prize_ until show_prize takes them, either
 * at the end of the routine or when the wheel becomes inactive early.
 */
#include "game/meta/collections/roulette/screens/wheel.h"

#include <cmath>

#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/ui/effects/util_ani.h"

REGISTER_COMPONENT(ns_roulette::popup::wheel_item);
REGISTER_COMPONENT(ns_roulette::popup::wheel);

namespace ns_roulette::popup {

void wheel_item::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.part("txt_value", txt_value_);
    b.action("onClick", &wheel_item::onClick);
}

void wheel_item::set_info(const ns_reward::reward_data& in_reward) {
    reward_data_ = in_reward;
    set_img(img_pic_, ns_reward::reward_mgr::instance().get_pic(in_reward));
    set_text(txt_value_, in_reward.str_value());
}

void wheel_item::onClick() {
    // A tap during a spin does nothing, so no overview covers the turning wheel.
    if (!roulette_mgr::instance().is_spin_ing())
        ns_reward::reward_mgr::instance().show_overview(reward_data_);
}

void wheel::bind(binder& b) {
    b.part("frame", animator_);
    b.part("disc", disc_);
    b.part("pointer", pointer_);
    b.part("effect", game_obj_effect_);
    b.parts("slot", items_);
}

void wheel::set_items(roulette_enum::type in_type) {
    for (int slot = 0; slot < std::ssize(items_); ++slot) {
        // A slot without a row in the table keeps whatever it showed before.
        if (const roulette_data* row = roulette_mgr::instance().get_data_using_type(in_type, slot))
            items_[slot]->set_info(row->reward_data());
    }
}

void wheel::reset() {
    // The routine and the tween must both stop first, or they would go on turning the disc away
    // from slot 0.
    stop_all();
    tween::stop(disc_);
    disc_->set_angle(calc_stop_rot(0));
    util_ani::ani_play_origin(animator_, "Idle");
    set_visible_obj(game_obj_effect_, false);
}

void wheel::spin(int in_slot, const ns_reward::reward_data_list& in_rewards) {
    stop_all();
    prize_ = in_rewards;
    start(co_spin(in_slot));
}

routine wheel::co_spin(int in_slot) {
    const float angle = disc_->angles().z;
    // Brings the angle into 0 to 360. A stop at slot 1 ends at 120 - 2520 = -2400, which becomes
    // 120 again. Left at -2400, the next turn to slot 2, at 60 - 2520 = -2460, would cover only 60
    // degrees instead of seven turns and 60.
    disc_->set_angle(angle - 360 * std::floor(angle / 360));
    set_visible_obj(game_obj_effect_, false);
    util_ani::ani_play_origin(animator_, "Spin");
    tween::stop(disc_);
    co_await tween::turn(disc_, calc_stop_rot(in_slot) - 360 * SPIN_TURNS, SPIN_SEC)
        .ease(ease::OUT_CIRC)
        .real_time()
        .on_step(*this, [this] { tick_at_slot_borders(); });

    // Slot taps and tabs work again as soon as the disc stands still. The spin buttons return
    // later, with event_spin_complete.
    roulette_mgr::instance().reset_spin_ing();
    set_visible_obj(game_obj_effect_, true);
    util_ani::ani_play_origin(animator_, "Finish");
    ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::WHEEL_STOP);
    co_await real_seconds(FINISH_SEC);

    util_ani::ani_play_origin(animator_, "Idle");
    show_prize();
    roulette_mgr::instance().event_spin_complete.raise();
}

void wheel::show_prize() {
    // The prize is taken out before it is shown, because the end of the routine and
    // became_inactive both come here and it may appear only once.
    const auto prize = std::exchange(prize_, {});
    if (prize.is_valid()) ns_reward::reward_mgr::instance().show_take_result_popup(prize);
}

// Each border that passes knocks the pointer aside.
void wheel::tick_at_slot_borders() {
    constexpr float KNOCK_DEGREES = 22, SWING_BACK_SEC = 0.18f;
    // Slot centres lie at multiples of 60, so rounding changes halfway between them, at the
    // border: 91 degrees gives 2 and 89 gives 1.
    const int slots_passed = static_cast<int>(std::lround(disc_->angles().z / ANGLE_STEP));
    // Stores the new number and compares it with the old one. Several borders passed within one
    // step make a single tick.
    if (std::exchange(slots_passed_, slots_passed) == slots_passed) return;
    constexpr bool IS_FORCED = true;  // a fast wheel's ticks are not copies of one
    ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::WHEEL_TICK, 1,
                                                   IS_FORCED);
    tween::stop(pointer_);
    pointer_->set_angle(KNOCK_DEGREES);
    tween::turn(pointer_, 0, SWING_BACK_SEC).ease(ease::OUT_BACK).real_time();
}

}  // namespace ns_roulette::popup
