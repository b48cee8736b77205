/*
 * Counts the open requests to decide whether it is shown, and passes each tap on as an event.
 */
#include "game/ui/popups/click_bg.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"

REGISTER_COMPONENT(click_bg);

void click_bg::bind(binder& b) { b.action("onClick", &click_bg::onClick); }

void click_bg::listen() {
    on(game_event_mgr::instance().event_click_bg_visible, &click_bg::set_visible);
    on(game_event_mgr::instance().event_click_bg_reset, &click_bg::reset);
}

void click_bg::onClick() { game_event_mgr::instance().event_click_bg_click.raise(); }

void click_bg::set_visible(bool in_is) {
    // With two requests the first release leaves 1, and it stays visible. The lower bound keeps a
    // surplus release from cancelling the next request.
    show_count_ = std::max(show_count_ + (in_is ? 1 : -1), 0);
    body().set_active(show_count_ > 0);
}

void click_bg::reset() {
    show_count_ = 0;
    body().set_active(false);
}
