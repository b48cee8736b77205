#include "game/device/input/util_input.h"

#include <algorithm>

namespace {

bool is_contact(const touch& in_touch) {
    return in_touch.state != touch::phase::ENDED && in_touch.state != touch::phase::CANCELED;
}

const touch* first_finger() {
    auto found = std::ranges::find(input::touches(), 0, &touch::finger);
    return found == input::touches().end() ? nullptr : &*found;
}

}  // namespace

bool util_input::is_mouse_left_press() {
    auto* finger = first_finger();
    return finger && finger->state == touch::phase::BEGAN;
}

bool util_input::is_mouse_left_pressing() {
    auto* finger = first_finger();
    return finger && is_contact(*finger);
}

bool util_input::is_mouse_left_click() {
    auto* finger = first_finger();
    return finger && finger->state == touch::phase::ENDED;
}

int util_input::touch_count() {
    return static_cast<int>(std::ranges::count_if(input::touches(), is_contact));
}

int util_input::touch_count_began() {
    return static_cast<int>(std::ranges::count(input::touches(), touch::phase::BEGAN, &touch::state));
}
