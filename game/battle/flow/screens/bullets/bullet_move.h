#pragma once
#include "engine/base/vec.h"
#include "game/battle/flow/bullets/bullet_enum.h"

namespace ns_bullet {

// The path and the duration of a picture projectile's flight: a straight line, or an arc whose midpoint lies
// one unit above the higher end.
class bullet_move {
  public:
    bullet_move() = default;
    bullet_move(bullet_enum::move_type in_type, vec2 in_from, vec2 in_to, float in_speed);

    float time() const { return time_; }     // seconds
    vec2 position(float in_progress) const;  // 0 to 1

  private:
    vec2 from_, to_;
    float time_ = 0;
    bool is_curve_ = false;
};

}  // namespace ns_bullet
