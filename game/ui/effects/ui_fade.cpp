/*
 * Fades the node's group and deactivates the node once it has faded out. init() obtains the group
 * that the other methods dereference.
 */
#include "game/ui/effects/ui_fade.h"

#include "engine/render/group.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(ui_fade);

void ui_fade::bind(binder& b) { b.value("duration", duration_); }

void ui_fade::init() { group::of(body()); }

// Restores full alpha after a finished or interrupted fade, so that set_visible(true), which
// doesn't touch the alpha, shows the node whole.
void ui_fade::became_inactive() {
    fading_.stop();
    body().get<group>()->set_alpha(1);
}

bool ui_fade::show() {
    group& all = *body().get<group>();
    fading_.stop();  // a fade-out that began in this frame has not changed the alpha yet
    if (body().is_active_self() && all.alpha() == 1) return false;
    if (!body().is_active_self()) {
        body().set_active(true);
        all.set_alpha(0);
    }
    fading_ = tween::fade(this, 1, duration_);
    return true;
}

bool ui_fade::hide() {
    if (!is_awake() || body().get<group>()->alpha() == 0) return false;
    fading_.stop();
    fading_ = tween::fade(this, 0, duration_).on_end(*this, [this] { body().set_active(false); });
    return true;
}
