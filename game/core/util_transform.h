#pragma once
#include <optional>

#include "engine/base/area.h"
#include "game/core/enums.h"

class node;

// Places on a rectangle and on the screen.
namespace util_transform {

// A corner, the middle of a side or the centre; the origin for NONE.
vec2 calc_pos(logic::enums::ANCHOR_PRESET in_anchor, const area& in_rect);
// What moves the rectangle so that this place comes to the origin.
vec2 calc_anchor(logic::enums::ANCHOR_PRESET in_anchor, const area& in_rect);

// Screen points as the tutorial counts them: in pixels, from the upper left corner downwards.
vec2 calc_world_to_screen_pos(vec2 in_world);
// What the battle's camera shows of a rectangle of the world: its upper left corner and its size. None for
// less than one unit.
std::optional<area> make_rect_screen(const area& in_world);

float calc_scale_root(const node& in_node);         // across, with all above it
float calc_scale_root_offset(const node& in_node);  // what undoes it; 0 when that can't be
vec2 find_world_pos(vec2 in_viewport);              // 0 to 1 across what the main camera shows

}  // namespace util_transform
