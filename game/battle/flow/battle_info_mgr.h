#pragma once
#include "game/battle/flow/battle_enum.h"
#include "game/core/manager.h"

namespace ns_battle {

// How the running battle stands.
// to be built with game/battle/flow
class battle_info_mgr : public manager<battle_info_mgr> {
  public:
    battle_enum::battle_mode battle_mode() const { return battle_mode_; }
    void set_battle_mode(battle_enum::battle_mode in_mode) { battle_mode_ = in_mode; }
    bool is_battle_ing() const;
    bool is_battle_skip_ing() const;

  private:
    battle_enum::battle_mode battle_mode_ = battle_enum::battle_mode::NONE;
};

}  // namespace ns_battle
