#include "game/modes/arena/pvp_connect_mgr.h"

namespace ns_pvp {

bool pvp_connect_mgr::season_reward_take_all() { return false; }

}  // namespace ns_pvp
