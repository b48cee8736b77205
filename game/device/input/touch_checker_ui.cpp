/*
 * Turns the first finger's movement on one node into drag events. Each update() resets while that
 * finger is up or the node reference is empty, and otherwise advances the state. UP tries to start
 * a touch, DOWN waits for enough movement, and DRAG raises an event per step. DOWN_EXCEPTION
 * ignores a touch that started badly or gained a second finger.
 */
#include "game/device/input/touch_checker_ui.h"

#include "engine/ui/button.h"
#include "engine/ui/pointers.h"
#include "game/app/game_info_mgr.h"
#include "game/device/input/util_input.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_touch_checker {

touch_checker_ui::touch_checker_ui(node* in_touch_obj, bool in_is_enable_on_btn)
    : touch_obj_(in_touch_obj), is_enable_on_btn_(in_is_enable_on_btn) {}

bool touch_checker_ui::update() {
    if (!touch_obj_ || !util_input::is_mouse_left_pressing()) return reset(), false;
    if (util_input::touch_count() > 1) {
        // Resetting first lets a running drag raise its end event; the block must come second,
        // since reset() leaves the state at UP.
        reset();
        state_ = state::DOWN_EXCEPTION;
    }
    if (state_ == state::UP) return check_input_start();
    return state_ != state::DOWN_EXCEPTION && check_drag();
}

void touch_checker_ui::reset() {
    // Only a drag has set the scrolling flag, so only a drag has to clear it and report an end.
    // After the exchange a second call does nothing.
    if (std::exchange(state_, state::UP) != state::DRAG) return;
    game_info_mgr::instance().set_is_scrolling(false);
    event_drag_end.raise();
}

bool touch_checker_ui::check_input_start() {
    state_ = state::DOWN_EXCEPTION;  // until the finger is lifted
    if (ns_popup::popup_mgr::instance().is_show_anything()) return false;
    bool is_found = false;
    // The loop doesn't stop at the node, because a button later in the list must also refuse the
    // touch.
    for (node* each : pointers::under(util_input::mouse_position())) {
        if (touch_obj_ == each)
            is_found = true;
        else if (!is_enable_on_btn_ && each->get<button>())
            return false;
    }
    if (!is_found) return false;
    state_ = state::DOWN;
    touch_pos_ = touch_start_pos_ = place();
    return true;
}

bool touch_checker_ui::check_drag() {
    constexpr float BEGINS = 0.1f;
    vec2 now = place(), way = now - touch_start_pos_;
    if (state_ == state::DOWN) {
        // The limit applies to each axis, so a movement of (0.09, 0.09) doesn't start a drag yet,
        // though it is about 0.127 long.
        if (std::abs(way.x) < BEGINS && std::abs(way.y) < BEGINS) return false;
        state_ = state::DRAG;
        game_info_mgr::instance().set_is_scrolling(true);
    }
    // On the first step touch_pos_ is still the starting place, so the event includes the movement
    // that crossed the limit.
    vec2 step = now - std::exchange(touch_pos_, now);
    if (step == vec2()) return false;
    event_drag.raise(step);
    return true;
}

vec2 touch_checker_ui::place() const {
    return pointers::place_for(*touch_obj_, util_input::mouse_position());
}

}  // namespace ns_touch_checker
