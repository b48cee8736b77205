#include "engine/render/group.h"

#include "engine/render/renderer.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(group);

void group::bind(binder& b) {
    b.value("alpha", alpha_);
    b.value("whole", is_whole_);
    b.value("usable", is_usable_);
    b.value("touches", takes_touches_);
}

void group::set_alpha(float in_alpha) {
    if (in_alpha == alpha_) return;
    alpha_ = in_alpha;
    renderer::look_again();
}
