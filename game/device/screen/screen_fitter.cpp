/*
 * Compares the screen size every frame and calls fit only after a change.
 */
#include "game/device/screen/screen_fitter.h"

#include "engine/render/renderer.h"

void screen_fitter::late_update() {
    vec2 screen = renderer::screen();
    if (screen == screen_ || screen.x < 1 || screen.y < 1) return;
    screen_ = screen;
    fit();
}
