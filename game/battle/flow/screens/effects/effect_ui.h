#pragma once
#include "engine/scene/component.h"

class skeleton;

namespace ns_effect {

// A skeleton on a screen that plays "normal" once, at its own pace whatever the game speed, and then hides.
// It starts hidden, unless `auto_use` is set.
class effect_ui : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void update() override;

    bool show();

  private:
    ref<skeleton> model_obj_;
    float seconds_left_ = 0;  // game time
    bool auto_use_ = false;
};

}  // namespace ns_effect
