#pragma once
#include "game/app/state_helper.h"
#include "game/battle/flow/team_enum.h"
#include "game/scenes/battle/battle_runner.h"

// The states that both dungeons have, and the steps that their other states share.
namespace ns_scene_dungeon {

// The two checks leave for the lobby scene when they fail.
void reserve_team(ns_team::team_enum::team_type in_team);
int count_enemies();

bool make_my_team(float in_time_elapsed);  // a frame's share; true once the team stands
bool make_enemy_team(float in_time_elapsed);
void prepare_scene(ns_scene_ingame::scene_ingame_abstract& in_scene);
void refresh_field();
void stand_down_after_win();

template <class Scene>
class state_make_my_team : public state<Scene> {
  public:
    void enter(Scene&) override { reserve_team(ns_team::team_enum::team_type::MY_TEAM); }
    void execute(Scene& in_scene, float in_time_elapsed) override {
        if (make_my_team(in_time_elapsed)) in_scene.change_state(Scene::state_type::MAKE_ETC);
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
    ns_scene_ingame::battle_runner runner_;
};

}  // namespace ns_scene_dungeon
