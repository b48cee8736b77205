#pragma once
#include <algorithm>
#include <cstdint>
#include <optional>
#include <type_traits>
#include <vector>

#include "game/battle/abilities/records/level_data.h"
#include "game/core/numbers/BBNumber.h"

// Helpers for amounts, levels and ratios. A percentage becomes a "multiply value" where it is used: 25 is
// 0.25, or 1.25 with one added.

template <class T>
constexpr T find_value(T in_value, std::type_identity_t<T> in_min, std::type_identity_t<T> in_max) {
    return in_value < in_min ? in_min : in_value > in_max ? in_max : in_value;
}

// How much of the addition fits under the maximum; 0 or less if nothing does.
int64_t calc_count_add(int64_t in_have, int64_t in_add, int64_t in_max);

constexpr bool is_lv_max(int in_lv, int in_lv_max) { return in_lv_max > 0 && in_lv >= in_lv_max; }

float calc_ratio_gauge(int64_t in_value, int64_t in_max);  // 0 to 1
float calc_ratio_gauge(BBNumber in_value, BBNumber in_max);

// Returns nullopt if the experience is below the level's start.
std::optional<level_data> make_level_data(int in_lv, int in_lv_max, int in_exp_start, int in_exp_next,
                                          int in_exp_current);

std::vector<int> make_sorted_index_list(std::vector<int> in_list);  // drops negative indices
int find_new_index(const std::vector<int>& in_list);                // the lowest unused index from 0

constexpr float convert_percent_to_decimal(float in_percent) { return in_percent * 0.01f; }
inline BBNumber percent_to_decimal(BBNumber in_percent) {  // exact, and cheap enough for every hit
    if (!in_percent.IsZero()) in_percent.exponent -= 2;
    return in_percent;
}
// Returns 0 for 0, even with in_plus_one.
float convert_to_multiply_value(float in_percent, bool in_plus_one);
BBNumber convert_to_multiply_value(BBNumber in_percent, bool in_plus_one);  // also 0 for negative values
// The inverse, for display.
float convert_multiply_value_to_view(float in_value);
BBNumber convert_multiply_value_to_view(BBNumber in_value, bool in_minus_one);

// Multiplies another bonus into the result, which starts at 0. Returns false and changes nothing for a zero
// ratio.
bool multiply_buff(float in_ratio, float& inout_result);
bool multiply_buff(BBNumber in_ratio, BBNumber& inout_result);
