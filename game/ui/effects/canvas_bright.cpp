/*
 * Makes its picture once from a prefab, in the scene that stays, and runs one tween sequence on
 * it. The sequence ends in stop(), which clears the alpha and hides the picture.
 */
#include "game/ui/effects/canvas_bright.h"

#include "engine/render/shape.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/core/node_helpers.h"

CREATE_MANAGER(canvas_bright)

void canvas_bright::init() {
    auto* found = prefab::find("ui/canvas_bright");
    if (found) img_ = found->make<shape>(scenes::forever());
}

bool canvas_bright::start(float in_show_sec, float in_delay_sec, float in_hide_sec) {
    // Resets a running flash, and gives up if the picture can't be hidden.
    if (!stop()) return false;
    set_visible_obj(img_, true);
    flash_ = tween::sequence()
                 .append(tween::alpha(img_, 1, in_show_sec).ease(ease::LINEAR))
                 .wait(in_delay_sec)
                 .append(tween::alpha(img_, 0, in_hide_sec).ease(ease::LINEAR))
                 .call(*this, [this] { stop(); });
    return true;
}

bool canvas_bright::stop() {
    flash_.stop();
    set_alpha(img_, 0);
    return set_visible_obj(img_, false);
}
