#pragma once
#include <string_view>

#include "engine/base/area.h"
#include "engine/render/material.h"
#include "engine/scene/component.h"
#include "game/battle/units/unit_enum.h"

class drawable;
class rectangle;

namespace ns_unit {

// A soldier or the hero as an animated figure on a screen; util_unit_ui makes one. It moves at its own pace
// at any game speed, and is usable as soon as it is made. A tap on its optional part "btn" plays its attack.
class unit_ui : public component {
  public:
    event<unit_ui&> event_click;

    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh_speed(); }

    virtual bool ani_play(std::string_view in_name, bool in_is_loop) = 0;
    virtual bool ani_stop() = 0;
    bool ani_idle() { return ani_play(ANI_NAME_IDLE, true); }
    bool ani_frame() { return ani_play(ANI_NAME_FRAME, true); }
    bool ani_attack() { return ani_play(ANI_NAME_ATTACK, false); }

    // The reveal after a draw: a dark silhouette that lights up. False for a figure without one.
    virtual bool ani_pick_idle() { return false; }
    virtual bool ani_pick_show() { return false; }
    virtual bool ani_pick_show_skip() { return false; }

    bool set_material(const material& in_look);
    void set_color(color in_color);
    void set_alpha(float in_alpha);
    void set_flip(bool in_is_flip);  // true looks left, however often it is asked
    void set_btn_interactable(bool in_is);

    // The feet, as an anchored position in the parent.
    vec2 unit_pos() const;

    unit_enum::unit_type unit_type = unit_enum::unit_type::NONE;
    int unit_index = -1;
    int weapon_index = -1;
    int skin_index = -1;

  protected:
    static constexpr std::string_view ANI_NAME_IDLE = "idle", ANI_NAME_FRAME = "frame",
                                      ANI_NAME_ATTACK = "attack";

    virtual void set_speed(float in_speed) = 0;

    ref<drawable> model_obj_, model_obj_sub_;  // the parts "body" and, optionally, "body_sub"

  private:
    void onClick();
    void refresh_speed();

    ref<node> btn_;
    ref<rectangle> rect_transform_;  // frames the unit inside the figure
};

}  // namespace ns_unit
