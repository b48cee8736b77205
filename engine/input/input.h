#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/area.h"

// What the player's hands do, as of this frame. The window reports it, and so does a play file or a test.
struct touch {
    enum class phase : int { BEGAN = 1, MOVED = 2, ENDED = 3, CANCELED = 4, STATIONARY = 5 };

    int finger = 0;  // 0 is the mouse's left button too
    phase state = phase::BEGAN;
    vec2 position;  // pixels from the lower left
    vec2 start;
};

class input {
  public:
    static const std::vector<touch>& touches();  // those in contact, and those that ended in this frame
    static vec2 pointer();                       // where the mouse or the last finger is
    static bool has_mouse();                     // a pointer that also moves without touching
    static float wheel();                        // notches this frame

    // Keys by their names: "enter", "escape", "tab", "a"; "right_mouse" is one, too.
    static bool is_pressed(std::string_view in_key);  // this frame
    static bool is_held(std::string_view in_key);
    static bool is_released(std::string_view in_key);  // this frame
    static bool is_any_released();
    // This frame's text, for the field that has the focus. What edits stands in it where it was typed:
    // '\b' takes away the letter before, '\x7f' the one after, '\n' is the enter key.
    static const std::string& typed();
    // Caret keys are in that text too, so that one frame's keys keep their order.
    enum edit_key : char {
        CARET_LEFT = 0x10,
        CARET_RIGHT,
        CARET_HOME,
        CARET_END,
        SELECT_LEFT,
        SELECT_RIGHT,
        SELECT_HOME,
        SELECT_END,
        SELECT_ALL
    };

    // Reports, in any order before the frame begins. What a finger does so quickly that one frame can't show
    // it goes over several: a tap is seen to begin in one frame and to end in the next.
    static void touch_down(int in_finger, vec2 in_position);
    static void touch_move(int in_finger, vec2 in_position);
    static void touch_up(int in_finger, vec2 in_position);
    static void cancel_touches();  // the system took the screen away
    static void turn_wheel(float in_notches);
    static void key_down(std::string_view in_key);  // again for each repeat
    static void key_up(std::string_view in_key);
    static void type(std::string_view in_text);
    static void paste(std::string_view in_text);  // as text only: it neither edits nor submits

    // A field waits for text: the window opens the system's keyboard and keeps the place free. Null: no more.
    static void ask_for_text(const area* in_place);
    static const area* text_place();  // pixels; null while nobody waits

    static void begin_frame();  // by the frame loop: takes the reports since the last one
    static void clear();
};
