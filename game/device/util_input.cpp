/*
 * Reports no input at all: no key, button or touch is ever active, both touch counts are 0 and the
 * mouse position is a value-initialized vec2.
 */
#include "game/device/util_input.h"

bool util_input::is_esc_click() { return false; }

bool util_input::is_enter_click() { return false; }

bool util_input::is_tab_click() { return false; }

bool util_input::is_mouse_left_press() { return false; }

bool util_input::is_mouse_left_pressing() { return false; }

bool util_input::is_mouse_left_click() { return false; }

bool util_input::is_mouse_right_press() { return false; }

vec2 util_input::mouse_position() { return {}; }

int util_input::touch_count() { return 0; }

int util_input::touch_count_began() { return 0; }
