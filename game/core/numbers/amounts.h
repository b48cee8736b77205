#pragma once
#include <algorithm>
#include <cstdint>
#include <optional>
#include <type_traits>
#include <vector>

#include "game/battle/abilities/records/level_data.h"
#include "game/core/numbers/BBNumber.h"

// Small rules for amounts, levels and what increases or shrinks them. Ratios that players read as percent are
// "multiply values" where they are used: 25 becomes 0.25, or 1.25 with one added.

template <class T>
constexpr T find_value(T in_value, std::type_identity_t<T> in_min, std::type_identity_t<T> in_max) {
    return in_value < in_min ? in_min : in_value > in_max ? in_max : in_value;
}

// How much of what is to be added still fits under the maximum; -1 when there is nothing to add or no room
// for anything at all.
int64_t calc_count_add(int64_t in_have, int64_t in_add, int64_t in_max);

constexpr bool is_lv_max(int in_lv, int in_lv_max) { return in_lv_max > 0 && in_lv >= in_lv_max; }

float calc_ratio_gauge(int64_t in_value, int64_t in_max);  // 0 to 1
float calc_ratio_gauge(BBNumber in_value, BBNumber in_max);

// None when the experience doesn't reach the level's own start.
std::optional<level_data> make_level_data(int in_lv, int in_lv_max, int in_exp_start, int in_exp_next,
                                          int in_exp_current);

std::vector<int> make_sorted_index_list(std::vector<int> in_list);  // without those below 0
int find_new_index(const std::vector<int>& in_list);                // the lowest from 0 on that isn't there

constexpr float convert_percent_to_decimal(float in_percent) { return in_percent * 0.01f; }
inline BBNumber percent_to_decimal(BBNumber in_percent) {  // exact, and cheap enough for every hit
    if (!in_percent.IsZero()) in_percent.exponent -= 2;
    return in_percent;
}
// 0 for 0, with or without the one.
float convert_to_multiply_value(float in_percent, bool in_plus_one);
BBNumber convert_to_multiply_value(BBNumber in_percent, bool in_plus_one);  // 0 also below
// And back, for the eye.
float convert_multiply_value_to_view(float in_value);
BBNumber convert_multiply_value_to_view(BBNumber in_value, bool in_minus_one);

// Multiplies one increase more into the result, which starts at 0. False, and no change, for a ratio of
// nothing.
bool multiply_buff(float in_ratio, float& inout_result);
bool multiply_buff(BBNumber in_ratio, BBNumber& inout_result);
