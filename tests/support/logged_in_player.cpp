/*
 * Boots the real game on a given device state and taps its way to the sign-in, the title or the
 * lobby. Each stage builds on the one before, and waiting means stepping frames until a condition
 * holds or the time is up.
 */
#include "tests/support/logged_in_player.h"

#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/storage/storage.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_loop.h"
#include "game/scenes/front/login/scene_login.h"
#include "tests/given/given.h"

using ns_scene_login::state_type;

launched_game::launched_game(http_backend& in_server, device_state in_device) {
    // Files and clock must be in place before the game loop opens, so that the boot finds the
    // earlier launch's state.
    w.files.files = std::move(in_device.files);
    w.clock.ticks = in_device.clock_ticks;
    storage::use(&w.files);
    http::use(&in_server);
    device::use({.reminders = &notifications_});
    game_loop::open();
}

launched_game::~launched_game() {
    http::use(nullptr);
    device::use({});
}

bool launched_game::reach_sign_in() { return wait_for("btn_guest"); }

bool launched_game::reach_title() {
    // A stored account reaches this state by itself; otherwise the guest button appears first.
    const auto is_at_title = [this] { return boot_step() == state_type::INPUT_READY; };
    if (!wait_until([&] { return is_at_title() || live_path::first_touchable("btn_guest"); })) return false;
    given("tutorials_done");
    if (is_at_title()) return true;

    // Read before the tap, since the login can change the answer.
    const bool is_new = game_info_mgr::instance().is_new_user();
    w.tap("btn_guest");
    if (is_new) {
        tap_when_ready("yes");
        tap_when_ready("agree_all");
    }
    return wait_until(is_at_title);
}

bool launched_game::reach_lobby() {
    if (!reach_title()) return false;
    tap_when_ready("btn_start_game");
    return wait_until([] { return scenes::current() == "lobby" && live_path::all("covers/*").empty(); });
}

bool launched_game::wait_until(const std::function<bool()>& in_condition, float in_seconds) {
    // Ten seconds are at most 600 frames. The condition is tested before each, so one that already
    // holds costs none.
    for (int frames = static_cast<int>(in_seconds * 60); frames > 0 && !in_condition(); --frames) w.frame();
    return in_condition();
}

bool launched_game::wait_for(std::string_view in_path, float in_seconds) {
    return wait_until([=] { return live_path::first_touchable(in_path) != nullptr; }, in_seconds);
}

void launched_game::tap_when_ready(std::string_view in_path) {
    // The result is ignored: after a timeout the tap is tried anyway.
    wait_for(in_path);
    w.tap(in_path);
}

state_type launched_game::boot_step() const {
    const auto* scene = scenes::root().find_below<ns_scene_login::scene_login>();
    return scene ? scene->current_state_type() : state_type::NONE;
}

device_state launched_game::kill() const { return {w.files.files, w.clock.ticks}; }

// The server's base class comes first, so it exists before the game connects and outlives it.
logged_in_player::logged_in_player(std::initializer_list<std::string_view> in_given_lines)
    : launched_game(server) {
    EXPECT_TRUE(reach_title());
    for (std::string_view line : in_given_lines) EXPECT_TRUE(given(line)) << line;
    EXPECT_TRUE(reach_lobby());
}
