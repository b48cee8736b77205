#pragma once
#include "game/meta/hero_gear/jewels/jewel_info.h"

// Composing turns five jewels of one part and tier, whatever their ids, into a random one of the next tier.
// It takes only free jewels: those that are neither locked nor socketed in any preset.
namespace ns_jewel::util_compose {

// The player's groups that can be composed now, from the highest tier down.
std::vector<jewel_info_combine> make_combine_list();

// Composes every five of every group, oldest first, and shows the result. What it makes is not composed again
// in the same call.
bool do_compose();

}  // namespace ns_jewel::util_compose
