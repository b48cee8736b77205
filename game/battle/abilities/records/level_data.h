#pragma once
#include <cstdint>

// A level with its experience bounds. The fields are totals since the first level.
struct level_data {
    int lv = 0;
    int lv_max = 0;  // below 1: no cap
    int64_t next_exp = 0, start_exp = 0, current_exp = 0;

    int64_t next_exp_from_current_lv() const { return next_exp - start_exp; }
    int64_t current_exp_from_current_lv() const { return current_exp - start_exp; }
    int64_t remain_exp() const { return next_exp - current_exp; }
    float progress_ratio() const {
        bool has_progress = next_exp > start_exp && current_exp > start_exp;
        return has_progress
                   ? static_cast<float>(current_exp - start_exp) / static_cast<float>(next_exp - start_exp)
                   : 0;
    }
    bool is_lv_max() const { return lv_max > 0 && lv >= lv_max; }
};
