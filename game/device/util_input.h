#pragma once
#include "engine/base/vec.h"

// What the player's hands do in this frame. On a phone a touch is the mouse as well.
// to be built with game/device
class util_input {
  public:
    static bool is_esc_click();  // released, like all clicks
    static bool is_enter_click();
    static bool is_tab_click();

    static bool is_mouse_left_press();
    static bool is_mouse_left_pressing();
    static bool is_mouse_left_click();
    static bool is_mouse_right_press();
    static vec2 mouse_position();  // pixels from the lower left
    static int touch_count();
    static int touch_count_began();
};
