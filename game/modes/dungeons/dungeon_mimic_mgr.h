#pragma once
#include "game/core/manager.h"

namespace ns_dungeon_mimic {

// Plays the mimic dungeon.
// to be built with game/modes/dungeons
class dungeon_mimic_mgr : public manager<dungeon_mimic_mgr> {
  public:
    static constexpr int key_count_refresh = 5;  // given every day
    static constexpr int key_count_max = 5;
};

}  // namespace ns_dungeon_mimic
