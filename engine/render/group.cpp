/*
 * Finds or adds a node's fade and touch settings, exchanges them with a binder by name, and
 * notifies the renderer of a new alpha.
 */
#include "engine/render/group.h"

#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"

REGISTER_COMPONENT(group);

group& group::of(node& in_node) {
    auto* found = in_node.get<group>();
    return found ? *found : in_node.add<group>();
}

void group::bind(binder& b) {
    b.value("alpha", alpha_);
    b.value("whole", is_whole_);
    b.value("usable", is_usable_);
    b.value("touches", takes_touches_);
}

void group::set_alpha(float in_alpha) {
    // Setting the same alpha again doesn't bother the renderer.
    if (in_alpha == alpha_) return;
    alpha_ = in_alpha;
    renderer::look_again();
}
