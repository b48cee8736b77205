#pragma once
#include "engine/base/color.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class drawable;
class label;
class picture;
class shape;
struct sprite;

namespace ns_maze_obj {

// Base of the offer cards of the maze events, which share the template maze_events/card. A card pops in; then
// it is either chosen, and flies to the centre and idles there, or slides away. Each of these replaces
// whatever the card was playing. The node "posAni" moves, so that the card's root can stay in its layout.
class item_card_ani_abstract : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    virtual void appear(float in_delay_sec);
    // in_center is the world position of the popup's centre.
    virtual void select(vec2 in_center);
    virtual void not_select(vec2 in_center);

    const picture* img_pic() const { return img_pic_.get(); }

  protected:
    // How a chosen card grows: to a first scale, a pause, then a pop. Times are seconds.
    struct select_motion {
        bool is_fly = true;
        float fly_duration = 0.3f, fly_scale = 1.05f, fly_tilt = -18;
        float pop_delay = 0.06f, pop_duration = 0.22f, pop_scale = 1.2f;
    };
    static constexpr float IDLE_DURATION = 1.1f;  // seconds of half a swing

    virtual void onClick() {}

    void set_face(const sprite* in_pic, std::string_view in_title, std::string_view in_desc);
    void set_bg(int in_index);  // one of the template's colours
    void set_frame_color(color in_color);

    // ---- building blocks
    virtual void reset_ani();
    void kill_tween();
    void punch_click();
    void play_select(vec2 in_center, const select_motion& in_motion, std::function<void()> in_on_pop);
    void fly_to(vec2 in_center, float in_tilt, float in_seconds);
    void flip(float in_seconds);
    void light_up();  // the frame overlay and glow of a chosen card
    void start_idle_select();
    // Jumps to the alpha after the delay, then fades to 0.
    static void fade_out(const ref<drawable>& in_graphic, float in_alpha, float in_seconds,
                         float in_delay = 0);
    static void flash(const ref<drawable>& in_graphic, float in_alpha, float in_seconds_in,
                      float in_seconds_out, float in_delay = 0);
    static tween swing(tween in_tween) { return in_tween.ease(ease::IN_OUT_SINE).repeat().back_and_forth(); }

    ref<node> pos_ani_;
    vec2 pos_ani_base_;  // its anchored position at rest
    ref<drawable> graphic_whiten_, graphic_glow_, graphic_selected_;
    ref<picture> img_pic_;
    ref<shape> img_bg_;

  private:
    ref<shape> img_frame_;
    ref<label> txt_title_, txt_desc_;
    std::vector<color> bg_colors_;
};

}  // namespace ns_maze_obj
