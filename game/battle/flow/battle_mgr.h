#pragma once
#include "game/core/manager.h"

namespace ns_battle {

// Readies, starts and ends battles.
// to be built with game/battle/flow
class battle_mgr : public manager<battle_mgr> {
  public:
    void battle_end();
    bool go_lobby();
    bool is_sleep_ing() const;  // the screen saver covers the battle
    void refresh_transform();   // takes up the roots of the new scene
    void reset();
};

}  // namespace ns_battle
