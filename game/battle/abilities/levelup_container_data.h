#pragma once

// Which of many level-up buttons offers several levels at once, and for how long. Whoever owns what is
// levelled up keeps it, so that a list can give its rows to other records meanwhile.
struct levelup_container_data {
    int levelup_multi_index = -1;
    bool did_levelup_prev = false;  // a level-up was made just now
    float levelup_multi_hide_time = 0;

    void reset() { *this = {}; }
    bool check_reset() {  // true when nobody needs it any more
        if (did_levelup_prev || levelup_multi_hide_time > 0) return false;
        levelup_multi_index = -1;
        return true;
    }
};
