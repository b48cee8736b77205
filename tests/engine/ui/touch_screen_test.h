/*
 * Gives tests a screen to touch: show builds a template under a canvas, tap and drag send touches
 * to the input, and frame runs one engine frame in which pointers come before component updates
 * and layouts come last, so sizes can be measured right after it. Clock, input, pointers and
 * scenes are shared by the whole program, so the destructor clears them for the next test.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/input/input.h"
#include "engine/render/renderer.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/ui/layouts.h"
#include "engine/ui/pointers.h"

// A 720 x 1280 screen, one pixel per canvas unit, with simulated touches.
struct touch_screen_test : testing::Test {
    struct : manual_clock {
        double real_seconds() override { return seconds += 1e-7; }  // like a real one, it never stands still
    } clock;

    touch_screen_test() {
        clocks::use(&clock);
        renderer::set_screen({720, 1280});
    }
    ~touch_screen_test() {
        clear();
        clocks::use(nullptr);
    }
    static void clear() { input::clear(), pointers::clear(), scenes::clear(); }

    // Replaces what was shown before.
    static bool show(std::string_view in_template) {
        clear();
        auto screen = prefab::read("test", format_text("<canvas>{}</canvas>", in_template));
        // A template that can't be read leaves an empty scene, and show returns false.
        if (screen) screen->make(scenes::root());
        layouts::update();
        return screen != nullptr;
    }
    void frame(double in_seconds = 0.016) {
        clock.pass(in_seconds);
        clocks::begin_frame();
        input::begin_frame();
        pointers::update();
        scenes::update();
        routines::advance();
        scenes::late_update();
        layouts::update();
        scenes::end_frame();
    }
    void frames(int in_count) {
        while (in_count-- > 0) frame();
    }

    template <class T>
    static T& the(std::string_view in_name) {
        // Nothing is checked here: the node must be findable and have a T, or the test crashes.
        return *scenes::find_by_name(in_name)->get<T>();
    }
    static vec2 middle(std::string_view in_name) {
        // A world unit is 100 pixels, and the world's origin is the centre of the 720 x 1280
        // screen, so a world x of -0.5 gives 310.
        return the<rectangle>(in_name).world_center() * 100 + vec2{360, 640};
    }
    void tap(vec2 in_place) {
        input::touch_down(0, in_place);
        input::touch_up(0, in_place);
        frames(2);
    }
    void tap(std::string_view in_name) { tap(middle(in_name)); }
    void drag(vec2 in_from, vec2 in_to) {
        input::touch_down(0, in_from);
        frame();
        input::touch_move(0, (in_from + in_to) / 2);
        frame();
        input::touch_up(0, in_to);
        frame();
    }
};
