#pragma once
#include <cstdint>
#include <type_traits>
#include <utility>
#include <vector>

#include "game/core/numbers/BBNumber.h"

// Random numbers for the game's rules. Probabilities range from 0 to 1.

// Excludes the maximum unless in_use_max is set.
int random_value(int in_min, int in_max, bool in_use_max = false);
// Includes both ends; without in_use_max they are half as likely as the values between.
int64_t random_value(int64_t in_min, int64_t in_max, bool in_use_max = false);
float random_value(float in_min, float in_max);
BBNumber random_value(BBNumber in_min, BBNumber in_max);  // log-uniform

bool is_random_prob_ok(float in_prob);
bool is_prob_ok(float in_draw, float in_prob);  // tests a number drawn earlier

// A weighted random index; -1 if the weights sum to zero. Returns in_exception if rounding selects none.
int select_random_index(const std::vector<float>& in_weights, int in_exception = -1);

// A uniformly random element, or in_none for an empty list.
template <class List, class T = typename List::value_type>
T random_element(const List& in_list, std::type_identity_t<T> in_none = {}) {
    return in_list.empty() ? in_none : in_list[random_value(0, static_cast<int>(in_list.size()))];
}

template <class T>
void shuffle(std::vector<T>& inout_list) {
    for (int i = static_cast<int>(inout_list.size()) - 1; i > 0; --i)
        std::swap(inout_list[i], inout_list[random_value(0, i, true)]);
}
