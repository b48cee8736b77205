#pragma once
#include "game/scenes/battle/scene_with_states.h"

namespace ns_scene_pvp {

class scene_pvp;

enum class state_type : int {
    NONE = -1,
    IDLE,  // waits for the popup that leads on: a result, or the news of the season's end
    LOBBY = 2,
    SHOP_EQUIPMENT,
    FIND_ENEMY,
    MAKE_MY_TEAM,
    MAKE_ENEMY_TEAM,
    MAKE_ETC,
    BATTLE_READY,
    BATTLE,
    WIN,
    LOSE,
    SETTING,    // waits for the background
    CHECK_ING,  // asks the server how the run stands
};

// The state machine of one round:
//
//     SETTING > (CHECK_ING) > (LOBBY) > SHOP_EQUIPMENT > MAKE_MY_TEAM > FIND_ENEMY > MAKE_ENEMY_TEAM >
//     MAKE_ETC > BATTLE_READY > BATTLE > WIN or LOSE
//
// Its states are in states.cpp. The controller starts the changes that follow from events.
class brain
    : public ns_scene_ingame::brain_with_states<scene_pvp, state_type, state_type::WIN, state_type::LOSE> {
  public:
    explicit brain(scene_pvp& in_scene);
};

// The arena's scene. Each round is one load of it; the round's result loads the next.
class scene_pvp : public ns_scene_ingame::scene_with_states<brain> {
  public:
    void became_active() override;
    void destroyed() override;
    void refresh_sound() override;

  private:
    bool init_internal() override;
    bool set_state_after_reset(bool in_use_reset_time) override;
};

}  // namespace ns_scene_pvp
