#pragma once
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/state_helper.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/scenes/battle/battle_runner.h"

// The states that every battle mode has, and the steps that their other states share.
namespace ns_scene_ingame {

// These two leave for the lobby when the team is empty.
void reserve_team(ns_team::team_enum::team_type in_team);  // queues the team's line-up
int count_enemies();

// Makes queued units within this frame's budget. Returns true, with the units ready to fight, once none is
// left.
bool make_team(ns_team::team_abstract& inout_team, float in_time_elapsed);
bool make_my_team(float in_time_elapsed);  // also shows the soldiers' cards
bool make_enemy_team(float in_time_elapsed);

void refresh_field();                              // once the teams are made
void hide_maze_controls();                         // before the monsters of a maze cell appear
void show_maze_monsters();                         // may start a mimic's battle at once
void stand_down_after_win(bool in_is_last_fight);  // the last fight ends with a result and its own fanfare

// Waits for a while, then changes to another state.
template <class Scene, class Type>
class state_bridge : public state<Scene> {
  public:
    // Call it before changing to this state. Origin time is real time.
    void set(Type in_next_state, float in_seconds, bool in_use_origin_time) {
        next_state_ = in_next_state;
        time_ = in_seconds;
        use_origin_time_ = in_use_origin_time;
    }

    void enter(Scene& in_scene) override {
        total_time_ = 0;
        if (time_ <= 0) in_scene.change_state(next_state_);
    }
    void execute(Scene& in_scene, float in_time_elapsed) override {
        total_time_ += use_origin_time_ ? game_mgr::instance().time_elapsed_origin() : in_time_elapsed;
        if (total_time_ >= time_) in_scene.change_state(next_state_);
    }

  private:
    Type next_state_ = Type::NONE;
    float time_ = 0, total_time_ = 0;  // seconds to wait, and seconds waited
    bool use_origin_time_ = false;
};

// Lasts one update, but the player can give up even then.
template <class Scene>
class state_battle_ready : public state<Scene> {
  public:
    void enter(Scene&) override { ns_battle::battle_mgr::instance().set_battle_ready(); }
    void execute(Scene& in_scene, float) override { in_scene.change_state(Scene::state_type::BATTLE); }
    void exit(Scene& in_scene) override {
        if (in_scene.current_state_type() != Scene::state_type::BATTLE)
            game_info_mgr::instance().battle_end(true);
    }
};

template <class Scene>
class state_battle : public state<Scene> {
  public:
    void enter(Scene& in_scene) override { runner_.enter(in_scene); }
    void execute(Scene& in_scene, float in_time_elapsed) override {
        runner_.execute(in_scene, in_time_elapsed);
    }
    void exit(Scene&) override { runner_.exit(); }

  private:
    battle_runner runner_;
};

}  // namespace ns_scene_ingame
