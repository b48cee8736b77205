#pragma once
#include "game/modes/dungeons/scenes/scene_dungeon_abstract.h"

namespace ns_scene_dungeon_mimic {

enum class state_type : int {
    NONE = -1,
    MAKE_MY_TEAM = 2,
    MAKE_ENEMY_TEAM,
    MAKE_ETC,
    MOVE_SELECT,
    MEET_MONSTER,
    BATTLE_READY,
    BATTLE,
    KILL,
    CLEAR,
    FAIL,
    SETTING,
    LOBBY
};

// The scene of the mimic dungeon:
//
//     SETTING > LOBBY > MAKE_MY_TEAM > MAKE_ETC > MOVE_SELECT > CLEAR
//     MOVE_SELECT > MAKE_ENEMY_TEAM > MEET_MONSTER > BATTLE_READY > BATTLE > KILL or FAIL
//
// KILL returns to MOVE_SELECT, or goes on to CLEAR after the boss mimic.
class scene_dungeon_mimic : public ns_scene_dungeon::scene_dungeon<scene_dungeon_mimic, state_type> {
  public:
    void destroyed() override;

  private:
    bool init_internal() override;
    bool set_state_after_reset(bool in_use_reset_time) override;
    bool is_battle_music() const override;
};

}  // namespace ns_scene_dungeon_mimic
