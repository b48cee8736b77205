/*
 * Turns the season's countdowns into ticks on the arena's events and, when one completes, into a
 * delayed request for the configuration. init() wires them once. set_info_cooltime() then stops
 * all three before starting new ones, so no old countdown survives an update.
 */
#include "game/modes/arena/pvp_cooltime_info_mgr.h"

#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_mgr.h"

CREATE_MANAGER(ns_pvp::pvp_cooltime_info_mgr)

namespace ns_pvp {

void pvp_cooltime_info_mgr::init() {
    auto& arena = pvp_mgr::instance();
    watch(cooltime_start_, arena.event_cooltime_refresh_start);
    watch(cooltime_end_, arena.event_cooltime_refresh_end);
    watch(cooltime_shop_, arena.event_cooltime_refresh_shop);
}

void pvp_cooltime_info_mgr::watch(ns_cooltime::cooltime_item& inout_countdown, event<int>& inout_tick) {
    on(inout_countdown.event_complete, [] { pvp_connect_mgr::instance().config_get_after_delay(); });
    on(inout_countdown.event_update_sec,
       [&] { inout_tick.raise(inout_countdown.cooltime_remain_sec_int()); });
}

void pvp_cooltime_info_mgr::set_info_cooltime(int in_start_sec, int in_end_sec, int in_shop_sec) {
    stop_all_cooltimes();
    cooltime_shop_.start_timer(in_shop_sec);
    // A season that hasn't begun leaves the end countdown stopped: (30, 600, 900) starts the shop
    // and start countdowns only, while (0, 600, 900) starts shop and end.
    if (in_start_sec > 0)
        cooltime_start_.start_timer(in_start_sec);
    else
        cooltime_end_.start_timer(in_end_sec);
}

void pvp_cooltime_info_mgr::stop_all_cooltimes() {
    for (auto* each : {&cooltime_start_, &cooltime_end_, &cooltime_shop_}) each->stop_timer();
}

}  // namespace ns_pvp
