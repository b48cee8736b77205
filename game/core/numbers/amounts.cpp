/*
 * Small calculations for stock counts, gauges, levels, free indices and percentage buffs. They
 * hold no state and answer unusable input with a fixed result such as -1, 0 or an empty optional.
 * Percentages become multipliers through convert_to_multiply_value(), and multiply_buff() combines
 * such factors.
 */
#include "game/core/numbers/amounts.h"

int64_t calc_count_add(int64_t in_have, int64_t in_add, int64_t in_max) {
    if (in_add < 1 || in_max < 1) return -1;
    // The bounds are the changes that lead to 0 and to in_max: with 95 of 100 the upper one is 5.
    return find_value(in_add, -in_have, in_max - in_have);
}

float calc_ratio_gauge(int64_t in_value, int64_t in_max) {
    if (in_value < 1 || in_max < 0) return 0;
    // A maximum of 0 counts as full and never reaches the division.
    return in_value >= in_max ? 1 : static_cast<float>(in_value) / static_cast<float>(in_max);
}

float calc_ratio_gauge(BBNumber in_value, BBNumber in_max) {
    // A zero maximum gives a zero quotient, because BBNumber division by zero is zero.
    return in_value < 1 ? 0 : find_value(static_cast<float>(in_value / in_max), 0, 1);
}

std::optional<level_data> make_level_data(int in_lv, int in_lv_max, int in_exp_start, int in_exp_next,
                                          int in_exp_current) {
    // Experience below the start of the level yields no data.
    if (in_exp_current < in_exp_start) return {};
    return level_data{in_lv, in_lv_max, std::max(in_exp_next, 0), in_exp_start, in_exp_current};
}

std::vector<int> make_sorted_index_list(std::vector<int> in_list) {
    std::erase_if(in_list, [](int each) { return each < 0; });
    std::sort(in_list.begin(), in_list.end());
    return in_list;
}

int find_new_index(const std::vector<int>& in_list) {
    int lowest = 0;
    // Needs the ascending order: 0, 1, 3 raises lowest to 2, where it stays. Duplicates don't
    // count twice.
    for (int each : make_sorted_index_list(in_list)) lowest += each == lowest;
    return lowest;
}

float convert_to_multiply_value(float in_percent, bool in_plus_one) {
    // Zero percent stays 0 even with in_plus_one, while 50 becomes 1.5.
    return in_percent == 0 ? 0 : in_percent * 0.01f + in_plus_one;
}
BBNumber convert_to_multiply_value(BBNumber in_percent, bool in_plus_one) {
    // Negative percentages give zero here, unlike in the float overload.
    if (in_percent.IsZeroOrBelow()) return BBNumber::Zero;
    return percent_to_decimal(in_percent) + (in_plus_one ? BBNumber::One : BBNumber::Zero);
}

float convert_multiply_value_to_view(float in_value) { return in_value == 0 ? 0 : (in_value - 1) * 100; }
BBNumber convert_multiply_value_to_view(BBNumber in_value, bool in_minus_one) {
    return in_value <= 0 ? 0 : (in_value - in_minus_one) * 100;
}

bool multiply_buff(float in_ratio, float& inout_result) {
    if (!(in_ratio > 0)) return false;
    // A result of 0 means no factor yet, so the first ratio replaces it: 1.2, then 1.5, gives 1.8.
    inout_result = inout_result > 0 ? inout_result * in_ratio : in_ratio;
    return true;
}
bool multiply_buff(BBNumber in_ratio, BBNumber& inout_result) {
    if (in_ratio <= 0) return false;
    inout_result = inout_result > 0 ? inout_result * in_ratio : in_ratio;
    return true;
}
