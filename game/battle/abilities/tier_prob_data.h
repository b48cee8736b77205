#pragma once

// One entry of a list that is drawn from: what it gives, and how likely that is.
// to be built with game/battle/abilities
struct tier_prob_data {
    int tier = -1;
    int lv = -1;
    float prob = 0;
};
