#pragma once
#include "game/core/lib_area.h"

// Which shapes overlap; rectangles among themselves: see area. A circle without a radius touches nothing.
namespace util_collision {

bool is_collision(vec2 in_point, const lib_area::circle& in_circle);
bool is_collision(const lib_area::circle& a, const lib_area::circle& b);
bool is_collision(const area& in_rect, const lib_area::circle& in_circle);
bool is_collision(const lib_area::circle& in_circle, const lib_area::circular_sector& in_sector);

}  // namespace util_collision
