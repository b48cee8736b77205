/*
 * Plays gestures as touch reports to `input` and lets the host run after each one, so that the
 * game meets every stage of a gesture before the next.
 */
#include "engine/host/play/virtual_finger.h"

#include "engine/host/game_host.h"

void virtual_finger::press(vec2 in_position, touch::tool in_tool) {
    position_ = in_position;
    is_down_ = true;
    input::touch_down(number_, position_, in_tool);
    host_.frame();
}

void virtual_finger::move_to(vec2 in_position) {
    constexpr int STEPS = 12;
    const vec2 from = position_;
    // Counting down ends on a factor of exactly 0, so the last move lands on in_position; from x 0
    // to 12 the first goes to 1.
    for (int left = STEPS - 1; left >= 0; --left) {
        position_ = in_position + (from - in_position) * (static_cast<float>(left) / STEPS);
        input::touch_move(number_, position_);
        host_.frame();
    }
}

void virtual_finger::release() {
    is_down_ = false;
    input::touch_up(number_, position_);
    host_.seconds(2 * game_host::FRAME_SEC);
}

void virtual_finger::tap(vec2 in_position) {
    press(in_position);
    release();
}

void virtual_finger::drag(vec2 in_from, vec2 in_to) {
    press(in_from);
    move_to(in_to);
    release();
}
