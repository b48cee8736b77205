/*
 * Turns the node's rectangle, shrunk by the inset, into an opening and tests world points against
 * it in the node's own space.
 */
#include "engine/render/mask.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(mask);

void mask::bind(binder& b) {
    b.value("radius", radius_);
    b.value("inset", inset_);
}

area mask::opening() const { return body().rect() ? body().rect()->local_area().grown(-inset_) : area{}; }

// A world transform with determinant 0 can't be inverted, so such a mask contains no point. A body
// without a rectangle gets a default area as its opening.
bool mask::contains(vec2 in_world) const {
    return body().world().determinant() != 0 && opening().contains(body().to_local(in_world));
}
