/*
 * Plays one clip on the nodes around a component by driving player_. bind() picks the clip,
 * became_active() joins the list of all timelines, and advance() moves the player until the clip
 * ends. has_stopped_ links the calls: stopping sets it, and the next play() or set_time() then
 * begins the clip afresh.
 */
#include "engine/motion/timeline.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/motion/moving_list.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(timeline);

moving_list<timeline>& timeline::all() {
    // Never destroyed, so it can still be used while the program shuts down.
    static auto& one = *new moving_list<timeline>;
    return one;
}

void timeline::bind(binder& b) {
    const clips* from = nullptr;
    std::string name;
    b.value("clip", name);
    if (b.asset("clips", from) && !from->all().empty()) {
        // Without a name the first clip of the asset is taken.
        clip_ = name.empty() ? &from->all()[0] : from->get(name);
        if (!clip_) b.unreadable("clip", "is not one of the clips");
    }
    b.value("shown", plays_when_shown_);
    b.value("returns", returns_);
    b.value("speed", speed_);
}

void timeline::became_active() {
    all().add(*this);
    if (plays_when_shown_) play();
}

void timeline::became_inactive() {
    if (is_playing_) end(then::REST);
}

void timeline::set_clip(const clip* in_clip) {
    // Stopping first also sets has_stopped_, so the new clip is handed to the player on the next
    // use.
    stop();
    clip_ = in_clip;
}

void timeline::play() {
    if (!clip_ || !is_awake() || is_playing_) return;
    // After a set_time() the flag is already clear, and playing goes on from that time.
    if (std::exchange(has_stopped_, false)) player_.begin(*clip_, body());
    began_ = clocks::frame();
    is_playing_ = true;
}

void timeline::set_time(float in_time) {
    if (!clip_) return;
    if (std::exchange(has_stopped_, false)) player_.begin(*clip_, body());
    player_.set_time(std::clamp(in_time, 0.0f, duration()));
}

void timeline::advance() {
    if (!is_playing_) return;
    // The frame in which playing began passes no time, so the clip's start is shown.
    float passed = began_ == clocks::frame() ? 0 : clocks::frame_time() * speed_;
    // is_playing_ is tested again because the timeline may have been stopped during the player's
    // step; end() must not run twice.
    if (player_.advance(passed) && is_playing_) end(returns_ ? then::REST : then::STAY);
}

void timeline::stop(then in_then) {
    // Only a playing timeline raises event_stopped; otherwise stopping is silent.
    if (is_playing_) return end(in_then);
    has_stopped_ = true;
    if (in_then == then::REST) player_.rest();
}

void timeline::end(then in_then) {
    is_playing_ = false;
    has_stopped_ = true;
    if (in_then == then::REST) player_.rest();
    // Raised last, when the state is settled, so a listener may call play() again.
    event_stopped.raise(*this);
}

std::vector<std::string_view> timeline::tracks() const {
    std::vector<std::string_view> names;
    for (size_t i = 0; clip_ && i < clip_->curves.size(); ++i) {
        // Each name is listed once, in order of first appearance; curves without a name are left
        // out.
        std::string_view name = clip_->curves[i].who;
        if (!name.empty() && std::find(names.begin(), names.end(), name) == names.end())
            names.push_back(name);
    }
    return names;
}

void timeline::set_track(std::string_view in_name, node* in_node) { player_.set_node(in_name, in_node); }
