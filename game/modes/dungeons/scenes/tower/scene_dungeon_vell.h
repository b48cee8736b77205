#pragma once
#include "game/modes/dungeons/scenes/scene_dungeon_abstract.h"

namespace ns_scene_dungeon_vell {

enum class state_type : int {
    NONE = -1,
    LOBBY = 2,
    SHOP_EQUIPMENT,
    MAKE_MY_TEAM,
    MAKE_ENEMY_TEAM,
    MAKE_ETC,
    BATTLE_READY,
    BATTLE,
    CLEAR,
    FAIL,
    SETTING
};

// The scene of one try in the floor tower:
//
//     SETTING > MAKE_ENEMY_TEAM > LOBBY > SHOP_EQUIPMENT > MAKE_MY_TEAM > MAKE_ETC > BATTLE_READY > BATTLE >
//     CLEAR or FAIL
class scene_dungeon_vell : public ns_scene_dungeon::scene_dungeon<scene_dungeon_vell, state_type> {
  public:
    void destroyed() override;
    phase current_phase() const override;

  private:
    bool init_internal() override;
    bool set_state_after_reset(bool in_use_reset_time) override;
    bool is_battle_music() const override;
};

}  // namespace ns_scene_dungeon_vell
