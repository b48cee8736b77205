/*
 * Shows a hint on each click of the node's own button and hides it after a quiet second. Clicks at
 * 0, 0.4 and 0.8 seconds hide it at about 1.8, since each one replaces the pending wait.
 */
#include "game/ui/buttons/btn_continuity.h"

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(btn_continuity);

void btn_continuity::bind(binder& b) { b.optional_part("continuity_help", continuity_help_); }

void btn_continuity::init() {
    set_visible_obj(continuity_help_, false);
    if (auto* own = body().get<button>()) on(own->event_click, &btn_continuity::onTouch);
}

void btn_continuity::became_inactive() { set_visible_obj(continuity_help_, false); }

void btn_continuity::onTouch() {
    set_visible_obj(continuity_help_, true);
    stop(hiding_);
    hiding_ = start(hide_later());
}

routine btn_continuity::hide_later() {
    co_await real_seconds(1);
    set_visible_obj(continuity_help_, false);
}
