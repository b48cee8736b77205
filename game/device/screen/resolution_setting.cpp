/*
 * Derives the canvas width and the tablet and long-screen tests from the height-to-width ratio of
 * the screen, read anew on each call.
 */
#include "game/device/screen/resolution_setting.h"

#include "engine/render/canvas.h"
#include "engine/render/renderer.h"

namespace lib_resolution_checker {

float resolution_setting::ratio_default() { return canvas::REFERENCE.y / canvas::REFERENCE.x; }

float resolution_setting::ratio_current() {
    vec2 screen = renderer::screen();
    return screen.x >= 1 && screen.y >= 1 ? screen.y / screen.x : 0;
}

float resolution_setting::ui_resolution() {
    float ratio = ratio_current();
    // A 3:4 tablet gives 1.78 / 1.33 * 720 = 960 units. On taller screens the max keeps the width
    // at 720.
    return ratio > 0 ? std::max(ratio_default() / ratio, 1.0f) * canvas::REFERENCE.x : 0;
}

float resolution_setting::ui_resolution_diff() {
    return std::max(ui_resolution() - canvas::REFERENCE.x, 0.0f);
}

bool resolution_setting::is_resolution_low() {
    constexpr float CLEARLY = 0.1f;
    // With a reference ratio of about 1.78, screens up to about 1.68 count.
    return ratio_current() > 0 && ratio_default() - ratio_current() >= CLEARLY;
}

bool resolution_setting::is_resolution_long() { return ratio_current() > 1.8f; }

}  // namespace lib_resolution_checker
