#pragma once
#include "engine/base/ref.h"

class drawable;

namespace lib_material {

// Sets common materials on single pictures: gray for unavailable, brighter for selected. Returns false for a
// missing picture. For other effects see engine/render/material.h.
class material_mgr {
  public:
    static bool set_default(const ref<drawable>& in_image);
    static bool set_gray(const ref<drawable>& in_image);
    static bool set_intensity(const ref<drawable>& in_image, float in_intensity = 1);  // 1 is unchanged
};

}  // namespace lib_material
