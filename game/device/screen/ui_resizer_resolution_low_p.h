#pragma once
#include "game/device/screen/screen_fitter.h"

namespace lib_resolution_checker {

// Keeps a full-screen rectangle at the reference width by insetting it on tablets.
class ui_resizer_resolution_low_p : public screen_fitter {
  public:
    void init() override;

  private:
    void fit() override;

    vec2 offset_min_, offset_max_;  // as laid out
};

}  // namespace lib_resolution_checker
