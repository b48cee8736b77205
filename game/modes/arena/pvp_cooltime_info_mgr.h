/*
 * Derives the arena's phase from which countdowns are running, so there is no stored phase to keep
 * in step. A running start countdown overrides the other two. Without it, a running end countdown
 * means play, and the shop countdown alone means settlement.
 */
#pragma once
#include "game/battle/abilities/cooltime/cooltime_item.h"
#include "game/core/manager.h"

namespace ns_pvp {

// The season's three countdowns, from which its phase follows. When one runs out, the server is asked again.
class pvp_cooltime_info_mgr : public manager<pvp_cooltime_info_mgr> {
  public:
    void init() override;

    void set_info_cooltime(int in_start_sec, int in_end_sec, int in_shop_sec);
    void stop_all_cooltimes();

    // Rounded up; -1 while stopped.
    int remain_sec_int_start() const { return cooltime_start_.cooltime_remain_sec_int(); }
    int remain_sec_int_end() const { return cooltime_end_.cooltime_remain_sec_int(); }
    int remain_sec_int_shop() const { return cooltime_shop_.cooltime_remain_sec_int(); }

    bool is_counting() const {
        return is_ready_ing() || cooltime_end_.is_playing() || cooltime_shop_.is_playing();
    }
    bool is_ready_ing() const { return cooltime_start_.is_playing(); }  // waiting for the season
    bool is_playing() const { return !is_ready_ing() && cooltime_end_.is_playing(); }
    // Also true during play, because the shop countdown runs beside the end countdown;
    // is_settlement_ing() is the part that remains after play.
    bool is_shop_ing() const { return !is_ready_ing() && cooltime_shop_.is_playing(); }
    bool is_settlement_ing() const { return is_shop_ing() && !is_playing(); }

  private:
    // Both arguments must outlive the subscriptions, since the tick handler keeps references to
    // them.
    void watch(ns_cooltime::cooltime_item& inout_countdown, event<int>& inout_tick);

    ns_cooltime::cooltime_item cooltime_start_{ns_timer::timer_enum::type::PVP_SEASON_START_COOLTIME};
    ns_cooltime::cooltime_item cooltime_end_{ns_timer::timer_enum::type::PVP_SEASON_END_COOLTIME};
    ns_cooltime::cooltime_item cooltime_shop_{ns_timer::timer_enum::type::PVP_SEASON_SHOP_COOLTIME};
};

}  // namespace ns_pvp
