/*
 * Ties a slider and a mute button to one value: moving the slider stores it, and refresh() shows
 * the stored value again.
 */
#include "game/ui/buttons/slider_obj.h"

#include "engine/scene/binder.h"
#include "engine/ui/slider.h"
#include "game/core/node_helpers.h"

void slider_obj::bind(binder& b) {
    b.part("slider", slider_);
    b.part("on", on_);
    b.part("off", off_);
    b.action("onMuteClick", &slider_obj::onMuteClick);
}

void slider_obj::listen() {
    if (!slider_) return;
    on(slider_->event_change, [this](float in_value) {
        // Stored before refresh_btn(), so that the on and off marks are chosen after the change.
        set_current_value(in_value);
        refresh_btn();
    });
}

void slider_obj::refresh() {
    if (slider_) slider_->show_value(current_value());
    refresh_btn();
}

void slider_obj::refresh_btn() {
    set_visible_obj(on_, is_using());
    set_visible_obj(off_, !is_using());
}

void slider_obj::onMuteClick() {
    // The level before muting isn't remembered; unmuting goes to VALUE_DEFAULT.
    set_current_value(is_using() ? 0 : VALUE_DEFAULT);
    refresh();
}
