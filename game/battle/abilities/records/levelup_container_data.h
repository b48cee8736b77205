#pragma once

// Which button of a list shows the multi-level-up option, and for how long. The feature's manager keeps it,
// because a recycling list reuses its rows.
struct levelup_container_data {
    int levelup_multi_index = -1;
    bool did_levelup_prev = false;  // a level-up was made just now
    float levelup_multi_hide_time = 0;

    void reset() { *this = {}; }
    bool check_reset() {  // clears the index once the option has expired
        if (did_levelup_prev || levelup_multi_hide_time > 0) return false;
        levelup_multi_index = -1;
        return true;
    }
};
