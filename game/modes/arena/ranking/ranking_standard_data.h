#pragma once
#include <vector>

#include "game/economy/rewards/reward_data_list.h"

namespace ns_ranking {

// Both ends are included.
struct rank_range {
    static constexpr int RANK_MAX = 100'000;

    int rank_min = -1, rank_max = -1;

    bool is_valid() const {
        return rank_min >= 1 && rank_min <= RANK_MAX && rank_max >= 1 && rank_max <= RANK_MAX;
    }
    bool contains(int in_rank) const { return is_valid() && in_rank >= rank_min && in_rank <= rank_max; }
};

// One reward tier of a ranking.
struct ranking_standard_data {
    int tier = -1;
    rank_range ranks;
    int league = -1;
    ns_reward::reward_data_list reward_data_list;
};

// The reward tiers of one ranking, in the order in which the server sent them.
class ranking_standard_data_group {
  public:
    void reset() { items_.clear(); }
    bool is_exist() const { return !items_.empty(); }
    const std::vector<ranking_standard_data>& items() const { return items_; }
    const ranking_standard_data* get_item(int in_tier) const;  // null for none

    // Adds the reward to its tier, which keeps the range that it was first given. Null for a negative tier or
    // a rank below 1.
    ranking_standard_data* add_item(int in_tier, int in_rank_min, int in_rank_max,
                                    const ns_reward::reward_data& in_reward);

  private:
    std::vector<ranking_standard_data> items_;
};

}  // namespace ns_ranking
