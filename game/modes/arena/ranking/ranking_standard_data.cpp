/*
 * Looks up and builds the reward tiers of one ranking, with the tier number as key. Adding finds
 * the tier or appends it, then puts the reward into its list.
 */
#include "game/modes/arena/ranking/ranking_standard_data.h"

#include <algorithm>

namespace ns_ranking {

// Points into the vector, so a later add_item or reset can leave the pointer dangling.
const ranking_standard_data* ranking_standard_data_group::get_item(int in_tier) const {
    const auto found = std::ranges::find(items_, in_tier, &ranking_standard_data::tier);
    return found == items_.end() ? nullptr : &*found;
}

ranking_standard_data* ranking_standard_data_group::add_item(int in_tier, int in_rank_min, int in_rank_max,
                                                             const ns_reward::reward_data& in_reward) {
    if (in_tier < 0 || in_rank_min < 1 || in_rank_max < 1) return nullptr;
    auto row = std::ranges::find(items_, in_tier, &ranking_standard_data::tier);
    // The row goes in at the end, which keeps the server's order. If tier 2 came first with ranks
    // 4 to 10, a later call for tier 2 adds only its reward.
    if (row == items_.end()) row = items_.insert(row, {.tier = in_tier, .ranks = {in_rank_min, in_rank_max}});
    row->reward_data_list.add_item(in_reward, true);
    return &*row;
}

}  // namespace ns_ranking
