/*
 * Supplies concrete layouts with their children, the room inside the padding and a cache of
 * measured sizes. Sizes are measured when asked for and kept until a change resets them, the
 * height only for the last width asked. Derived layouts take their children from counted() and
 * hand the final boxes to place().
 */
#include "engine/ui/layout.h"

#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"

void layout::bind(binder& b) {
    b.value("padding", padding_);
    b.value("spacing", spacing_);
    b.value("align", align_);
}

void layout::measure_changed() {
    // NaN equals nothing, itself included, so the next request measures again whatever width it
    // asks for.
    width_ = height_at_ = NAN;
    arranger::measure_changed();
}

float layout::preferred_width() const {
    if (std::isnan(width_)) width_ = measure_width();
    return width_;
}

float layout::preferred_height(float in_width) const {
    if (height_at_ != in_width) height_ = measure_height(in_width);
    height_at_ = in_width;
    return height_;
}

void layout::set_align(alignment in_align) {
    align_ = in_align;
    arrange_soon();
}

pooled_vector<rectangle*> layout::counted() const {
    pooled_vector<rectangle*> found;
    for (node* each : body().children()) {
        if (each->is_active_self() && each->rect() && !each->rect()->ignores_layout())
            found.push_back(each->rect());
    }
    return found;
}

vec2 layout::room() const { return body().rect()->size() - vec2{padding_.horizontal(), padding_.vertical()}; }

void layout::place(rectangle& in_child, vec2 in_corner, vec2 in_size) const {
    in_child.lay({padding_.left + in_corner.x, -padding_.top - in_corner.y}, in_size);
}
