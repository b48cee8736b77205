#pragma once
#include "engine/scene/component.h"

// The base of components that adapt to the screen, again after every resize.
class screen_fitter : public component {
  public:
    void became_active() override { late_update(); }
    void late_update() override;

  protected:
    virtual void fit() = 0;

  private:
    vec2 screen_;  // the size last adapted to
};
