#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/vec.h"

// What the player's hands do, as of this frame. The window reports it, and so does a play file or a test.
struct touch {
    enum class phase : int { BEGAN = 1, MOVED = 2, ENDED = 3, CANCELED = 4, STATIONARY = 5 };

    int finger = 0;  // 0 is the mouse's left button too
    phase state = phase::BEGAN;
    vec2 position;   // pixels from the lower left
    vec2 start;
};

class input {
  public:
    static const std::vector<touch>& touches();  // those in contact, and those that ended in this frame
    static vec2 pointer();                       // where the mouse or the last finger is
    static float wheel();                        // notches this frame

    // Keys by their names: "enter", "escape", "tab", "a".
    static bool is_pressed(std::string_view in_key);   // this frame
    static bool is_held(std::string_view in_key);
    static bool is_released(std::string_view in_key);  // this frame
    static bool is_any_released();
    static const std::string& typed();                 // this frame's text, for the field that has the focus

    // Reports, in any order before the frame begins.
    static void touch_down(int in_finger, vec2 in_position);
    static void touch_move(int in_finger, vec2 in_position);
    static void touch_up(int in_finger, vec2 in_position);
    static void turn_wheel(float in_notches);
    static void key_down(std::string_view in_key);
    static void key_up(std::string_view in_key);
    static void type(std::string_view in_text);

    static void begin_frame();  // by the frame loop: takes the reports since the last one
    static void clear();
};
