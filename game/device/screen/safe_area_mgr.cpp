/*
 * Converts the renderer's safe area from pixels to canvas units, reducing both insets on iOS.
 */
#include "game/device/screen/safe_area_mgr.h"

#include "engine/device/device.h"
#include "engine/render/canvas.h"
#include "engine/render/renderer.h"

namespace lib_safe_area {

namespace {
// An iPhone reports larger insets than its notch and bar need.
constexpr float IPHONE_TOP = 0.82f, IPHONE_BTM = 0.4f;

// The larger factor wins, as the canvas never gets smaller than the reference on either axis: 1080
// x 2400 gives 720 / 1080 = 0.67, not 0.53.
float units_per_pixel() {
    vec2 screen = renderer::screen();
    return screen.x >= 1 && screen.y >= 1
               ? std::max(canvas::REFERENCE.x / screen.x, canvas::REFERENCE.y / screen.y)
               : 0;
}
}  // namespace

float safe_area_mgr::offset_top() {
    float strip = renderer::screen().y - renderer::safe_area().top();
    // On that screen a strip of 90 pixels gives -60, or -49.2 on iOS.
    return -strip * units_per_pixel() * (is_enable_bottom() ? IPHONE_TOP : 1);
}

float safe_area_mgr::offset_btm() {
    return -renderer::safe_area().y * units_per_pixel() * (is_enable_bottom() ? IPHONE_BTM : 1);
}

float safe_area_mgr::offset_ratio_btm() {
    float height = renderer::screen().y;
    return height >= 1 ? renderer::safe_area().y / height * (is_enable_bottom() ? IPHONE_BTM : 1) : 0;
}

bool safe_area_mgr::is_enable_bottom() { return device::system().starts_with("iOS"); }

}  // namespace lib_safe_area
