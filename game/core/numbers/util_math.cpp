/*
 * Blends values, and works out directions, travel times and speeds, in single precision. The range
 * versions of interpolate turn a value into a ratio from 0 to 1 and pass it to the plain blend;
 * integer versions convert to float on the way and cut the result. Time and speed share one
 * distance floor, so points that coincide still give a positive result.
 */
#include "game/core/numbers/util_math.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace util_math {

namespace {
constexpr float DISTANCE_MIN = 0.1f;
float travel_distance(vec2 in_from, vec2 in_to) {
    float length = distance(in_from, in_to);
    return length > DISTANCE_MIN ? length : DISTANCE_MIN;  // also for NaN
}
}  // namespace

float interpolate(float in_min, float in_max, float in_ratio) {
    // Weighting both ends, rather than adding a difference, gives exactly in_min at 0 and in_max
    // at 1.
    return in_max * in_ratio + (1 - in_ratio) * in_min;
}

float interpolate(float in_min, float in_max, float in_ratio_min, float in_ratio_max, float in_value) {
    float range = in_ratio_max - in_ratio_min;
    // A reversed or NaN range also gives 0, not in_min.
    if (!(range > 0)) return 0;
    return interpolate(in_min, in_max, std::clamp((in_value - in_ratio_min) / range, 0.0f, 1.0f));
}

int interpolate(int in_min, int in_max, int in_ratio_min, int in_ratio_max, int in_value) {
    return static_cast<int>(interpolate(static_cast<float>(in_min), static_cast<float>(in_max),
                                        static_cast<float>(in_ratio_min), static_cast<float>(in_ratio_max),
                                        static_cast<float>(in_value)));
}

// Exact at both ends, however large they are.
int64_t interpolate(int64_t in_min, int64_t in_max, int64_t in_ratio_min, int64_t in_ratio_max,
                    int64_t in_value) {
    if (in_ratio_min == in_ratio_max) return 0;
    if (in_value <= in_ratio_min) return in_min;
    if (in_value >= in_ratio_max) return in_max;
    // The float ratio selects the template in the header, so values between the ends have only
    // float precision.
    return interpolate(
        in_min, in_max,
        static_cast<float>(in_value - in_ratio_min) / static_cast<float>(in_ratio_max - in_ratio_min));
}

vec2 calc_dir(vec2 in_from, vec2 in_to, bool in_is_normalize) {
    constexpr float LENGTH_MIN = 1e-5f;
    vec2 offset = in_to - in_from;
    if (!in_is_normalize) return offset;
    // Dividing by a length near zero would give a huge or invalid direction.
    return offset.length() > LENGTH_MIN ? offset / offset.length() : vec2{};
}

float calc_angle(vec2 in_from, vec2 in_to, bool in_is_ui) {
    vec2 offset = in_to - in_from;
    // 57.29578 turns radians into degrees. In battle a target straight to the left is 180 - 180 =
    // 0, and one to the right is -180, which becomes 180 below.
    float angle = std::atan2(offset.y, offset.x) * 57.29578f - (in_is_ui ? 0.0f : 180.0f);
    return angle < 0 ? angle + 360 : angle;
}

float calc_time(vec2 in_from, vec2 in_to, float in_speed, float in_time_min, float in_time_max) {
    // Without speed there is no travel time to compute, so the minimum stands, or 0 if it is
    // negative.
    if (in_speed <= 0) return std::max(in_time_min, 0.0f);
    float time = std::max(travel_distance(in_from, in_to) / in_speed, in_time_min);
    // The maximum is applied last and wins if the two limits cross.
    return in_time_max >= 0 ? std::min(time, in_time_max) : time;
}

float calc_vel(vec2 in_from, vec2 in_to, float in_time) {
    return in_time <= 0 ? 0 : travel_distance(in_from, in_to) / in_time;
}

bool approximately(float a, float b) {
    // At zero the relative tolerance is 0, and the strict comparison would call 0 and 0 different
    // without this floor.
    constexpr float NOTHING = std::numeric_limits<float>::min() * 8;
    return std::abs(a - b) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), NOTHING);
}

}  // namespace util_math
