#pragma once
#include <string>

#include "engine/base/edges.h"
#include "engine/base/event.h"
#include "engine/base/vec.h"

// The one window, with what the player does in it. Without a display it draws into memory, by the same
// shaders.
class window {
  public:
    struct options {
        std::string title;
        vec2 size{720, 1280};  // a desktop's screen may hold less; then it is smaller in both directions
        bool is_headless = false;
        edges covered;  // pixels at the sides that a phone's notch and corners would take
    };

    // Opens it and starts the renderer. False when nothing can be drawn; the log tells why.
    static bool open(const options& in_options);
    static void close();

    // Hands everything that happened to `input` and the renderer. False once the player wants to leave.
    static bool read_events();
    static void leave();  // as if the player wanted to
    // Shows what was drawn, and waits until the next frame is due (see clocks::target_frame_rate).
    static void present();

    // The player went elsewhere, or came back. The sound stops, and a phone may end the game without a word.
    static inline event<> event_pause, event_resume;
};
