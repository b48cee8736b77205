#pragma once
#include "engine/scene/component.h"

namespace lib_resolution_checker {

// Shows the battle as wide as it was made on longer screens, where the camera would cut off its sides. On
// wider ones it shows more, unless the letter box is off: then the camera goes nearer. The first one of a
// battle decides.
class camera_exception_p : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;

  private:
    bool use_letter_box_ = true;
};

}  // namespace lib_resolution_checker
