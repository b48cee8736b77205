#include "engine/render/mask.h"

#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(mask);

void mask::bind(binder& b) {
    b.value("radius", radius_);
    b.value("inset", inset_);
}

void mask::set_radius(float in_radius) {
    if (in_radius == radius_) return;
    radius_ = in_radius;
    renderer::look_again();
}

void mask::set_inset(float in_inset) {
    if (in_inset == inset_) return;
    inset_ = in_inset;
    renderer::look_again();
}

area mask::opening() const { return body().rect() ? body().rect()->local_area().grown(-inset_) : area{}; }

bool mask::contains(vec2 in_world) const {
    return body().world().determinant() != 0 && opening().contains(body().to_local(in_world));
}
