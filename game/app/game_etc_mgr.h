#pragma once
#include <vector>

struct tier_prob_data;

// Draws from a list of chances, as talents, shops and shrines do.
struct game_etc_mgr {
    // Null when nothing was drawn: entries without a tier take up their share of luck and give nothing. The
    // chances needn't add up to 1. The answer stands in the list.
    static const tier_prob_data* find_random_data(const std::vector<tier_prob_data>& in_list);
    // Makes the chances add up to 1. False where there are none.
    static bool normalize_prob_list(std::vector<tier_prob_data>& inout_list);
    static std::vector<tier_prob_data> make_prob_list_normalize(std::vector<tier_prob_data> in_list);
    static bool is_normalized(const std::vector<tier_prob_data>& in_list);
};
