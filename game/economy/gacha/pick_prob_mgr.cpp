#include "game/economy/gacha/pick_prob_mgr.h"

namespace ns_pick {

void pick_prob_mgr::reset() {}

}  // namespace ns_pick
