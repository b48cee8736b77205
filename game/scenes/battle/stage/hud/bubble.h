#pragma once
#include "engine/scene/component.h"

class label;

namespace ns_scene_game {

// A short text that fades in, stays for a second and fades out. Part: "txt".
class bubble : public component {
  public:
    static constexpr float TWEEN_DURATION = 0.15f;
    static constexpr float HOLD_SEC = 1;

    void bind(binder& b) override;
    void init() override { body().set_active(false); }

    void show(std::string_view in_text);
    void hide();

  private:
    routine hide_after_delay();

    ref<label> txt_;
};

}  // namespace ns_scene_game
