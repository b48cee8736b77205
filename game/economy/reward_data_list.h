#pragma once
#include "game/economy/reward_data.h"

namespace ns_reward {

// Several of them, in the order in which they were added.
// to be built with game/economy
class reward_data_list {
  public:
    // With merge, the amount joins an entry of the same type and index if there is one.
    void add_item(const reward_data& in_reward, bool in_is_merge = false) {
        for (auto& item : items_) {
            if (!in_is_merge || item.type() != in_reward.type() || item.index() != in_reward.index())
                continue;
            item = reward_data(item.type(), item.index(), item.value() + in_reward.value());
            return;
        }
        items_.push_back(in_reward);
    }
    const std::vector<reward_data>& items() const { return items_; }
    int count() const { return static_cast<int>(items_.size()); }

  private:
    std::vector<reward_data> items_;
};

}  // namespace ns_reward
