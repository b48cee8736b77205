/*
 * Gives a rectangle its preferred size along the axes where its anchors coincide, unless an awake
 * layout on the parent is in charge.
 */
#include "engine/ui/fitter.h"

#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/layout.h"

REGISTER_COMPONENT(fitter);

void fitter::arrange() {
    rectangle* own = body().rect();
    if (!own) return;
    const layout* around = body().parent()->get<layout>();
    if (around && around->is_awake() && !own->ignores_layout()) return;

    vec2 stretched = own->anchor_max() - own->anchor_min();
    vec2 size = own->size();
    // Width goes first, since the preferred height depends on it.
    if (stretched.x == 0) size.x = own->preferred_width();
    if (stretched.y == 0) size.y = own->preferred_height(size.x);
    own->fit(size);
}
