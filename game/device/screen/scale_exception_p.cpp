/*
 * Rescales its node whenever the screen size changes.
 */
#include "game/device/screen/scale_exception_p.h"

#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "game/device/screen/resolution_setting.h"

REGISTER_COMPONENT(lib_resolution_checker::scale_exception_p);

namespace lib_resolution_checker {

void scale_exception_p::fit() {
    // screen_fitter calls fit only with a real screen size, so the divisor isn't 0.
    body().set_scale(resolution_setting::ratio_default() / resolution_setting::ratio_current());
}

}  // namespace lib_resolution_checker
