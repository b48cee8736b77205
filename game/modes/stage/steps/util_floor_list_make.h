#pragma once
#include "game/modes/stage/stage_info_mgr.h"

// Decides, once per run, which floors get the merchant, a blessing or a destiny card.
namespace ns_stage::util_floor_list_make {

// Each list is ascending. A floor of a band gets at most one of the three, and the boss floor none.
floor_list_set do_make(int in_stage);

}  // namespace ns_stage::util_floor_list_make
