/*
 * Finds the cameras by their tags and converts between world and screen points. Both conversions
 * start from view_of(), the world rectangle that a camera shows, so they agree with each other and
 * with the canvas, which is laid out to fill that rectangle.
 */
#include "engine/render/camera.h"

#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/scenes.h"

REGISTER_COMPONENT(camera);

namespace {
// Caches the tag lookup until the tree changes, since every touch and coordinate conversion needs it.
struct tagged_camera {
    std::string_view tag;
    ref<camera> found;
    uint32_t searched_at = 0;

    camera* get() {
        // A failed search is cached as well, so a missing camera isn't looked for again until the
        // tree changes.
        if (searched_at != scenes::changes()) {
            searched_at = scenes::changes();
            node* tagged = scenes::find_by_tag(tag);
            found = tagged ? tagged->get<camera>() : nullptr;
        }
        return found.get();
    }
};
}  // namespace

void camera::bind(binder& b) {
    b.value("size", size_);
    b.value("order", order_);
}

camera* camera::main() {
    static tagged_camera tagged{"main_camera", {}};
    return tagged.get();
}

camera* camera::of_screens() {
    static tagged_camera tagged{"camera_ui_2d", {}};
    camera* own = tagged.get();
    return own ? own : main();
}

void camera::set_size(float in_size) {
    size_ = in_size;
    renderer::look_again();
}

float camera::aspect() {
    vec2 screen = renderer::screen();
    // Without a screen height there is nothing to divide by, and a square is assumed.
    return screen.y > 0 ? screen.x / screen.y : 1;
}

area camera::view_of(const camera* in_camera) {
    float size = in_camera ? in_camera->size_ : STANDARD_SIZE;
    vec2 center = in_camera ? in_camera->body().world_position() : vec2{};
    // On a screen of 720 x 1280, size 6.4 gives half extents of 3.6 and 6.4.
    vec2 half{size * aspect(), size};
    return area::from_corners(center - half, center + half);
}

vec2 camera::to_screen(const camera* in_camera, vec2 in_world) {
    area seen = view_of(in_camera);
    // One scale serves both axes, since the view has the screen's aspect: 1280 / 12.8 is 100
    // pixels per unit.
    return (in_world - seen.low()) * (renderer::screen().y / seen.height);
}

vec2 camera::to_world(const camera* in_camera, vec2 in_screen) {
    area seen = view_of(in_camera);
    float height = renderer::screen().y;
    // Without a screen the point is returned unchanged.
    return height > 0 ? seen.low() + in_screen * (seen.height / height) : in_screen;
}

vec2 camera::to_screen(vec2 in_world) const { return to_screen(this, in_world); }
vec2 camera::to_world(vec2 in_screen) const { return to_world(this, in_screen); }
