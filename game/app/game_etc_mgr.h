#pragma once
#include <vector>

struct tier_prob_data;

// Weighted tier draws, for talents, shops and shrines.
struct game_etc_mgr {
    // Returns an entry of the list, or null if the draw hit one without a tier. The probabilities need not
    // add up to 1.
    static const tier_prob_data* find_random_data(const std::vector<tier_prob_data>& in_list);
    // Scales the probabilities to add up to 1. False if they are all 0.
    static bool normalize_prob_list(std::vector<tier_prob_data>& inout_list);
    static std::vector<tier_prob_data> make_prob_list_normalize(std::vector<tier_prob_data> in_list);
    static bool is_normalized(const std::vector<tier_prob_data>& in_list);
};
