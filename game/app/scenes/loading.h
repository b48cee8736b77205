#pragma once
#include "engine/motion/tween.h"
#include "game/app/scenes/scene_enum.h"

class drawable;
class gauge;

namespace ns_loading {

// A full-screen cover shown during a scene change:
//
//     <box component="ns_loading::loading" scene="GAME" anchor="fill" active="false"> … </box>
//
// Without a scene it is the default cover. Parts: "bg" takes the colour, "contents" is everything else, and
// "gauge" fills over the expected duration.
class loading : public component {
  public:
    using index = ns_scene::scene_enum::index;

    void bind(binder& b) override;
    void init() override;

    index scene_index() const { return scene_index_; }
    bool is_visible() const { return body().is_active_self(); }             // also during its fades
    bool is_covering() const { return is_visible() && target_alpha_ > 0; }  // not while it fades out

    // Returns false if it is already shown or fading in. A duration of 0 hides the gauge.
    virtual bool show_tween(index in_scene_next, float in_duration, float in_tween_time, color in_color);
    // Takes touches until the new screen is well seen. False if it is already hidden or fading out.
    bool hide_tween(float in_tween_time);
    void hide();

  private:
    void fade_to(float in_alpha, float in_seconds);
    routine run_gauge(float in_duration);
    routine uncover();

    index scene_index_ = ns_scene::scene_enum::NONE;
    ref<drawable> bg_;
    ref<node> contents_;
    ref<gauge> gauge_;
    float tween_time_origin_ = 0.5f;  // replaces a negative fade time
    float target_alpha_ = 0;
    tween fading_;
    routine_handle filling_, uncovering_;
};

}  // namespace ns_loading
