/*
 * Builds transforms from position, angles and scale, inverts them, and finds the upright box
 * around a transformed area.
 */
#include "engine/base/transform.h"

transform transform::made(vec2 in_position, vec3 in_angles, vec2 in_scale) {
    // Without rotation, this skips the trigonometry and keeps the axes free of rounding.
    if (in_angles == vec3{}) return {{in_scale.x, 0}, {0, in_scale.y}, in_position};
    constexpr double TO_RADIANS = 3.14159265358979323846 / 180;
    double sx = std::sin(in_angles.x * TO_RADIANS), cx = std::cos(in_angles.x * TO_RADIANS);
    double sy = std::sin(in_angles.y * TO_RADIANS), cy = std::cos(in_angles.y * TO_RADIANS);
    double sz = std::sin(in_angles.z * TO_RADIANS), cz = std::cos(in_angles.z * TO_RADIANS);
    // Rotates about z, then x, then y, and projects along z.
    vec2 x_axis{static_cast<float>(cy * cz + sy * sx * sz), static_cast<float>(cx * sz)};
    // Turned by 60 degrees about y alone, x_axis is (0.5, 0) and y_axis stays (0, 1): half the
    // width, full height.
    vec2 y_axis{static_cast<float>(-cy * sz + sy * sx * cz), static_cast<float>(cx * cz)};
    return {x_axis * in_scale.x, y_axis * in_scale.y, in_position};
}

transform transform::inverse() const {
    float d = determinant();
    if (d == 0) return {{0, 0}, {0, 0}, {0, 0}};
    transform turned{{y_axis.y / d, -x_axis.y / d}, {-y_axis.x / d, x_axis.x / d}, {}};
    // Needs the inverted axes first. It makes the result map the old origin back to zero.
    turned.origin = -turned.direction(origin);
    return turned;
}

area transform::bounds_of(const area& in_area) const {
    // All four corners count, since after a rotation any of them may be the outermost.
    vec2 corners[] = {(*this)(in_area.low()), (*this)({in_area.right(), in_area.y}), (*this)(in_area.high()),
                      (*this)({in_area.x, in_area.top()})};
    vec2 low = corners[0], high = corners[0];
    for (vec2 each : corners) {
        low = {std::min(low.x, each.x), std::min(low.y, each.y)};
        high = {std::max(high.x, each.x), std::max(high.y, each.y)};
    }
    return area::from_corners(low, high);
}
