#pragma once
#include "game/core/manager.h"
#include "game/modes/arena/pvp_enum.h"

namespace ns_pvp {

// Asks the server about the arena.
// to be built with game/modes/arena
class pvp_connect_mgr : public manager<pvp_connect_mgr> {
  public:
    bool season_reward_take_all();
    bool config_get_after_delay() { return false; }
    bool config_get(pvp_enum::enable_send_type, bool /*in_is_show_loading*/) { return false; }
};

}  // namespace ns_pvp
