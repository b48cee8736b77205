/*
 * Converts anchors, world positions and viewport positions into points. Screen points go through
 * the camera manager's camera, viewport points through the main camera. Without a camera the point
 * functions return the origin, so a caller can't tell that case from a real origin.
 */
#include "game/core/util_transform.h"

#include "engine/render/camera.h"
#include "engine/render/renderer.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"

namespace util_transform {

using logic::enums;

vec2 calc_pos(enums::ANCHOR_PRESET in_anchor, const area& in_rect) {
    if (in_anchor <= enums::ANCHOR_PRESET::NONE || in_anchor >= enums::ANCHOR_PRESET::END) return {};
    // With a low corner of (10, 20), a size of (100, 40) and an anchor of (0.5, 1), this gives
    // (60, 60).
    return in_rect.low() + in_rect.size() * enums::get_anchor_min(in_anchor);
}

vec2 calc_anchor(enums::ANCHOR_PRESET in_anchor, const area& in_rect) {
    return -calc_pos(in_anchor, in_rect);
}

vec2 calc_world_to_screen_pos(vec2 in_world) {
    camera* view = ns_camera::camera_mgr::instance().camera();
    if (!view) return {};
    vec2 pixels = view->to_screen(in_world);
    // Flips y: on a screen 1000 high, a y of 300 becomes 700.
    return {pixels.x, renderer::screen().y - pixels.y};
}

std::optional<area> make_rect_screen(const area& in_world) {
    // Without the camera check both corners would fall on the origin.
    if (in_world.width < 1 || in_world.height < 1 || !ns_camera::camera_mgr::instance().camera()) return {};
    // After the flip the world's top left is the corner with the smaller y, so it goes first.
    return area::from_corners(calc_world_to_screen_pos({in_world.x, in_world.top()}),
                              calc_world_to_screen_pos({in_world.right(), in_world.y}));
}

float calc_scale_root(const node& in_node) {
    float scale = 1;
    for (const node* each = &in_node; each; each = each->parent()) scale *= each->scale().x;
    return scale;
}

float calc_scale_root_offset(const node& in_node) {
    float scale = calc_scale_root(in_node);
    // A scale of 0.5 gives 2; zero and negative scales give 0.
    return scale > 0 ? 1 / scale : 0;
}

vec2 find_world_pos(vec2 in_viewport) {
    camera* view = camera::main();
    return view ? view->view().low() + view->view().size() * in_viewport : vec2{};
}

}  // namespace util_transform
