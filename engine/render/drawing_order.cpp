/*
 * Flattens the node tree into a list of drawables in painting order. refresh() walks the tree
 * again only after a change. walk() gives drawables a sorting key, and canvases, groups and masks
 * an entry in `around`; the list is then sorted by key. What a node hands down travels in a
 * `place`, copied at each level so that siblings can't affect each other.
 */
#include "engine/render/drawing_order.h"

#include <algorithm>
#include <bit>

#include "engine/render/camera.h"
#include "engine/render/canvas.h"
#include "engine/render/drawable.h"
#include "engine/render/group.h"
#include "engine/render/mask.h"
#include "engine/render/rasterizer.h"
#include "engine/render/sorting_layers.h"
#include "engine/scene/scenes.h"

// What a node's children inherit.
struct drawing_order::place {
    int around = 0;
    int layer;
    int order = 0;
    float depth = 0;
};

namespace {
// Camera, layer, order and depth in one key that grows towards the front.
uint64_t sorting_key(int in_camera_order, int in_layer, int in_order, float in_depth) {
    // Moves a signed value up so that its lowest is 0. Camera order gets 6 bits, layer 8 and order
    // 18: an order of -1 becomes 131071 and 1 becomes 131073. Values outside the range are clamped
    // and tie with its end.
    auto part = [](int in_value, int in_middle) {
        return static_cast<uint64_t>(std::clamp(in_value + in_middle, 0, 2 * in_middle - 1));
    };
    // Float bits sort as integers once those of negative values are flipped.
    uint32_t nearness = std::bit_cast<uint32_t>(in_depth == 0 ? 0.0f : -in_depth);
    // Depth 1 becomes 0x407FFFFF, depth 0 0x80000000 and depth -1 0xBF800000, so the farthest has
    // the smallest key. Without the test for 0 above, 0 and -0 would differ.
    nearness = nearness & 0x80000000 ? ~nearness : nearness | 0x80000000;
    return part(in_camera_order, 32) << 58 | part(in_layer, 128) << 50 | part(in_order, 1 << 17) << 32 |
           nearness;
}
}  // namespace

void drawing_order::refresh() {
    if (seen_changes_ == scenes::changes()) return;
    seen_changes_ = scenes::changes();
    ++number;
    sorted_.clear();
    around.clear();
    cameras.clear();
    // Entry 0 must exist before the walk, which looks up the camera of the entry around it. This
    // also makes the main camera number 0, to which camera_number() falls back when the list is
    // full.
    around.push_back({.camera = camera_number(camera::main())});
    for (node* top : {&scenes::root(), &scenes::forever()}) walk(*top, {.layer = sorting_layers::standard()});
    std::sort(sorted_.begin(), sorted_.end(), [](const sorted& a, const sorted& b) {
        // std::sort isn't stable, so equal keys need the tree order.
        return a.key != b.key ? a.key < b.key : a.in_tree < b.in_tree;
    });
    drawables.clear();
    for (auto& each : sorted_) drawables.push_back(each.what);
}

void drawing_order::walk(const node& in_node, place in_place) {
    place here = in_place;
    here.depth += in_node.depth();
    place below = here;  // children inherit from a node's last drawable
    const mask* clips = nullptr;
    size_t first = sorted_.size();
    auto surround = [&](surroundings in_more) {
        in_more.above = here.around;
        if (!in_more.shows) in_more.camera = around[static_cast<size_t>(here.around)].camera;
        around.push_back(in_more);
        here.around = static_cast<int>(around.size()) - 1;
    };

    for (component* each : in_node.components()) {
        if (!each->is_awake()) continue;
        switch (each->part_in_drawing()) {
            case component::role::OTHER: break;
            case component::role::CANVAS: {
                auto* found = static_cast<const canvas*>(each);
                // A canvas with its own layer starts a new count: below an order of 5, a canvas of
                // order 2 gives 2, but 7 if it inherits the layer.
                if (found->layer() >= 0) here.layer = found->layer(), here.order = 0;
                here.order += found->order();
                below = here;
                surround({.shows = found, .camera = camera_number(camera::of_screens())});
                break;
            }
            case component::role::GROUP: surround({.fades = static_cast<const group*>(each)}); break;
            case component::role::MASK: clips = static_cast<const mask*>(each); break;
            case component::role::DRAWABLE: {
                auto* found = static_cast<drawable*>(each);
                below.layer = found->layer_ >= 0 ? found->layer_ : here.layer;
                below.order = found->order_ + (found->layer_ >= 0 ? 0 : here.order);
                // Leaves out just this drawable. The children are still walked and may have a
                // higher layer.
                if (below.layer < lowest_layer) break;
                const camera* view =
                    cameras[static_cast<size_t>(around[static_cast<size_t>(here.around)].camera)];
                uint64_t key = sorting_key(view ? view->order() : 0, below.layer, below.order, here.depth);
                sorted_.push_back({key, static_cast<uint32_t>(sorted_.size()), found});
                break;
            }
        }
    }
    // A group applies to its own node, whatever the component order.
    for (size_t i = first; i < sorted_.size(); ++i) sorted_[i].what->kept_.surroundings = here.around;
    // Added after the node's own drawables got their surroundings, so a mask clips only the
    // children.
    if (clips) surround({.clips = clips});
    below.around = here.around;
    for (node* each : in_node.children()) {
        if (each->is_active()) walk(*each, below);
    }
}

int drawing_order::camera_number(const camera* in_camera) {
    auto found = std::find(cameras.begin(), cameras.end(), in_camera);
    if (found == cameras.end() && cameras.size() == rasterizer::MOST_CAMERAS) return 0;
    if (found == cameras.end()) found = cameras.insert(found, in_camera);
    return static_cast<int>(found - cameras.begin());
}
