/*
 * Gives a picture a normal, gray or brighter look; all three go through set_look, which skips a
 * null picture.
 */
#include "game/device/assets/material_mgr.h"

#include "engine/render/drawable.h"

namespace lib_material {

namespace {
bool set_look(const ref<drawable>& in_image, const material& in_look) {
    if (in_image) in_image->set_look(in_look);
    return in_image.get();
}
}  // namespace

bool material_mgr::set_default(const ref<drawable>& in_image) { return set_look(in_image, material::NORMAL); }

bool material_mgr::set_gray(const ref<drawable>& in_image) { return set_look(in_image, material::GRAY); }

bool material_mgr::set_intensity(const ref<drawable>& in_image, float in_intensity) {
    material look;
    // Glow is what exceeds normal brightness: 1 gives 0, 1.5 gives 0.5.
    look.glow = in_intensity - 1;
    return set_look(in_image, look);
}

}  // namespace lib_material
