#pragma once
#include "game/scenes/battle/util_battle_time.h"

namespace ns_scene_ingame {

class scene_ingame_abstract;

// Drives one battle for state_battle. The scene's controller is told when the battle is decided or out of
// time.
class battle_runner {
  public:
    void enter(scene_ingame_abstract& in_scene);
    void execute(scene_ingame_abstract& in_scene, float in_time_elapsed);
    void exit();

  private:
    util_battle_time util_battle_time_;
    util_game_end_checker util_game_end_checker_;
    util_action_end_checker util_action_end_checker_;
};

}  // namespace ns_scene_ingame
