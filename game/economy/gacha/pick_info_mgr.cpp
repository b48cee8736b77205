#include "game/economy/gacha/pick_info_mgr.h"

namespace ns_pick {

void pick_info_mgr::reset_ad_count_daily() {}

}  // namespace ns_pick
