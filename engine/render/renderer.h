#pragma once
#include <string>
#include <vector>

#include "engine/base/color.h"
#include "engine/base/vec.h"

class drawable;

// Draws the live tree. Sorts and uploads only what changed since the last frame.
class renderer {
  public:
    // Needs a current OpenGL ES 3 context. False when it can't draw; why stands in the log.
    static bool start();
    static void stop();
    static void set_screen(vec2 in_pixels);
    static vec2 screen();
    static void set_background(color in_color);

    static void draw();
    static int draw_calls();  // of the last frame

    // Everything that is seen, back to front, as of now; touches go through it from its end.
    static const std::vector<drawable*>& in_drawing_order();

    // The last frame as a PNG file; false when it can't be written.
    static bool save_png(const std::string& in_file);
};
