#pragma once
#include "game/backpack/model/shop/shop_run_store.h"
#include "game/core/manager.h"
#include "game/modes/stage/maze/maze_info.h"

namespace ns_dungeon_mimic {

// The player's progress and current run in the mimic dungeon.
// to be built with game/modes/dungeons
class dungeon_mimic_info_mgr : public manager<dungeon_mimic_info_mgr>,
                               public ns_shop_equipment::shop_run_store {
  public:
    int stage() const { return -1; }
    bool is_current_pos_boss() const { return false; }
    ns_maze::maze_info* maze_info() const { return nullptr; }
    row_col_data current_pos_maze() const { return {}; }
    bool is_current_pos_exit_reward_enable() const { return false; }
    bool is_current_pos_next_floor_enable() const { return false; }
    void save_shop() override {}  // a run lasts only as long as the process

  private:
    const ns_shop_equipment::shop_run_data& shop_data() const override { return shop_; }

    ns_shop_equipment::shop_run_data shop_;
};

}  // namespace ns_dungeon_mimic
