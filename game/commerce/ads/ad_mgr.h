#pragma once
#include "game/commerce/ads/ad_data.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_ad {

// Rewarded ads as features see them: start a placement's ad, read its count and cooltime, and the stamp
// board. The watch itself runs in ad_watch_mgr; see docs/commerce.md.
class ad_mgr : public manager<ad_mgr> {
  public:
    using index = ad_enum::index;

    static constexpr int AD_STAMP_COUNT_DAILY = 5;
    static constexpr int AD_STAMP_COUNT_MAX = 15;
    static constexpr int AD_STAMP_REWARD_VALUE = 300;  // rubies

    // Availability changed. Refresh whatever the index says: it is only that of the last change in a second.
    folded_event<index> event_refresh{real_seconds(1)};
    folded_event<index> event_watch_complete;
    event<> event_stamp_refresh;
    event<> event_stamp_daily_refresh;

    // Starts a watch, which grants the placement's reward by itself. The sub index and the value reach the
    // reward as its index and amount; -1 for none. A direct watch skips the confirmation.
    bool check_show_ad(index in_index, int in_sub_index, int in_value, bool in_is_direct);
    bool can_start_watch(index in_index) const;  // right now, for a placement without sub index or value
    // Empty for a placement without a row or a reward.
    ns_reward::reward_data_list make_reward_list(index in_index, int in_sub_index, int in_value) const;

    const ad_data* get_data(index in_index) const;  // null for none
    int get_count_max(index in_index) const;
    int get_count_remain(index in_index) const;
    std::string str_count(index in_index) const;  // "2/3"
    // Seconds, or -1 when it is over. With the check, also -1 when no watch is left today.
    int get_cooltime_remain(index in_index, bool in_is_check_watch_count) const;
    std::string str_cooltime_remain(index in_index, bool in_is_check_watch_count) const;

    // ---- the stamp board
    static ns_reward::reward_data get_stamp_reward();
    bool is_stamp_reward_take_enable() const;
    bool is_stamp_reward_one_left() const;
    bool take_stamp_reward();  // shows the result, or why it failed
    bool show_stamp();
    bool show_stamp_get();

    void init() override { start(follow_connection()); }

  private:
    routine follow_connection();  // no ad can be watched offline
};

}  // namespace ns_ad
