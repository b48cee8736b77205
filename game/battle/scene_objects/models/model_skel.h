#pragma once
#include <string>
#include <string_view>

#include "engine/base/color.h"
#include "engine/base/event.h"
#include "engine/motion/skeleton.h"

namespace ns_model {

// Plays a skeleton's clips by name and reports their keys and ends. When the skeleton is given another
// figure, the wrapper moves to the new animation state and restarts the last clip at the same speed.
class model_skel_abstract : public owner {
  public:
    static constexpr float TIME_SCALE_MAX = 5;
    static constexpr float MIX_DURATION = 0.1f;  // seconds

    event<const clip::call&> event_event;
    event<std::string_view, bool> event_complete;  // clip name, is_loop; a loop reports every cycle

    bool init(skeleton* in_skeleton);  // false without a skeleton or its figure
    skeleton* skel() const { return skeleton_.get(); }

    bool stop_freeze();  // holds the pose until resume()
    bool stop_clear();
    bool pause() { return set_ani_time_scale(0); }
    bool resume() { return set_ani_time_scale(time_scale_); }
    float speed() const;  // -1 without a state
    bool set_speed_unclamped(float in_speed);

    bool has_ani(std::string_view in_name) const;
    // Seconds at the current speed, or at speed 1 with in_is_origin; 0 for an unknown clip.
    float time(std::string_view in_name, bool in_is_origin = false) const;
    std::string_view current_ani_name() const;  // empty once a clip has ended
    const std::string& last_ani_name() const { return last_ani_name_; }
    bool is_playing() const { return !current_ani_name().empty(); }

    int find_bone(std::string_view in_name) const;  // -1 for none
    bool set_flip(bool in_is_flip);
    ::color color() const;
    void set_color(::color in_color);
    float alpha() const { return color().a; }
    void set_alpha(float in_alpha) { set_color(color().with_alpha(in_alpha)); }

  protected:
    // An unknown clip returns false and leaves the current one playing.
    bool set_animation(std::string_view in_name, bool in_is_loop, float in_mix);

  private:
    bool set_ani_time_scale(float in_scale);
    void check_state_recreated();

    ref<skeleton> skeleton_;
    ref<skeleton_state> ani_state_;
    std::string last_ani_name_;
    bool ani_is_loop_last_ = false;
    float time_scale_ = 1;           // what the owner asked for
    float ani_time_scale_last_ = 1;  // what the state has: 0 while paused or frozen
};

// How a clip starts.
struct play_options {
    bool is_loop = false;
    bool use_blending = true;         // cross-fades from the previous clip
    bool not_blend_same_ani = false;  // but not when that is the same clip
};

// A skeleton in the world.
class model_skel : public model_skel_abstract {
  public:
    bool play(std::string_view in_name, play_options in_options = {});
    bool stop() { return stop_freeze(); }
    bool set_speed(float in_speed);  // refuses a negative speed, caps at TIME_SCALE_MAX
};

// A skeleton on a canvas.
class model_skel_ui : public model_skel_abstract {
  public:
    bool play(std::string_view in_name, bool in_is_loop) {
        return set_animation(in_name, in_is_loop, MIX_DURATION);
    }
    bool stop() { return stop_clear(); }
};

}  // namespace ns_model
