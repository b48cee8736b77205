#pragma once
#include "engine/base/ref.h"

class rectangle;

namespace util_rect_transform {

// Puts a box of details above what it tells of, so far away, or below it where the box's parent has no room
// above; never beyond the parent's sides. False, and nothing moves, where one is missing.
bool set_pos_contents(const ref<rectangle>& in_from, const ref<rectangle>& in_box, float in_offset_y);

}  // namespace util_rect_transform
