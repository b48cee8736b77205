#pragma once
#include <cstdint>
#include <utility>
#include <vector>

#include "game/core/numbers/BBNumber.h"

// Chance, as the rules of the game ask for it. Probabilities go from 0 (never) to 1 (always).

// Below the maximum, or up to it with in_use_max.
int random_value(int in_min, int in_max, bool in_use_max = false);
// Both ends can come up; without in_use_max half as often as what lies between.
int64_t random_value(int64_t in_min, int64_t in_max, bool in_use_max = false);
float random_value(float in_min, float in_max);
BBNumber random_value(BBNumber in_min, BBNumber in_max);  // each order of magnitude as likely as the others

bool is_random_prob_ok(float in_prob);
bool is_prob_ok(float in_draw, float in_prob);  // for a draw that was made before

// An index, as likely as its weight is large; -1 when the weights come to nothing. in_exception stands in
// where rounding leaves none.
int select_random_index(const std::vector<float>& in_weights, int in_exception = -1);

template <class T>
void shuffle(std::vector<T>& inout_list) {
    for (int i = static_cast<int>(inout_list.size()) - 1; i > 0; --i)
        std::swap(inout_list[i], inout_list[random_value(0, i, true)]);
}
