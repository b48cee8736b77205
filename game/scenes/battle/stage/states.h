#pragma once
#include "game/scenes/battle/shared_states.h"
#include "game/scenes/battle/stage/scene_game.h"

// The states of the stage run's brain.
namespace ns_scene_game {

using scene_state = state<scene_game>;

class state_idle : public scene_state {};

using state_bridge = ns_scene_ingame::state_bridge<scene_game, state_type>;

// Waits for the background.
class state_setting : public scene_state {
  public:
    void enter(scene_game& in_scene) override;
    void execute(scene_game& in_scene, float in_time_elapsed) override;
};

class state_make_my_team : public scene_state {
  public:
    void enter(scene_game& in_scene) override;
    void execute(scene_game& in_scene, float in_time_elapsed) override;
};

// Uncovers the screen, and goes on to the battle of the saved cell or to the maze.
class state_make_etc : public scene_state {
  public:
    void enter(scene_game& in_scene) override;
};

// The player walks the maze. Entering it reopens whatever the current cell left unfinished.
class state_move_select : public scene_state {
  public:
    static constexpr int CHAPTER_BOSS_READY_STORY = 4;  // the chapter whose last floor starts with a story

    void enter(scene_game& in_scene) override;
    void execute(scene_game& in_scene, float in_time_elapsed) override;
    void exit(scene_game& in_scene) override;
};

class state_make_enemy_team : public scene_state {
  public:
    void enter(scene_game& in_scene) override;
    void execute(scene_game& in_scene, float in_time_elapsed) override;
};

// The monsters wait while the player decides to fight or to flee.
class state_meet_monster : public scene_state {
  public:
    void enter(scene_game& in_scene) override;
};

using state_battle_ready = ns_scene_ingame::state_battle_ready<scene_game>;

class state_battle : public ns_scene_ingame::state_battle<scene_game> {
  public:
    void enter(scene_game& in_scene) override;
    void exit(scene_game& in_scene) override;
};

// Books a win. After the boss it stays until the result popup leaves the scene.
class state_clear : public scene_state {
  public:
    static constexpr float TIME_MAX = 0.5f;  // seconds until the maze returns

    void enter(scene_game& in_scene) override;
    void execute(scene_game& in_scene, float in_time_elapsed) override;
    void exit(scene_game& in_scene) override;

  private:
    float time_ = 0;
    bool is_boss_ = false;
};

class state_fail : public scene_state {
  public:
    void enter(scene_game& in_scene) override;
};

}  // namespace ns_scene_game
