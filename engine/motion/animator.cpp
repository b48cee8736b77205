/*
 * Starts clips in the player and steps them by game time until one ends and its `next` takes over.
 * A play() while not awake only stores the state and speed for became_active(), which prefers that
 * state to "plays" and falls back to the first clip.
 */
#include "engine/motion/animator.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/motion/moving_list.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(animator);

moving_list<animator>& animator::all() {
    // Never deleted, so it outlives static destructors.
    static auto& one = *new moving_list<animator>;
    return one;
}

void animator::bind(binder& b) {
    b.asset("clips", clips_);
    b.value("plays", first_);
    b.value("speed", speed_);
}

void animator::became_active() {
    all().add(*this);
    std::string state = wanted_.empty() ? first_ : std::exchange(wanted_, {});
    if (state.empty() && clips_ && !clips_->all().empty()) state = clips_->all()[0].name;
    if (!state.empty()) play(state, speed_);
}

bool animator::has(std::string_view in_state) const { return clips_ && clips_->get(in_state); }

float animator::length(std::string_view in_state) const {
    const clip* found = clips_ ? clips_->get(in_state) : nullptr;
    return found ? found->length : 0;
}

std::string_view animator::state() const {
    return player_.now() ? std::string_view(player_.now()->name) : std::string_view();
}

bool animator::play(std::string_view in_state, float in_speed) {
    const clip* found = clips_ ? clips_->get(in_state) : nullptr;
    if (!found || in_speed <= 0) return false;
    speed_ = in_speed;
    if (!is_awake()) {
        wanted_ = in_state;
        return true;
    }
    is_playing_ = true;
    began_ = clocks::frame();
    player_.begin(*found, body());
    return true;
}

void animator::advance() {
    if (!is_playing_) return;
    // The frame that started the clip adds no time, so the clip's opening isn't skipped.
    float passed = began_ == clocks::frame() ? 0 : clocks::frame_time() * speed_;
    if (!player_.advance(passed)) return;
    // Cleared before play(), which sets it again if it finds `next`; an unknown name leaves the
    // animator stopped.
    is_playing_ = false;
    const std::string& next = player_.now()->next;
    if (!next.empty() && is_awake()) play(next, speed_);
}
