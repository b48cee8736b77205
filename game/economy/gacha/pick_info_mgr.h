#pragma once
#include "game/core/manager.h"
#include "game/economy/gacha/pick_enum.h"

namespace ns_pick {

// What the player has drawn so far.
// to be built with game/economy
class pick_info_mgr : public manager<pick_info_mgr> {
  public:
    bool add_pick_count_total(pick_enum::main_type, int /*in_value*/) { return false; }
    void reset_ad_count_daily();
    int get_pick_count_total(pick_enum::main_type) const { return 0; }
};

}  // namespace ns_pick
