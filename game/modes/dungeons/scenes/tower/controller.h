#pragma once
#include "game/modes/dungeons/scenes/controller_dungeon.h"

namespace ns_scene_dungeon_vell {

class scene_dungeon_vell;

// Turns the tower's, the shop's and the battle's events into state changes.
class controller : public ns_scene_dungeon::controller_dungeon {
  public:
    explicit controller(scene_dungeon_vell& in_scene);

    bool set_clear() override;
    bool set_fail() override;

  private:
    void onBattleReady() override {}
    void onGameStart() override {}
    std::string str_exit_desc() const override;

    void onDungeonVellEnterGame();
    void onSeasonReset();

    scene_dungeon_vell& scene_concrete_;
};

}  // namespace ns_scene_dungeon_vell
