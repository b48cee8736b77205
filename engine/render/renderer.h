#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/area.h"
#include "engine/base/color.h"

class drawable;
struct sprite;

// Draws the live tree. Sorts and uploads only what changed since the last frame.
class renderer {
  public:
    // Shows pixels in the window, blue first and with their rows from the top.
    using show_function = std::function<void(const uint32_t* in_pixels, int in_width, int in_height)>;
    // The processor draws, and `in_show` shows the pixels. Without it, the GPU draws in the current OpenGL ES
    // 3 context. Logs an error and returns false on failure.
    static bool start(show_function in_show = {});
    static void stop();
    static void set_screen(vec2 in_pixels);
    static vec2 screen();
    static void set_window(vec2 in_pixels);  // after set_screen: a larger window shows bars around the screen
    // The area free of notches and rounded corners, in pixels from the lower left.
    static void set_safe_area(const area& in_pixels);
    static area safe_area();
    // Draws only that sorting layer and those in front of it, for a screen that covers the others completely.
    // They get no touches either. 0 draws all.
    static void set_lowest_layer(int in_layer);

    static void draw();
    static bool has_new_picture();  // false: the last frame changed nothing
    static int draw_calls();        // of the last rendered frame
    static void wait_for_gpu();     // for benchmarks
    // The processor time that this thread has spent in the rasterizer's draw calls since the last call.
    // Loading textures is not part of it.
    static double take_drawing_ms();
    // Loads a large sprite over the next frames, so that the one that first shows it isn't slow.
    static void load_ahead(const sprite& in_sprite);
    static size_t texture_bytes();  // of the large sprites on atlas pages
    static void unload_unused();    // after the next frame, atlas pages that it doesn't show are emptied
    // False when headless: pixels are then rendered only for screenshots.
    static void set_watched(bool in_is);

    // All visible drawables, back to front. Hit testing walks it backwards.
    static const std::vector<drawable*>& in_drawing_order();

    // Saves the current frame as a PNG; false if it can't be written.
    static bool save_png(const std::string& in_file);
    // One pixel of the current frame, for tests.
    static color pixel(vec2 in_screen);

    // Called by a drawable whose appearance or draw order changed.
    static void look_again();
    static void sort_again();
    static void redraw_all();  // the next frame reuses no pixel

    static std::vector<uint8_t> read_pixels(int in_x, int in_y, int in_width,
                                            int in_height);  // RGBA, from below

  private:
    struct state;
    static state& all();
};
