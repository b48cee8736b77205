/*
 * Moves or shrinks a rectangle by the safe-area insets, always starting from the offsets that init
 * stored, so that resizes don't accumulate.
 */
#include "game/device/screen/position_resizer.h"

#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/device/screen/safe_area_mgr.h"

REGISTER_COMPONENT(lib_safe_area::position_resizer);

namespace lib_safe_area {

void position_resizer::bind(binder& b) { b.value("side", current_dir_); }

void position_resizer::init() {
    if (!body().rect()) return;
    default_offset_min_ = body().rect()->offset_min();
    default_offset_max_ = body().rect()->offset_max();
}

void position_resizer::fit() {
    if (!body().rect()) return;
    vec2 low = default_offset_min_, high = default_offset_max_;
    // In landscape the laid-out offsets are put back unchanged.
    if (vec2 screen = renderer::screen(); screen.y >= screen.x) {
        float top = safe_area_mgr::offset_top();
        // offset_btm is 0 or less, so it is negated to push upwards.
        float bottom = safe_area_mgr::is_enable_bottom() ? -safe_area_mgr::offset_btm() : 0;
        if (current_dir_ == dir::TOP) low.y += top, high.y += top;
        if (current_dir_ == dir::BOTTOM) low.y += bottom, high.y += bottom;
        // Each edge moves inwards by its own inset, while the other two cases move both edges
        // together and keep the height.
        if (current_dir_ == dir::STRETCH_V) low.y += bottom, high.y += top;
    }
    body().rect()->set_offsets(low, high);
}

}  // namespace lib_safe_area
