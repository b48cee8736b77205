#pragma once
#include "game/scenes/battle/controller_abstract.h"

namespace ns_scene_game {

class scene_game;

// Turns the maze's and the stage run's events into state changes, and counts kills for missions and records.
class controller : public ns_scene_ingame::controller_abstract {
  public:
    explicit controller(scene_game& in_scene);

    bool set_clear() override;
    bool set_fail() override;
    // A kill counts when the monster has fallen. This counts those whose fall the battle's end cuts short.
    void count_falling_enemies();

  private:
    void onBattleReady() override;
    void onGameStart() override {}
    void onGiveup(bool in_is_all) override;
    void onExitYes() override;
    void enemy_unit_dead(const ns_unit::unit_dead_data& in_data) override;
    bool is_result_mode() const override;
    std::string str_exit_title() const override;
    std::string str_exit_desc() const override;

    void onRewardTakePopupHideSucc();
    void onStageEscapeResult(bool in_is_succ);
    void onStageUnitDeadAfterMove();
    void onMazeMimicShow();
    void onMazeRewardBattleResultHideSucc();
    void onTutoBeforeClearEnd();
    void check_state_monster_make();

    scene_game& scene_concrete_;
};

}  // namespace ns_scene_game
