#pragma once
#include "engine/input/input.h"

// This frame's input, for screens. A finger counts as the left mouse button, the back key as Escape, and a
// click as a release in this frame. For other keys and the wheel use `input`.
class util_input {
  public:
    static bool is_esc_click() { return input::is_released("escape"); }
    static bool is_enter_click() { return input::is_released("enter"); }
    static bool is_tab_click() { return input::is_released("tab"); }
    static bool is_any_key_click_keyboard() { return input::is_any_released() && !is_mouse_right_click(); }

    static bool is_mouse_left_press();
    static bool is_mouse_left_pressing();
    static bool is_mouse_left_click();
    static bool is_mouse_right_press() { return input::is_pressed("right_mouse"); }
    static bool is_mouse_right_pressing() { return input::is_held("right_mouse"); }
    static bool is_mouse_right_click() { return input::is_released("right_mouse"); }
    static bool is_any_key_click() {  // also while a mouse button is held
        return is_mouse_left_pressing() || is_mouse_right_pressing() || is_any_key_click_keyboard();
    }
    static vec2 mouse_position() { return input::pointer(); }  // pixels from the lower left
    static bool is_mouse(int in_finger);                       // whether the mouse makes that touch
    static int touch_count();                                  // fingers in contact
    static int touch_count_began();
};
