#pragma once
#include "game/core/manager.h"

namespace ns_pvp {

// Plays the arena's runs.
// to be built with game/modes/arena
class pvp_mgr : public manager<pvp_mgr> {
  public:
    static constexpr int key_count_refresh = 4;  // given every day
    static constexpr int key_count_max = 5;

    // Multiplies the attack and HP of a computer-made opponent's soldiers; 0 for a real opponent.
    float npc_weak_ratio() const { return npc_weak_ratio_; }
    void set_npc_weak_ratio(float in_ratio) { npc_weak_ratio_ = in_ratio; }

  private:
    float npc_weak_ratio_ = 0;
};

}  // namespace ns_pvp
