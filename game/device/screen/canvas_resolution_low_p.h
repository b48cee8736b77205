#pragma once
#include "game/device/screen/screen_fitter.h"

class rectangle;

namespace lib_resolution_checker {

// Two bars, "left" and "right", that fill a tablet's sides beyond the layout.
class canvas_resolution_low_p : public screen_fitter {
  public:
    void bind(binder& b) override;

  private:
    void fit() override;

    ref<rectangle> left_, right_;
};

}  // namespace lib_resolution_checker
