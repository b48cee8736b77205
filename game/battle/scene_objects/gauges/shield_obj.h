#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/core/numbers/BBNumber.h"

class label;

namespace ns_unit_obj {

// A unit's shield as a whole number that counts to each new value. It is hidden while there is none.
class shield_obj : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    void refresh(BBNumber in_value, bool in_use_tween);
    void hide(bool in_use_tween);  // animated, it counts down to 0 first
    void reset() { hide(false); }
    void move_to(vec2 in_place);

  private:
    static constexpr int RAISED_FROM = 100'000;

    void set_value(BBNumber in_value);
    void tween_value_to(BBNumber in_target);

    ref<label> txt_;
    tween counting_;
    float tween_sec_ = 0.3f;
    float raised_by_ = 0;  // how much higher six digits sit, clear of the label beside them
    float y_ = 0;
    BBNumber value_display_, value_target_;
};

}  // namespace ns_unit_obj
