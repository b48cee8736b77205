#pragma once
#include "engine/input/input.h"

// What the player's hands do in this frame, as screens ask for it. A finger is the mouse's left button, and
// the back key is Escape. A click is what ends in this frame. Other keys, and the wheel, are asked of
// `input`.
class util_input {
  public:
    static bool is_esc_click() { return input::is_released("escape"); }
    static bool is_enter_click() { return input::is_released("enter"); }
    static bool is_tab_click() { return input::is_released("tab"); }
    static bool is_any_key_click_keyboard() { return input::is_any_released(); }

    static bool is_mouse_left_press();
    static bool is_mouse_left_pressing();
    static bool is_mouse_left_click();
    static bool is_mouse_right_press() { return input::is_pressed("right_mouse"); }
    static bool is_mouse_right_pressing() { return input::is_held("right_mouse"); }
    static bool is_mouse_right_click() { return input::is_released("right_mouse"); }
    static bool is_any_key_click() {
        return is_mouse_left_pressing() || is_mouse_right_pressing() || is_any_key_click_keyboard();
    }
    static vec2 mouse_position() { return input::pointer(); }  // pixels from the lower left
    static int touch_count();                                  // fingers on the glass
    static int touch_count_began();
};
