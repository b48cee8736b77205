#pragma once
#include "game/scenes/battle/controller_abstract.h"

namespace ns_scene_pvp {

class scene_pvp;

// Turns the arena's events and the back key into state changes.
class controller : public ns_scene_ingame::controller_abstract {
  public:
    explicit controller(scene_pvp& in_scene);

    bool set_clear() override;
    bool set_fail() override;
    // Goes on from CHECK_ING, once, by what the server has said about the run.
    void do_next_state_when_check_ing();

  private:
    void onBattleReady() override {}
    void onGameStart() override;
    void onGiveup(bool in_is_all) override;
    void onTouchBackBtn() override;
    bool is_result_mode() const override;
    void onSeasonEnd();

    scene_pvp& scene_concrete_;
    bool did_check_in_ = false;
};

}  // namespace ns_scene_pvp
