/*
 * The flash is one tween sequence on the component's own alpha. A restart and the natural end both
 * go through stop(), which leaves the node transparent and inactive.
 */
#include "game/ui/canvas_bright.h"

#include "engine/render/drawable.h"
#include "engine/scene/component_kind.h"

REGISTER_COMPONENT(canvas_bright);

void canvas_bright::start(float in_show_sec, float in_delay_sec, float in_hide_sec) {
    // Alpha returns to 0 here, so a restart fades in from nothing.
    stop();
    body().set_active(true);
    flash_ = tween::sequence()
                 .append(tween::alpha(this, 1, in_show_sec))
                 .wait(in_delay_sec)
                 .append(tween::alpha(this, 0, in_hide_sec))
                 .call(*this, [this] { stop(); });
}

void canvas_bright::stop() {
    flash_.stop();
    if (auto* cover = body().get<drawable>()) cover->set_alpha(0);
    body().set_active(false);
}
