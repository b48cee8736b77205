#pragma once
#include "engine/scene/component.h"

// Keeps its rectangle clear of the screen's notches and bars. Its parent fills the screen, as a canvas does.
class safe_area : public component {
  public:
    void became_active() override { late_update(); }
    void late_update() override;

  private:
    vec2 low_, high_{1, 1};  // as fractions of the screen
};
