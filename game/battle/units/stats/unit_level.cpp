/*
 * Converts between experience and level on a curve and tracks one unit's progress along it.
 * get_exp is the base formula; get_level searches it, and the data builders combine the two.
 * unit_level_info stores only experience and derives its levels on demand.
 */
#include "game/battle/units/stats/unit_level.h"

namespace ns_unit {

float unit_level_data::progress_ratio() const {
    const int64_t gained = current_exp_from_current_lv(), needed = next_exp_from_current_lv();
    return gained > 0 && needed > 0 ? static_cast<float>(gained) / static_cast<float>(needed) : 0;
}

namespace unit_level_mgr {

// Sums the steps in closed form: base 100 and inc 10 start level 3 at 2 * 100 + 10 * 1 = 210.
// Three consecutive integers multiply to a multiple of 6, so the division is exact.
int64_t get_exp(int64_t in_base, int64_t in_inc, int in_lv) {
    if (in_base < 1 || in_inc < 1 || in_lv < 1) return -1;
    const int64_t n = in_lv;
    return (n - 1) * in_base + in_inc * ((n - 2) * (n - 1) * n / 6);
}

int get_level(int64_t in_base, int64_t in_inc, int64_t in_exp) {
    if (in_base < 1 || in_inc < 1) return -1;
    // Level starts rise strictly with a valid curve, so the search ends; negative experience stays
    // at level 1.
    int lv = 1;
    while (get_exp(in_base, in_inc, lv + 1) <= in_exp) ++lv;
    return lv;
}

std::optional<unit_level_data> make_data_using_lv(int64_t in_base, int64_t in_inc, int in_lv) {
    const int64_t start = get_exp(in_base, in_inc, in_lv);
    if (start < 0) return std::nullopt;
    return unit_level_data{in_lv, start, get_exp(in_base, in_inc, in_lv + 1), in_lv == 1 ? 1 : start};
}

std::optional<unit_level_data> make_data(int64_t in_base, int64_t in_inc, int64_t in_exp) {
    // Without a curve, the level of -1 makes get_exp fail too, which yields nullopt.
    auto data = make_data_using_lv(in_base, in_inc, get_level(in_base, in_inc, in_exp));
    if (data) data->current_exp = in_exp;
    return data;
}

}  // namespace unit_level_mgr

void unit_level_info::set_exp(int64_t in_exp) {
    if (in_exp < 0) return;
    prev_exp_ = exp_;
    exp_ = in_exp;
    check_exception();
}

// A cap at level 1, which starts at 0, limits nothing.
bool unit_level_info::check_exception() {
    const int64_t cap = unit_level_mgr::get_exp(exp_base_, exp_inc_, lv_max_);
    if (cap <= 0 || exp_ <= cap) return false;
    exp_ = cap;
    return true;
}

int unit_level_info::lv() const { return unit_level_mgr::get_level(exp_base_, exp_inc_, exp_); }

int unit_level_info::prev_lv() const { return unit_level_mgr::get_level(exp_base_, exp_inc_, prev_exp_); }

// Stays true until reset_prev_exp or the next accepted set_exp.
bool unit_level_info::did_level_up() const { return prev_lv() < lv(); }

std::optional<unit_level_data> unit_level_info::level_data() const {
    return unit_level_mgr::make_data(exp_base_, exp_inc_, exp_);
}

}  // namespace ns_unit
