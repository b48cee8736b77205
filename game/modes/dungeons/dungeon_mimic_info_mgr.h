#pragma once
#include "game/core/manager.h"

namespace ns_dungeon_mimic {

// The player's progress and current run in the mimic dungeon.
// to be built with game/modes/dungeons
class dungeon_mimic_info_mgr : public manager<dungeon_mimic_info_mgr> {
  public:
    int stage() const { return -1; }
    bool is_current_pos_boss() const { return false; }
};

}  // namespace ns_dungeon_mimic
