#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/area.h"

// The input state of the current frame, fed by the window, a play file or a test.
struct touch {
    enum class phase : int { BEGAN = 1, MOVED = 2, ENDED = 3, CANCELED = 4, STATIONARY = 5 };
    enum class tool : int { FINGER, MOUSE };

    int finger = 0;  // 0 is the mouse's left button too
    phase state = phase::BEGAN;
    vec2 position;  // pixels from the lower left
    vec2 start;
    tool made_by = tool::FINGER;  // a finger hides what is under it, a mouse doesn't

    bool is_over() const { return state == phase::ENDED || state == phase::CANCELED; }
};

class input {
  public:
    static const std::vector<touch>& touches();  // those in contact, and those that ended in this frame
    static vec2 pointer();                       // where the mouse or the last finger is
    static bool has_mouse();                     // whether the pointer can hover
    static float wheel();                        // notches this frame

    // Keys are named "enter", "escape", "tab", "a" and so on, plus "right_mouse".
    static bool is_pressed(std::string_view in_key);  // this frame
    static bool is_held(std::string_view in_key);
    static bool is_released(std::string_view in_key);  // this frame
    static bool is_any_released();
    // This frame's typed text, with editing keys in order: '\b' is backspace, '\x7f' delete and '\n' enter.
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

    // Input events for the next frame. A finger's events are spread over frames where needed, so a quick tap
    // begins in one frame and ends in the next.
    static void touch_down(int in_finger, vec2 in_position, touch::tool in_tool = touch::tool::FINGER);
    static void touch_move(int in_finger, vec2 in_position);
    static void touch_up(int in_finger, vec2 in_position);
    static void cancel_touches();  // the app lost the screen
    static void turn_wheel(float in_notches);
    static void key_down(std::string_view in_key);  // again for each repeat
    static void key_up(std::string_view in_key);
    static void type(std::string_view in_text);
    static void paste(std::string_view in_text);  // as text only: it neither edits nor submits

    // What an input method (Korean, Japanese, Chinese) is composing: a field shows it at the caret, and it is
    // typed once the method commits it.
    static void compose(std::string_view in_text);
    static const std::string& composed();
    // At once, as a window that loses the focus needs: the method then commits it late, or drops it.
    static void type_composed();
    // For a field that inserts the composed text itself. The method is reset, and its late commit is dropped.
    static void end_composing();
    static bool take_method_reset();  // by the window: whether end_composing() was called since

    // Opens the on-screen keyboard and keeps that area visible; null closes it.
    static void ask_for_text(const area* in_place);
    static const area* text_place();  // in pixels; null if no field has the focus

    static void begin_frame();  // called by the frame loop; applies the queued events
    static void clear();
};
