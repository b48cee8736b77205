#pragma once

namespace ns_shop_pvp {

// What sets the arena shop apart: it opens and restocks with the arena's seasons.
struct shop_pvp_mgr {
    static constexpr int PERIOD_OFFSET_SEC = 3600;  // it restocks an hour before the next season starts

    static bool check_unlock(bool in_need_notice);
    // With each arena configuration: the server's shop period (0: derive it), the season, and the seconds
    // until that starts. True when the period changed; every change but the first restocks the season rows.
    static bool check_period(int in_period_server, int in_season, int in_cooltime_start);
    static int reset_remain_sec();  // -1 without a countdown
};

}  // namespace ns_shop_pvp
