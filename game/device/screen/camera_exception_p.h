#pragma once
#include "engine/scene/component.h"

namespace lib_resolution_checker {

// Keeps the battle's full width visible on taller screens. Wider screens show more, or zoom in if
// letterboxing is off. Only the first one in a battle applies.
class camera_exception_p : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;

  private:
    bool use_letter_box_ = true;
};

}  // namespace lib_resolution_checker
