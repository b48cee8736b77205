#pragma once
#include <concepts>
#include <cstdint>

#include "engine/base/vec.h"

// Between places and numbers. Whole ones are cut towards zero. A rotation is an angle: node::set_angle.
namespace util_math {

float interpolate(float in_min, float in_max, float in_ratio);  // beyond the ends, too
template <std::integral T>
T interpolate(T in_min, T in_max, float in_ratio) {
    return static_cast<T>(interpolate(static_cast<float>(in_min), static_cast<float>(in_max), in_ratio));
}
// Where the value stands in its range, as far between the other two; at the ends outside. 0 without a range.
float interpolate(float in_min, float in_max, float in_ratio_min, float in_ratio_max, float in_value);
int interpolate(int in_min, int in_max, int in_ratio_min, int in_ratio_max, int in_value);
int64_t interpolate(int64_t in_min, int64_t in_max, int64_t in_ratio_min, int64_t in_ratio_max,
                    int64_t in_value);

inline float distance(vec2 a, vec2 b) { return (b - a).length(); }
constexpr float distance_sqr(vec2 a, vec2 b) { return (b.x - a.x) * (b.x - a.x) + (b.y - a.y) * (b.y - a.y); }
vec2 calc_dir(vec2 in_from, vec2 in_to, bool in_is_normalize);  // of length 1 then, or 0 for no way at all
// Degrees from 0 to below 360. On screens 0 is to the right; in battles figures look to the left.
float calc_angle(vec2 in_from, vec2 in_to, bool in_is_ui);

// How long the way takes, and how fast it has to go. A way counts as 0.1 at least; a negative limit is none.
float calc_time(vec2 in_from, vec2 in_to, float in_speed, float in_time_min, float in_time_max);
float calc_vel(vec2 in_from, vec2 in_to, float in_time);

// The same, but for what single precision makes of it.
bool approximately(float a, float b);

}  // namespace util_math
