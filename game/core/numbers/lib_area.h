#pragma once
#include <cmath>

#include "engine/base/area.h"

// World shapes for battle geometry. Rectangles use `area`.
namespace lib_area {

struct circle {
    vec2 pos;
    float radius = 0;
};

// A sector of less than a half circle, counter-clockwise between two angles in radians.
struct circular_sector {
    circular_sector(vec2 in_pos, float in_angle_1, float in_angle_2, float in_radius)
        : pos(in_pos),
          v1(vec2{std::cos(in_angle_1), std::sin(in_angle_1)} * in_radius),
          v2(vec2{std::cos(in_angle_2), std::sin(in_angle_2)} * in_radius),
          radius(in_radius) {}
    vec2 pos, v1, v2;
    float radius;
};

// A rectangle from its centre and size.
constexpr area rect_center(float in_center_x, float in_center_y, float in_width, float in_height) {
    return {in_center_x - in_width / 2, in_center_y - in_height / 2, in_width, in_height};
}

}  // namespace lib_area
