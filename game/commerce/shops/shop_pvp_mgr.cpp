/*
 * Ties one shop's opening, restocking and countdown to the arena's season. check_period() takes
 * the figures of each configuration, stores the period and, when it moves on, resets the season
 * rows, with check_unlock() deciding whether the player is told. reset_remain_sec() takes off the
 * same offset, so its countdown reaches 0 when the next period becomes due.
 */
#include "game/commerce/shops/shop_pvp_mgr.h"

#include "game/commerce/shops/shop_info_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_shop_pvp {

using ns_shop::shop_enum;

bool shop_pvp_mgr::check_unlock(bool in_need_notice) {
    using ns_contents_unlock::contents_unlock_mgr;
    if (!contents_unlock_mgr::instance().check_use_enable(contents_unlock_mgr::index::HONOR_SHOP,
                                                          in_need_notice))
        return false;
    if (ns_pvp::pvp_mgr::instance().season() > 0) return true;
    // Without a season a configuration is requested even on a silent check, so that a later check
    // can pass.
    ns_pvp::pvp_connect_mgr::instance().config_get_after_delay();
    return in_need_notice && ns_notice::refuse("PVP_ERROR_NOT_START");
}

bool shop_pvp_mgr::check_period(int in_period_server, int in_season, int in_cooltime_start) {
    // Season 5 starting in 7200 s still gives period 4; from 3600 s on it gives 5. Season 1 more
    // than an hour away gives 0, which is ignored below.
    const int period_of_season = in_cooltime_start > PERIOD_OFFSET_SEC ? in_season - 1 : in_season;
    const int period = in_period_server > 0 ? in_period_server : period_of_season;
    auto& store = ns_shop::shop_info_mgr<shop_enum::category::PVP>::instance();
    const int old_period = store.period();
    if (period < 1 || period == old_period) return false;

    store.set_period(period);
    if (old_period >= 1) {
        store.reset_items(shop_enum::reset_type::SEASON);
        if (check_unlock(false))
            ns_notice::notice_mgr::instance().show_notice(
                lang_mgr::instance().get_text("PVP_SHOP_RESET_NOTI"));
        ns_shop::shop_mgr::instance().event_refresh.raise(shop_enum::category::PVP, -1);
    }
    return true;
}

int shop_pvp_mgr::reset_remain_sec() {
    const int remaining = ns_pvp::pvp_cooltime_info_mgr::instance().remain_sec_int_shop();
    // 5000 s left gives 1400; 3000 s gives 0.
    return remaining < 0 ? -1 : std::max(remaining - PERIOD_OFFSET_SEC, 0);
}

}  // namespace ns_shop_pvp
