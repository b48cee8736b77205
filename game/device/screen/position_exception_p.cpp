/*
 * Shifts a rectangle from its laid-out position according to the screen's shape. init stores that
 * position, and fit computes every placement from it, so repeated resizes don't add up.
 */
#include "game/device/screen/position_exception_p.h"

#include "engine/render/canvas.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/device/screen/resolution_setting.h"

REGISTER_COMPONENT(lib_resolution_checker::position_exception_p);

namespace lib_resolution_checker {

void position_exception_p::bind(binder& b) {
    b.value("move", current_dir_);
    b.value("tablets_only", use_resolution_low_only_);
    b.value("scale", offset_scale_);
    b.value("add", offset_add_);
    b.value("lift", target_delta_y_);
    b.value("lift_at", target_screen_height_);
}

void position_exception_p::init() {
    if (body().rect()) pos_default_ = body().rect()->anchored_position();
}

void position_exception_p::fit() {
    if (!body().rect()) return;
    vec2 place = pos_default_;
    // With tablets_only left on, a tall screen skips this block, so `lift` has an effect only when
    // it is off.
    if (!use_resolution_low_only_ || resolution_setting::is_resolution_low()) {
        float way = offset_scale_ * resolution_setting::ui_resolution_diff() / 2;
        if (current_dir_ == dir::LEFT) place.x += way;
        if (current_dir_ == dir::RIGHT) place.x -= way;
        if (current_dir_ == dir::TOP) place.y -= way;
        if (current_dir_ == dir::BOTTOM) place.y += way;
        place = place + offset_add_ + vec2{0, lift()};
    }
    body().rect()->set_anchored_position(place);
}

float position_exception_p::lift() const {
    float base = canvas::REFERENCE.y, height = canvas::REFERENCE.x * resolution_setting::ratio_current();
    // Screens no taller than the reference get no lift, and the second test also keeps the divisor
    // below above 0.
    if (target_screen_height_ <= base || height <= base) return 0;
    // With a lift of 60 at 1800, a canvas 1440 high moves up 60 * 160 / 520, about 18 units.
    // Beyond 1800 it keeps growing.
    return target_delta_y_ * (height - base) / (target_screen_height_ - base);
}

}  // namespace lib_resolution_checker
