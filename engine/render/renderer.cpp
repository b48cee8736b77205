#include "engine/render/renderer.h"

#include "engine/render/drawing_order.h"

namespace {
struct renderer_state {
    drawing_order order;
    vec2 screen{720, 1280};
    area safe{0, 0, 720, 1280};
};
renderer_state& drawn() {
    static auto& one = *new renderer_state;
    return one;
}
}  // namespace

bool renderer::start() { return true; }
void renderer::stop() {}
void renderer::set_screen(vec2 in_pixels) {
    drawn().screen = in_pixels;
    drawn().safe = {0, 0, in_pixels.x, in_pixels.y};
}
vec2 renderer::screen() { return drawn().screen; }
void renderer::set_safe_area(const area& in_pixels) { drawn().safe = in_pixels; }
area renderer::safe_area() { return drawn().safe; }
void renderer::set_background(color) {}
bool renderer::draw() { return true; }
int renderer::draw_calls() { return 0; }
bool renderer::save_png(const std::string&) { return false; }
color renderer::pixel(vec2) { return {}; }
void renderer::look_again() {}
void renderer::sort_again() { drawn().order.sort_again(); }
const std::vector<drawable*>& renderer::in_drawing_order() {
    drawn().order.refresh();
    return drawn().order.drawables;
}
