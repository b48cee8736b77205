#include "game/economy/gacha/pickup_soldier_mgr.h"

namespace ns_pick {

void pickup_soldier_mgr::reset() {}

}  // namespace ns_pick
