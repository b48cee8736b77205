/*
 * An endless routine plays tweens around a rest angle and scale, which are captured on activation.
 * Without an idle state the routine starts right there; with one, update() starts and stops it as
 * the animator enters and leaves that state. Deactivation restores the rest pose at once, so the
 * next activation doesn't capture a half-finished motion.
 */
#include "game/ui/effects/RandomIdleTween.h"

#include "engine/base/rng.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(RandomIdleTween);

namespace {
float random_in(vec2 in_range) { return cosmetic_rng::random_float(in_range.x, in_range.y); }
}  // namespace

void RandomIdleTween::bind(binder& b) {
    b.value("idle", idle_state_);
    b.value("shake", shake_);
    b.value("swing", swing_);
    b.value("grow", grow_);
    b.value("wait", wait_);
    b.value("seconds", seconds_);
    b.value("repeat", repeat_);
}

void RandomIdleTween::became_active() {
    angle_ = body().angles().z;
    scale_ = body().scale();
    if (idle_state_.empty()) playing_ = start(play());
}

void RandomIdleTween::update() {
    auto* moved = idle_state_.empty() ? nullptr : body().get<animator>();
    // Nothing to do when the routine already matches the animator: running in the idle state, or
    // stopped outside it.
    if (!moved || playing_.is_running() == (moved->state() == idle_state_)) return;
    if (!playing_.is_running()) {
        playing_ = start(play());
        return;
    }
    constexpr float RETURN_SECONDS = 0.15f;
    // The routine has to end before its tweens, or it could start another motion during the return
    // to rest.
    stop(playing_);
    tween::stop(this);
    tween::turn(this, angle_, RETURN_SECONDS);
    tween::scale(this, scale_, RETURN_SECONDS);
}

void RandomIdleTween::became_inactive() {
    tween::stop(this);
    body().set_angle(angle_);
    body().set_scale(scale_);
}

routine RandomIdleTween::play() {
    co_await seconds(random_in({0, wait_.y}));  // a random offset keeps several out of step
    for (;;) {
        int times = cosmetic_rng::random_int(static_cast<int>(repeat_.x), static_cast<int>(repeat_.y) + 1);
        for (int i = 0; i < times; ++i) {
            // One length serves each kind that is set, and they play one after another. A length
            // of 0.6 swings out for 0.3 seconds and back for 0.3.
            float length = random_in(seconds_);
            if (shake_ > 0) co_await tween::shake(this, shake_, length);
            if (swing_ != vec2{}) {
                co_await tween::turn(this, angle_ + random_in(swing_), length / 2).ease(ease::IN_OUT_SINE);
                co_await tween::turn(this, angle_, length / 2).ease(ease::IN_OUT_SINE);
            }
            if (grow_ != vec2{1, 1}) {
                co_await tween::scale(this, scale_ * random_in(grow_), length / 2).ease(ease::IN_OUT_SINE);
                co_await tween::scale(this, scale_, length / 2).ease(ease::IN_OUT_SINE);
            }
        }
        co_await seconds(random_in(wait_));
    }
}
