/*
 * Insets a rectangle from both sides on tablets, and restores the offsets that init stored on
 * other screens.
 */
#include "game/device/screen/ui_resizer_resolution_low_p.h"

#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "game/device/screen/resolution_setting.h"

REGISTER_COMPONENT(lib_resolution_checker::ui_resizer_resolution_low_p);

namespace lib_resolution_checker {

void ui_resizer_resolution_low_p::init() {
    if (!body().rect()) return;
    offset_min_ = body().rect()->offset_min();
    offset_max_ = body().rect()->offset_max();
}

void ui_resizer_resolution_low_p::fit() {
    if (!body().rect()) return;
    if (!resolution_setting::is_resolution_low()) return body().rect()->set_offsets(offset_min_, offset_max_);
    float side = resolution_setting::ui_resolution_diff() / 2;
    // On a 960-unit canvas the insets are 120 and -120, leaving 720. They replace the laid-out
    // horizontal offsets, while the vertical ones stay.
    body().rect()->set_offsets({side, offset_min_.y}, {-side, offset_max_.y});
}

}  // namespace lib_resolution_checker
