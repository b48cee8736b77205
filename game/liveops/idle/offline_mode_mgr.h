#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_offline_mode {

// Idle rewards: turns the time since the last claim, which only the server measures, into goods at the rates
// of the last cleared stage.
class offline_mode_mgr : public manager<offline_mode_mgr> {
  public:
    using rate_list = std::vector<ns_reward::reward_data>;  // fractional amounts per minute

    static constexpr int SEC_PER_MINUTE = 60, MINUTE_PER_HOUR = 60;
    static constexpr int TIME_MIN_MINUTE = 10, TIME_MAX_MINUTE = 12 * MINUTE_PER_HOUR;
    static constexpr int TIME_MIN_SEC = TIME_MIN_MINUTE * SEC_PER_MINUTE;
    static constexpr int TIME_MAX_SEC = TIME_MAX_MINUTE * SEC_PER_MINUTE;

    folded_event<int64_t> event_refresh;  // the server's seconds since the last claim

    bool is_unlock() const;
    bool show_manage();

    int stage_standard() const;
    rate_list get_stage_reward_data_list() const;  // of the standard stage; empty if it has no rates

    // The minutes that a claim pays, with those from an ad on top of the cap; -1 below the minimum.
    int calc_minute_total(int64_t in_sec) const;
    // The whole amounts that a claim pays. With in_is_take the random stones are rolled.
    ns_reward::reward_data_list make_reward_list(int64_t in_sec, const rate_list& in_rates,
                                                 bool in_is_take) const;
    // Stores the fractions that such a claim leaves over, and uses up the ad minutes.
    void commit_carry(int64_t in_sec, const rate_list& in_rates);

    // The claim of the seconds that end at this server time; false if nothing was granted.
    bool do_process(int64_t in_sec, int64_t in_server_time);
    bool do_process_after_ad(int in_bonus_minute);  // starts a claim with extra minutes
};

}  // namespace ns_offline_mode
