/*
 * Runs the game without a window for a test, by pointing the global services at a manual clock, a
 * fixed seed and in-memory files, and undoing that on destruction. Time moves only in frame(),
 * which advances the clock by a sixtieth of a second and then steps the loop once; every wait and
 * tap is made of such frames. Nodes are looked up by path at each use, so a test never holds one
 * across a scene change.
 */
#include "tests/world.h"

#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/audio/sound.h"
#include "engine/base/rng.h"
#include "engine/host/frame_loop.h"
#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "engine/motion/motion.h"
#include "engine/render/canvas.h"
#include "engine/render/renderer.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/storage/storage.h"
#include "engine/ui/pointers.h"
#include "game/app/game_loop.h"
#include "game/core/manager.h"

world::world() {
    clocks::use(&clock);
    rng::seed(1);
    storage::use(&files);
    // The reader captures this world, so the destructor has to take it out again.
    logger::set_reader([this](log_level in_level, std::string_view in_line) {
        if (in_level == log_level::ERROR) errors.emplace_back(in_line);
    });
    content::find_folders();
    renderer::set_screen(canvas::REFERENCE);
    game_loop::prepare();
    frame_loop::set_managers(game_loop::update);
    screen();
}

// Made again after a scene change has destroyed it.
node& world::screen() {
    if (screen_) return *screen_;
    screen_ = scenes::root().add_child("screen");
    screen_->add<rectangle>();
    screen_->add<canvas>();
    return *screen_;
}

world::~world() {
    // Errors are reported first, so only those logged before the shutdown count as failures.
    for (auto& each : errors) ADD_FAILURE() << "logged error: " << each;
    scenes::clear();
    process_lifetime::end();
    folded_calls::clear();
    motion::clear();
    input::clear();
    pointers::clear();
    sound::clear();
    // The reader, the files and the clock belong to this world. They are detached last, after the
    // systems that may still use them are cleared.
    logger::set_reader({});
    storage::use(nullptr);
    clocks::use(nullptr);
}

void world::frame() {
    clock.pass(1.0 / 60);
    frame_loop::step();
}

void world::frames(int in_count) {
    for (int i = 0; i < in_count; ++i) frame();
}

// The small subtraction keeps a product that rounding left just above a whole number from costing
// another frame: 0.5 seconds give 30 frames, 0.51 give 31.
void world::seconds(float in_seconds) { frames(static_cast<int>(std::ceil(in_seconds * 60 - 0.001f))); }

node* world::show(std::string_view in_template) {
    auto* found = prefab::find(in_template);
    return found ? found->make(screen()) : nullptr;
}

node* world::show_text(std::string_view in_text) {
    auto made = prefab::read("test", in_text);
    return made ? made->make(screen()) : nullptr;
}

void world::tap(std::string_view in_path) {
    // Looks the node up anew on each pass, since a frame may move or destroy it. Without a match
    // the wait ends at once, and the search below gives the reason.
    const auto is_unread = [=] {
        const node* there = live_path::first(in_path);
        return there && pointers::is_ignored(live_path::on_screen(*there));
    };
    while (is_unread()) frame();
    std::string reason;
    node* found = live_path::first_touchable(in_path, &reason);
    if (!found) {
        ADD_FAILURE() << reason;
        return;
    }
    tap_at(live_path::on_screen(*found));
}

void world::tap_over(std::string_view in_path) {
    node* found = live_path::first(in_path);
    // A failed assertion returns from here, so the null node is not used.
    ASSERT_TRUE(found) << in_path << " is not shown";
    tap_at(live_path::on_screen(*found));
}

// Press and release each get a frame of their own, so the game sees the finger down before it goes
// up.
void world::tap_at(vec2 in_pixels) {
    input::touch_down(0, in_pixels);
    frame();
    input::touch_up(0, in_pixels);
    frame();
}

int world::count(std::string_view in_path) const { return static_cast<int>(live_path::all(in_path).size()); }

std::string world::readable_text(std::string_view in_path) const {
    node* found = live_path::first(in_path);
    if (!found) ADD_FAILURE() << "no node matches " << in_path;
    return found ? live_path::readable_text(*found) : std::string();
}
