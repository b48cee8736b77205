/*
 * Fades a text in and leaves it to a routine, timed in real seconds, to fade it out.
 */
#include "game/scenes/battle/stage/hud/bubble.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/ui/effects/tween_mgr.h"

namespace ns_scene_game {

REGISTER_COMPONENT(ns_scene_game::bubble);

void bubble::bind(binder& b) { b.part("txt", txt_); }

void bubble::show(std::string_view in_text) {
    set_text(txt_, in_text);
    ns_tween_lib::tween_mgr::set_visible_with_fade(&body(), true, TWEEN_DURATION);
    // Drops the timer of an earlier text. A second text shown 0.6 seconds after the first stays
    // until 1.6, not 1.
    stop_all();
    start(hide_after_delay());
}

void bubble::hide() { ns_tween_lib::tween_mgr::set_visible_with_fade(&body(), false, TWEEN_DURATION); }

routine bubble::hide_after_delay() {
    co_await real_seconds(HOLD_SEC);
    hide();
}

}  // namespace ns_scene_game
