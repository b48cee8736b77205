#pragma once
#include "game/economy/reward_data.h"

namespace ns_reward {

// Several of them, in the order in which they were added.
// to be built with game/economy
class reward_data_list {
  public:
    void add_item(const reward_data& in_reward) { items_.push_back(in_reward); }
    const std::vector<reward_data>& items() const { return items_; }
    int count() const { return static_cast<int>(items_.size()); }

  private:
    std::vector<reward_data> items_;
};

}  // namespace ns_reward
