#pragma once
#include "engine/scene/component.h"

class particles;

// A series of strikes near the centre, each with a flash, a shockwave, streaks, dust and a camera shake. See
// content/prefab/effect/palm_strike.xml; the action "Fire" starts it.
//
//     hit_times="0 0.26 0.76"  hit_scales="0.85 0.95 1.4"  scatter="1.2 0.7"
class PalmStrikeEffect : public component {
  public:
    void bind(binder& b) override;
    void Fire();  // restarts it if it is playing

  private:
    routine strike();
    void EmitHit(float in_scale);

    ref<particles> palmFlash_, shockwave_, streaks_, dust_;
    std::vector<float> hit_times_{0, 0.26f, 0.76f}, hit_scales_{0.85f, 0.95f, 1.4f};
    vec2 scatter_{1.2f, 0.7f};
    float shake_ = 0.12f;
    routine_handle striking_;
};
