#pragma once
#include "engine/motion/tween.h"

// Shows and hides its node with a fade: <row component="ui_fade" duration="0.5">
class ui_fade : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void became_inactive() override;

    bool show();  // false if it is already visible
    bool hide();  // false if there is nothing to fade
    void set_visible(bool in_is_visible) { body().set_active(in_is_visible); }  // at once
    float duration() const { return duration_; }

  private:
    float duration_ = 0.5f;
    tween fading_;
};
