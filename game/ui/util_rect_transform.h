#pragma once
#include "engine/base/ref.h"

class rectangle;

namespace util_rect_transform {

// Places a detail box above its target at that distance, or below if the parent has no room above, and within
// the parent's sides. Returns false if one is missing.
bool set_pos_contents(const ref<rectangle>& in_from, const ref<rectangle>& in_box, float in_offset_y);

}  // namespace util_rect_transform
