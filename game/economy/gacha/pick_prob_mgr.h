#pragma once
#include <functional>
#include <vector>

#include "game/core/manager.h"
#include "game/economy/gacha/pick_enum.h"
#include "game/economy/rewards/reward_enum.h"

namespace ns_pick {

// One row of the server's odds: in this channel, a soldier of this grade or a jewel of this tier.
struct pick_prob_row_data {
    static constexpr int GRADE_PICKUP = 99;  // the featured soldier; also the highest grade

    pick_enum::prob_channel channel = pick_enum::prob_channel::NONE;
    ns_reward::reward_enum::type reward_type = ns_reward::reward_enum::NONE;
    int grade = -1;
    float prob_percent = 0;

    bool is_valid() const;
    bool is_pickup() const;
};

// Holds the server's draw odds, and refreshes them while the draw page is open. Nothing can be drawn without.
class pick_prob_mgr : public manager<pick_prob_mgr> {
  public:
    using row_list = std::vector<pick_prob_row_data>;

    static constexpr float REFRESH_SEC = 300;
    static constexpr int RETRY_COUNT_MAX = 1;

    void init() override;
    bool is_ready() const { return !rows_.empty(); }
    bool is_stale() const;
    bool is_requesting() const;
    // In the server's order. The filter NONE takes every reward type.
    row_list get_row_list(pick_enum::prob_channel in_channel,
                          ns_reward::reward_enum::type in_filter = ns_reward::reward_enum::NONE) const;

    bool request();
    void request_if_needed();
    // Timed refreshes and retries only happen while this returns true.
    void set_tab_active_checker(std::function<bool()> in_checker) {
        tab_active_checker_ = std::move(in_checker);
    }
    bool is_tab_active() const { return tab_active_checker_ && tab_active_checker_(); }

    bool on_receive(row_list in_rows);  // false, and the old table stays, unless is_rows_valid
    void on_receive_fail();
    static bool is_rows_valid(const row_list& in_rows);
    void reset();

  private:
    void request_after(std::string_view in_timer_id, float in_seconds);

    row_list rows_;
    double receive_time_ = 0;  // real seconds since the start
    int retry_count_ = 0;
    std::function<bool()> tab_active_checker_;
};

}  // namespace ns_pick
