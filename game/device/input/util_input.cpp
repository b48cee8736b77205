/*
 * Answers questions about this frame's touches by searching input::touches(). The left button
 * tests look at finger 0 and are false when it isn't listed, while the two counts go through the
 * whole list.
 */
#include "game/device/input/util_input.h"

#include <algorithm>

namespace {

// The pointer leads into the list of touches, so use it at once and don't keep it.
const touch* find_touch(int in_finger) {
    auto found = std::ranges::find(input::touches(), in_finger, &touch::finger);
    return found == input::touches().end() ? nullptr : &*found;
}
const touch* first_finger() { return find_touch(0); }

}  // namespace

bool util_input::is_mouse_left_press() {
    auto* finger = first_finger();
    return finger && finger->state == touch::phase::BEGAN;
}

bool util_input::is_mouse_left_pressing() {
    auto* finger = first_finger();
    return finger && !finger->is_over();
}

bool util_input::is_mouse_left_click() {
    auto* finger = first_finger();
    return finger && finger->state == touch::phase::ENDED;
}

bool util_input::is_mouse(int in_finger) {
    auto* found = find_touch(in_finger);
    return found && found->made_by == touch::tool::MOUSE;
}

int util_input::touch_count() {
    // A touch that is over can still be listed, so the entries are filtered and not just counted.
    return static_cast<int>(std::ranges::count(input::touches(), false, &touch::is_over));
}

int util_input::touch_count_began() {
    return static_cast<int>(std::ranges::count(input::touches(), touch::phase::BEGAN, &touch::state));
}
