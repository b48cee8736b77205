/*
 * Sets the width of two side bars whenever the screen size changes.
 */
#include "game/device/screen/canvas_resolution_low_p.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/device/screen/resolution_setting.h"

REGISTER_COMPONENT(lib_resolution_checker::canvas_resolution_low_p);

namespace lib_resolution_checker {

void canvas_resolution_low_p::bind(binder& b) {
    b.part("left", left_);
    b.part("right", right_);
}

void canvas_resolution_low_p::fit() {
    // A 3:4 tablet is 960 units wide, 240 over the reference, so each bar gets 120. Other screens
    // get 0, which also collapses the bars after a resize.
    float side = resolution_setting::is_resolution_low() ? resolution_setting::ui_resolution_diff() / 2 : 0;
    for (auto& each : {left_, right_}) {
        if (each) each->set_width(side);
    }
}

}  // namespace lib_resolution_checker
