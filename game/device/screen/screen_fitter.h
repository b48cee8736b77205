#pragma once
#include "engine/scene/component.h"

// Base of what fits itself to the player's screen, and again when a window gets another size.
class screen_fitter : public component {
  public:
    void became_active() override { late_update(); }
    void late_update() override;

  protected:
    virtual void fit() = 0;

  private:
    vec2 screen_;  // that it fits
};
