#pragma once
#include "engine/motion/tween.h"

class drawable;

// Highlights a button with a pulse, a periodic shine and an optional effect.
//
//     <button component="btn_highlight" text="@TAKE"><particles part="vfx" .../></button>
//
// Its "shine" parts shine too. highlighted="true" starts at once.
class btn_highlight : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void became_active() override;
    void became_inactive() override;

    bool is_enable() const { return is_enable_; }
    bool set_enable(bool in_is);  // true if it changed; a hidden button resumes when shown

  private:
    void play();
    void reset_view();
    void set_shine(float in_place);

    std::vector<ref<drawable>> graphic_list_;
    ref<node> game_obj_vfx_;
    float scale_max_ = 1.06f;
    float duration_scale_ = 0.7f;  // of half a pulse
    float duration_shine_ = 0.7f, interval_shine_ = 2;
    tween pulse_, shine_;
    bool is_enable_ = false;
};
