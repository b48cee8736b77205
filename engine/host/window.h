#pragma once
#include <string>

#include "engine/base/edges.h"
#include "engine/base/event.h"
#include "engine/base/vec.h"

// The game's window and its input events. Headless, it renders off-screen in the same way.
class window {
  public:
    struct options {
        std::string title;
        vec2 size;  // scaled down if the desktop is smaller; by default 720x1280 at the desktop's scale
        bool is_headless = false;
        std::string icon;  // a sprite
        edges covered;     // the unsafe margins of a notch or rounded corners, in pixels
    };

    // Opens the window and starts the renderer. Logs an error and returns false on failure.
    static bool open(const options& in_options);
    static void close();
    static void hide();  // at once, while the game still saves and ends

    // Forwards the pending events to `input` and the renderer. Returns false on a quit request.
    static bool read_events();
    static void leave();                              // posts a quit request
    static bool is_visible();                         // false while it is minimised
    static bool has_key(const std::string& in_name);  // whether a key is reported under that name
    // Swaps buffers and waits until the next frame is due (see clocks::target_frame_rate).
    static void present();

    // The app went to the background or came back. A phone may kill a paused app without warning.
    static inline event<> event_pause, event_resume;
    static inline event<bool> event_focus;  // the desktop gave it to the window (true) or to another one
};
