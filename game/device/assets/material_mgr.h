#pragma once
#include "engine/base/ref.h"

class drawable;

namespace lib_material {

// The looks that screens give to single pictures: gray for what can't be had, brighter for what is chosen.
// Each picture has a look of its own, so none changes another's. False for a missing picture. What dissolves,
// has a rim or is painted over in a colour is a look, too: engine/render/material.h.
class material_mgr {
  public:
    static bool set_default(const ref<drawable>& in_image);
    static bool set_gray(const ref<drawable>& in_image);
    static bool set_intensity(const ref<drawable>& in_image, float in_intensity = 1);  // 1: as drawn
};

}  // namespace lib_material
