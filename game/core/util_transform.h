#pragma once
#include <optional>

#include "engine/base/area.h"
#include "game/core/enums.h"

class node;

// Positions on rectangles and on the screen.
namespace util_transform {

// A corner, the middle of a side or the centre; the origin for NONE.
vec2 calc_pos(logic::enums::ANCHOR_PRESET in_anchor, const area& in_rect);
// The offset that moves this point of the rectangle to the origin.
vec2 calc_anchor(logic::enums::ANCHOR_PRESET in_anchor, const area& in_rect);

// Screen points for the tutorial: in pixels from the upper left, y down.
vec2 calc_world_to_screen_pos(vec2 in_world);
// A world rectangle there, as upper left corner and size; nullopt if smaller than one unit.
std::optional<area> make_rect_screen(const area& in_world);

float calc_scale_root(const node& in_node);         // the world x scale
float calc_scale_root_offset(const node& in_node);  // its inverse; 0 if there is none
vec2 find_world_pos(vec2 in_viewport);              // from 0 to 1 across the main camera's view

}  // namespace util_transform
