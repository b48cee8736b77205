#pragma once
#include <vector>

#include "game/meta/hero_gear/jewels/jewel_info.h"

// Uniform draws of a jewel's three values, for callers that choose them one by one. Boxes and summons use
// jewel_mgr::make_jewel_random instead, which draws the kind first.
namespace ns_jewel::util_make {

jewel_tier random_tier();
gear_part random_type();
std::vector<int> make_id_list(jewel_tier in_tier, gear_part in_part);  // the kinds that exist, in table order
int random_id(jewel_tier in_tier, gear_part in_part);                  // -1 when there is none

}  // namespace ns_jewel::util_make
