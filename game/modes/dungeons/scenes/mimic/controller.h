#pragma once
#include "game/modes/dungeons/scenes/controller_dungeon.h"

namespace ns_scene_dungeon_mimic {

class scene_dungeon_mimic;

// Turns the maze's and the battle's events into state changes.
class controller : public ns_scene_dungeon::controller_dungeon {
  public:
    explicit controller(scene_dungeon_mimic& in_scene);

    bool set_clear() override;  // a mimic is defeated; the run may go on
    bool set_fail() override;

  private:
    void onBattleReady() override;
    void onGameStart() override;
    void onGiveup(bool in_is_all) override;
    std::string str_exit_desc() const override;

    void onMazeMimicShow();
    void onMazeRewardBattleResultHideSucc();
    void check_state_monster_make();

    scene_dungeon_mimic& scene_concrete_;
};

}  // namespace ns_scene_dungeon_mimic
