/*
 * Holds how a drawable looks and tells the renderer how much a change undoes. Tint, fade, look and
 * shift are part of the cached quads, so their setters discard these through repaint(). Layer and
 * order only affect the sequence, so their setters ask for a new sort and keep the quads. The
 * tests for touches at the end go by the node tree and not by the renderer's lists.
 */
#include "engine/render/drawable.h"

#include "engine/render/camera.h"
#include "engine/render/group.h"
#include "engine/render/mask.h"
#include "engine/render/renderer.h"
#include "engine/render/sorting_layers.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

void drawable::bind(binder& b) {
    b.value("tint", tint_);
    if (!body().get<group>())
        b.value("alpha", tint_.a);  // otherwise the group reads the attribute and applies it to this too
    b.value("order", order_);
    b.value("touches", takes_touches_);
    sorting_layers::bind(b, layer_);
    for (std::string_view name : material::names()) {
        if (float value; b.value(name, value)) look_.set(name, value);
    }
}

void drawable::repaint() {
    kept_.pack = 0;
    renderer::look_again();
}

void drawable::set_tint(color in_tint) {
    if (in_tint == tint_) return;
    tint_ = in_tint;
    repaint();
}

void drawable::set_fade(float in_fade) {
    if (in_fade == fade_) return;
    fade_ = in_fade;
    repaint();
}

void drawable::set_look(const material& in_look) {
    if (in_look == look_) return;
    look_ = in_look;
    repaint();
}

void drawable::set_shift(vec2 in_shift) {
    if (in_shift == shift_) return;
    shift_ = in_shift;
    repaint();
}

void drawable::set_layer(std::string_view in_name) {
    layer_ = sorting_layers::find(in_name);
    renderer::sort_again();
}

void drawable::set_order(int in_order) {
    if (in_order == order_) return;
    order_ = in_order;
    renderer::sort_again();
}

// Called for every drawable on each pointer move, so it checks roles instead of the slower get().
camera* drawable::view() const {
    for (const node* above = &body(); above; above = above->parent()) {
        for (const component* each : above->components()) {
            if (each->part_in_drawing() == role::CANVAS) return camera::of_screens();
        }
    }
    return camera::main();
}

// A node without a rectangle is never hit by this test.
bool drawable::contains(vec2 in_world) const { return body().rect() && body().rect()->contains(in_world); }

bool drawable::is_seen_at(vec2 in_world) const {
    if (!contains(in_world)) return false;
    // Starts at the parent, since a mask clips the nodes below its own but not the drawables
    // beside it, just as in drawing_order::walk().
    for (node* each = body().parent(); each; each = each->parent()) {
        auto* around = each->get<mask>();
        if (around && around->is_awake() && !around->contains(in_world)) return false;
    }
    return true;
}
