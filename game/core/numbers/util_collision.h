#pragma once
#include "game/core/numbers/lib_area.h"

// Overlap tests; for two rectangles use area::overlaps. A circle of radius 0 overlaps nothing.
namespace util_collision {

constexpr bool is_collision_horizontal(float in_left_1, float in_right_1, float in_left_2, float in_right_2) {
    return in_left_1 < in_right_2 && in_right_1 > in_left_2;
}
constexpr bool is_inside(vec2 in_point, const area& in_rect) {  // includes the edges
    return in_rect.x <= in_point.x && in_point.x <= in_rect.right() && in_rect.y <= in_point.y &&
           in_point.y <= in_rect.top();
}
// Whether an attack is in range, using the circle's bounding square; without in_check_x, only its height.
bool is_collision_for_attack(const area& in_rect, const lib_area::circle& in_circle, bool in_check_x);

bool is_collision(vec2 in_point, const lib_area::circle& in_circle);
bool is_collision(const lib_area::circle& a, const lib_area::circle& b);
bool is_collision(const area& in_rect, const lib_area::circle& in_circle);
bool is_collision(const lib_area::circle& in_circle, const lib_area::circular_sector& in_sector);

}  // namespace util_collision
