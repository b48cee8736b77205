/*
 * Fits the root canvas to the screen and to the camera's view in each late update; nested canvases
 * keep their own layout.
 */
#include "engine/render/canvas.h"

#include "engine/render/camera.h"
#include "engine/render/renderer.h"
#include "engine/render/sorting_layers.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(canvas);
REGISTER_ELEMENT("canvas", "rectangle canvas");

void canvas::bind(binder& b) {
    sorting_layers::bind(b, layer_);
    b.value("order", order_);
}

float canvas::pixels_per_unit() {
    vec2 screen = renderer::screen();
    // The smaller ratio makes the whole reference area fit: 1080 x 2400 gives 1.5, and so a canvas
    // of 720 x 1600 units.
    return std::min(screen.x / REFERENCE.x, screen.y / REFERENCE.y);
}

// Lays the canvas out at once instead of at the next late update.
void canvas::became_active() { late_update(); }

void canvas::late_update() {
    node* above = body().parent();
    if (above && above->find_above<canvas>()) return;  // a nested canvas only sets a layer
    if (!body().rect()) return;
    area seen = camera::view_of(camera::of_screens());
    float pixels = pixels_per_unit();
    if (pixels <= 0) return;
    body().rect()->set_size(renderer::screen() / pixels);
    body().set_world_position(seen.center());
    // Needs the size set above: a view 7.2 wide and 720 units give 0.01.
    body().set_scale(seen.width / body().rect()->size().x);
}

void canvas::set_layer(std::string_view in_name) {
    layer_ = sorting_layers::find(in_name);
    renderer::sort_again();
}
