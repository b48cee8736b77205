/*
 * Holds setup that the dungeons' scenes share as inline and template code. A scene type used with
 * the state here needs a state_type with MAKE_ETC.
 */
#pragma once
#include "game/scenes/battle/controller_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"
#include "game/scenes/battle/shared_states.h"

// What the states of both dungeons share, beyond shared_states.h.
namespace ns_scene_dungeon {

inline void prepare_scene(ns_scene_ingame::scene_ingame_abstract& in_scene) {
    in_scene.controller()->reset_team(ns_team::team_enum::team_type::ENEMY_TEAM);
    in_scene.controller()->refresh_global_buff(false);
}

// Reserves the team once on entering, then builds it over as many updates as it takes and changes
// state when it is complete.
template <class Scene>
class state_make_my_team : public state<Scene> {
  public:
    void enter(Scene&) override { ns_scene_ingame::reserve_team(ns_team::team_enum::team_type::MY_TEAM); }
    void execute(Scene& in_scene, float in_time_elapsed) override {
        if (ns_scene_ingame::make_my_team(in_time_elapsed))
            in_scene.change_state(Scene::state_type::MAKE_ETC);
    }
};

}  // namespace ns_scene_dungeon
