#pragma once

// One entry of a weighted list: the tier (and level, where levels apply) that it gives, and its weight.
struct tier_prob_data {
    int tier = -1;
    int lv = -1;
    float prob = 0;

    bool is_valid() const { return tier >= 0 && prob > 0; }  // a weighted pick skips the others
};
