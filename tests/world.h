#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/clocks.h"
#include "engine/base/ref.h"
#include "engine/base/vec.h"
#include "engine/storage/folder.h"

// A headless game for a test: a manual clock, a seeded RNG, in-memory files and an empty scene with a canvas.
// The destructor shuts everything down.
//
//     world w;
//     w.show("shop/offer");
//     w.tap("btn_buy");
//     w.seconds(0.5f);
//     EXPECT_EQ(w.readable_text("price"), "12");
class world {
  public:
    world();
    ~world();

    void frame();
    void frames(int in_count);
    void seconds(float in_seconds);  // of real time, in equal frames

    node* show(std::string_view in_template);   // of content/prefab/, on the screen
    node* show_text(std::string_view in_text);  // a template written in the test

    // Paths use the syntax of live_path. A path that matches nothing fails the test. A tap also fails if
    // something else would receive the touch, and waits while a new screen ignores clicks there.
    void tap(std::string_view in_path);
    void tap_over(std::string_view in_path);  // whatever receives it
    void tap_at(vec2 in_pixels);
    int count(std::string_view in_path) const;
    std::string readable_text(std::string_view in_path) const;

    manual_clock clock;
    memory_folder files;
    std::vector<std::string> errors;  // logged errors; a test that expects some clears them

  private:
    node& screen();

    ref<node> screen_;
};
