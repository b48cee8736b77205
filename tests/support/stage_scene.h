#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/app/scenes/scene_index.h"
#include "game/scenes/battle/stage/scene_game_enum.h"
#include "tests/world.h"

// The real stage scene with the shipped content, without a window.
//
//     stage_scene s({"lineup 202", "run 2 shopped", "corridor chest"});
//     s.w.tap("move_up");
//     EXPECT_TRUE(s.wait_for("btn_action"));
class stage_scene {
  public:
    using state_type = ns_scene_game::state_type;

    // Runs the `given` lines, then opens the scene and waits until it is uncovered.
    explicit stage_scene(std::initializer_list<std::string_view> in_given_lines,
                         ns_scene::scene_enum::index in_scene = ns_scene::scene_enum::index::GAME);

    void reload();             // builds the floor from the record again, as a resume does
    state_type state() const;  // NONE in any other scene

    // These run frames, and return false when the time is up.
    bool wait_until(const std::function<bool()>& in_condition, float in_seconds = 10);
    bool wait_for(state_type in_state, float in_seconds = 10);
    bool wait_for(std::string_view in_path, float in_seconds = 10);  // until a tap would reach it
    bool wait_for_lobby();

    world w;

  private:
    void wait_until_floor_is_built();
};
