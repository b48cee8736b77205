#pragma once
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

void refresh_field();       // once the teams are made
void hide_maze_controls();  // before the monsters of a maze cell appear
void show_maze_monsters();  // may start a mimic's battle at once
void stand_down_after_win();

// Lasts one update.
template <class Scene>
class state_battle_ready : public state<Scene> {
  public:
    void enter(Scene&) override { ns_battle::battle_mgr::instance().set_battle_ready(); }
    void execute(Scene& in_scene, float) override { in_scene.change_state(Scene::state_type::BATTLE); }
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
