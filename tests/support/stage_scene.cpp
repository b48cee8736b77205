/*
 * Opens a real scene from a test and drives it frame by frame. The constructor prepares the game
 * with the given lines, loads the scene and returns once it has had time to settle. Each waiting
 * method ends up in wait_until, which alternates between testing a condition and running a frame
 * of w, while state() looks the scene up afresh at each call.
 */
#include "tests/support/stage_scene.h"

#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/scene/scenes.h"
#include "game/app/game_loop.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/scenes/battle/stage/scene_game.h"
#include "tests/given/given.h"

namespace {

constexpr float UNCOVER_SEC = 1;

}

stage_scene::stage_scene(std::initializer_list<std::string_view> in_given_lines,
                         ns_scene::scene_enum::index in_scene) {
    game_loop::load_without_login();
    given("tutorials_off");
    for (std::string_view line : in_given_lines) EXPECT_TRUE(given(line)) << line;

    auto& changes = ns_scene::scene_mgr::instance();
    // The manager has to know the scene first, because is_current_scene_game() below picks the
    // kind of wait from it.
    changes.reset_scene(in_scene);
    scenes::load(std::string(changes.get_scene_filename(in_scene)));
    if (changes.is_current_scene_game())
        wait_until_floor_is_built();
    else
        w.seconds(UNCOVER_SEC);
}

void stage_scene::reload() {
    EXPECT_TRUE(given("run_scene"));
    EXPECT_TRUE(wait_for(state_type::NONE));
    wait_until_floor_is_built();
}

void stage_scene::wait_until_floor_is_built() {
    EXPECT_TRUE(wait_until(
        [this] { return state() == state_type::MOVE_SELECT || state() == state_type::MEET_MONSTER; }));
    w.seconds(UNCOVER_SEC);
}

stage_scene::state_type stage_scene::state() const {
    const auto* scene = scenes::root().find_below<ns_scene_game::scene_game>();
    return scene ? scene->current_state_type() : state_type::NONE;
}

bool stage_scene::wait_until(const std::function<bool()>& in_condition, float in_seconds) {
    // The condition is tested before each frame, so one that already holds costs none. The default
    // 10 seconds allow 600 frames, and the return tests once more after the last.
    for (int frames = static_cast<int>(in_seconds * 60); frames > 0 && !in_condition(); --frames) w.frame();
    return in_condition();
}

bool stage_scene::wait_for(state_type in_state, float in_seconds) {
    return wait_until([=, this] { return state() == in_state; }, in_seconds);
}

bool stage_scene::wait_for(std::string_view in_path, float in_seconds) {
    return wait_until([=] { return live_path::first_touchable(in_path) != nullptr; }, in_seconds);
}

bool stage_scene::wait_for_lobby() {
    return wait_until([] { return ns_scene::scene_mgr::instance().is_current_scene_lobby(); });
}
