/*
 * Reads a group of numbered percent columns into a list of tier chances that draw_tier() can use.
 * Column numbers start at 1 while tiers start at 0, and percents become fractions.
 */
#include "game/modes/maze_events/event_table.h"

#include "engine/base/archive.h"
#include "engine/base/format_text.h"

namespace ns_maze_obj {

void tier_prob_columns(archive& a, std::string_view in_prefix, int in_tier_count,
                       std::vector<tier_prob_data>& out_list) {
    // Emptied first, so that reading into a list that already has entries replaces them.
    out_list.clear();
    for (int tier = 0; tier < in_tier_count; ++tier) {
        float percent = 0;
        // With the prefix "ct_p_", tier 0 reads "ct_p_1"; a value of 40 there is stored as a
        // chance of 0.4.
        a(format_text("{0}{1}", in_prefix, tier + 1), percent);
        if (percent > 0) out_list.push_back({.tier = tier, .lv = 0, .prob = percent / 100});
    }
}

}  // namespace ns_maze_obj
