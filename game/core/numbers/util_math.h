#pragma once
#include <concepts>
#include <cstdint>

#include "engine/base/vec.h"

// Interpolation and direction helpers. Integer results are truncated towards zero.
namespace util_math {

float interpolate(float in_min, float in_max, float in_ratio);  // not clamped
template <std::integral T>
T interpolate(T in_min, T in_max, float in_ratio) {
    return static_cast<T>(interpolate(static_cast<float>(in_min), static_cast<float>(in_max), in_ratio));
}
// Maps a value from one range to another, clamped. Returns 0 for an empty range.
float interpolate(float in_min, float in_max, float in_ratio_min, float in_ratio_max, float in_value);
int interpolate(int in_min, int in_max, int in_ratio_min, int in_ratio_max, int in_value);
int64_t interpolate(int64_t in_min, int64_t in_max, int64_t in_ratio_min, int64_t in_ratio_max,
                    int64_t in_value);

inline float distance(vec2 a, vec2 b) { return (b - a).length(); }
constexpr float distance_sqr(vec2 a, vec2 b) { return (b.x - a.x) * (b.x - a.x) + (b.y - a.y) * (b.y - a.y); }
vec2 calc_dir(vec2 in_from, vec2 in_to, bool in_is_normalize);  // a unit vector, or zero for equal points
// Degrees in [0, 360). On screens 0 points right; in battles figures face left.
float calc_angle(vec2 in_from, vec2 in_to, bool in_is_ui);

// Travel time and speed. A distance counts as at least 0.1; a negative limit means none.
float calc_time(vec2 in_from, vec2 in_to, float in_speed, float in_time_min, float in_time_max);
float calc_vel(vec2 in_from, vec2 in_to, float in_time);

// Equal within single-precision error.
bool approximately(float a, float b);

}  // namespace util_math
