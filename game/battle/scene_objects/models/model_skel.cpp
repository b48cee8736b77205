/*
 * Plays clips on a skeleton whose state object may be replaced while it is in use. The wrapper
 * remembers the last clip, its loop flag and its speed, and check_state_recreated carries them and
 * the event handlers over to a new state. Listeners attach to the wrapper's own events, so they
 * don't notice the exchange. Playing and setting a speed both run that check first.
 */
#include "game/battle/scene_objects/models/model_skel.h"

namespace ns_model {

bool model_skel_abstract::init(skeleton* in_skeleton) {
    // The previous skeleton is let go first, so its updates no longer reach this model.
    if (skeleton_) off(skeleton_->event_update);
    skeleton_ = in_skeleton;
    if (!in_skeleton) return false;
    on(in_skeleton->event_update, &model_skel_abstract::check_state_recreated);
    check_state_recreated();
    return bool(ani_state_);
}

void model_skel_abstract::check_state_recreated() {
    skeleton_state* state = skeleton_ ? skeleton_->state() : nullptr;
    // This runs on every skeleton update, so the usual case of an unchanged state leaves at once.
    if (!state || ani_state_ == state) return;
    if (ani_state_) {
        off(ani_state_->event_call);
        off(ani_state_->event_complete);
    }
    ani_state_ = state;
    on(state->event_call,
       [this](const skeleton_state::entry&, const clip::call& in_call) { event_event.raise(in_call); });
    on(state->event_complete, [this](const skeleton_state::entry& in_entry) {
        event_complete.raise(in_entry.name(), in_entry.is_loop());
    });
    state->set_speed(ani_time_scale_last_);
    // The clip starts over with no blend, as the new state has nothing to blend from. After
    // stop_clear the name is empty and nothing is restarted.
    if (!last_ani_name_.empty()) skeleton_->play(last_ani_name_, ani_is_loop_last_, 0);
}

bool model_skel_abstract::set_animation(std::string_view in_name, bool in_is_loop, float in_mix) {
    check_state_recreated();
    // An unknown clip leaves the current one playing and the remembered name unchanged.
    if (!has_ani(in_name)) return false;
    skeleton_->play(in_name, in_is_loop, in_mix);
    last_ani_name_ = in_name;
    ani_is_loop_last_ = in_is_loop;
    return true;
}

bool model_skel_abstract::set_ani_time_scale(float in_scale) {
    check_state_recreated();
    if (!ani_state_) return false;
    ani_state_->set_speed(ani_time_scale_last_ = in_scale);
    return true;
}

// The clip is cleared only if pausing worked.
bool model_skel_abstract::stop_freeze() { return pause() && stop_clear(); }

bool model_skel_abstract::stop_clear() {
    if (!ani_state_) return false;
    ani_state_->clear();
    // The name is forgotten too, or a new state would start the cleared clip again.
    last_ani_name_.clear();
    return true;
}

// -1 means that there is no state, which keeps it apart from 0, a paused one.
float model_skel_abstract::speed() const { return ani_state_ ? ani_state_->speed() : -1; }

bool model_skel_abstract::set_speed_unclamped(float in_speed) {
    // time_scale_ is stored even when there is no state to take the speed, and time() divides by
    // it.
    return set_ani_time_scale(time_scale_ = in_speed);
}

bool model_skel_abstract::has_ani(std::string_view in_name) const {
    return skeleton_ && skeleton_->has(in_name);
}

float model_skel_abstract::time(std::string_view in_name, bool in_is_origin) const {
    // A 2 s clip at speed 4 takes 0.5 s, or 2 s when the original length is asked for. At speed 0
    // the answer is 0 in both cases.
    if (!skeleton_ || time_scale_ <= 0) return 0;
    return skeleton_->length(in_name) / (in_is_origin ? 1 : time_scale_);
}

std::string_view model_skel_abstract::current_ani_name() const {
    auto* entry = ani_state_ ? ani_state_->current() : nullptr;
    return entry ? std::string_view(entry->name()) : std::string_view();
}

int model_skel_abstract::find_bone(std::string_view in_name) const {
    return skeleton_ ? skeleton_->find_bone(in_name) : -1;
}

bool model_skel_abstract::set_flip(bool in_is_flip) {
    if (skeleton_) skeleton_->set_flipped(in_is_flip);
    return bool(skeleton_);
}

// The leading :: is needed because inside the class the name color means this method.
color model_skel_abstract::color() const { return skeleton_ ? skeleton_->tint() : ::color{}; }

void model_skel_abstract::set_color(::color in_color) {
    if (skeleton_) skeleton_->set_tint(in_color);
}

bool model_skel::play(std::string_view in_name, play_options in_options) {
    // Compared before set_animation records the new name. With not_blend_same_ani, a clip that
    // repeats itself starts at once without a blend.
    const bool is_blended =
        in_options.use_blending && !(in_options.not_blend_same_ani && in_name == last_ani_name());
    return set_animation(in_name, in_options.is_loop, is_blended ? MIX_DURATION : 0);
}

bool model_skel::set_speed(float in_speed) {
    // A negative speed is refused and changes nothing; one above the maximum is cut to it.
    return in_speed >= 0 && set_speed_unclamped(std::min(in_speed, TIME_SCALE_MAX));
}

}  // namespace ns_model
