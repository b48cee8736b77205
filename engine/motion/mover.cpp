/*
 * Drives up to four properties of a node with one tween from 0 to 1. play() collects the
 * properties that are to change, show() places them for each tween value, and stop() returns them
 * to rest.
 */
#include "engine/motion/mover.h"

#include "engine/scene/binder.h"

REGISTER_COMPONENT(mover);

void mover::bind(binder& b) {
    b.value("by", by_);
    b.value("to_scale", to_scale_);
    b.value("to_angle", to_angle_);
    b.value("to_alpha", to_alpha_);
    b.value("seconds", seconds_);
    b.value("delay", delay_);
    b.value("ease", ease_);
    b.value("overshoot", overshoot_);
    b.value("repeat", repeat_);
    b.value("back_and_forth", turns_back_);
    b.value("arrives", arrives_);
    b.value("waits", waits_);
    b.value("real_time", is_real_time_);
}

void mover::became_active() {
    if (!waits_) play();
}

void mover::play() {
    // Returns moved values to rest first, so that the new entries don't learn displaced ones.
    stop();
    auto add = [this](const movable& in_what, vec2 in_rest, vec2 in_there) {
        // Left out, so that properties without a change stay free for other code.
        if (in_rest == in_there) return;
        moved_.push_back({rested(in_what, *in_what.carrier(body(), nullptr)), in_rest, in_there});
    };
    add(movable::POSITION, {}, by_);
    add(movable::SCALE, {1, 1}, to_scale_);
    add(movable::ANGLE, {}, {to_angle_, 0});
    add(movable::ALPHA, {1, 0}, {to_alpha_, 0});
    tween_ = tween::number(this, 0, 1, seconds_, [this](float in_part) { show(in_part); })
                 .ease(ease_, overshoot_)
                 .delay(delay_)
                 .repeat(repeat_ > 0 ? repeat_ : tween::FOREVER);
    if (turns_back_) tween_.back_and_forth();
    if (is_real_time_) tween_.real_time();
    // Shows the first state at once, also during a delay, or an arriving card would be seen in
    // place beforehand.
    show(0);
}

void mover::stop() {
    tween_.stop();
    for (auto& each : moved_) each.value.leave();
    moved_.clear();
}

void mover::show(float in_part) {
    for (auto& each : moved_) {
        // Arriving with by_ at (0, -40), a part of 0.25 gives (0, -30).
        vec2 now = each.rest + (each.there - each.rest) * (arrives_ ? 1 - in_part : in_part);
        float value[] = {now.x, now.y};
        each.value.put(value);
    }
}
