/*
 * Turns a shot's endpoints, speed and kind of path into a flight time and a position for a given
 * progress.
 */
#include "game/battle/flow/screens/bullets/bullet_move.h"

#include "game/core/numbers/util_math.h"

namespace ns_bullet {

bullet_move::bullet_move(bullet_enum::move_type in_type, vec2 in_from, vec2 in_to, float in_speed)
    : from_(in_from), to_(in_to), is_curve_(in_type == bullet_enum::move_type::CURVE) {
    constexpr float LINEAR_MIN_SEC = 0.2f, CURVE_MIN_SEC = 0.4f;
    time_ = util_math::calc_time(from_, to_, in_speed, is_curve_ ? CURVE_MIN_SEC : LINEAR_MIN_SEC,
                                 bullet_enum::MOVE_TIME_MAX);
}

vec2 bullet_move::position(float in_progress) const {
    constexpr float ARC_HEIGHT = 1;
    const vec2 on_line = from_ + (to_ - from_) * in_progress;
    if (!is_curve_) return on_line;
    const float lift = std::abs(to_.y - from_.y) / 2 + ARC_HEIGHT;
    // The factor 4p(1 - p) is 0 at both ends and 1 halfway. From y 0 to y 4 the lift is 3, so the
    // midpoint rises from 2 to 5.
    return on_line + vec2{0, lift * 4 * in_progress * (1 - in_progress)};
}

}  // namespace ns_bullet
