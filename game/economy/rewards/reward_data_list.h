#pragma once
#include <span>
#include <vector>

#include "game/economy/rewards/reward_data.h"

namespace ns_reward {

struct reward_prob_data;

// Rewards in the order in which they were added.
class reward_data_list {
  public:
    using receive_type = reward_enum::receive_type;

    reward_data_list() = default;
    explicit reward_data_list(std::span<const reward_data> in_rewards, bool in_is_merge = false);

    // Refuses an invalid reward. With merge, the amount joins the first entry of the same type and index,
    // which keeps its own mark. The reward's mark is replaced by in_mark.
    bool add_item(const reward_data& in_reward, bool in_is_merge = false,
                  receive_type in_mark = receive_type::NONE);
    bool add_item(const reward_data_list& in_rewards, bool in_is_merge = false,
                  receive_type in_mark = receive_type::NONE);  // false for an empty list
    // Rolls the probability unless forced; false on a miss.
    bool add_item(const reward_prob_data& in_reward, bool in_is_force, bool in_is_merge,
                  receive_type in_mark = receive_type::NONE);

    reward_data_list clone() const { return reward_data_list(items_); }  // the valid entries, without marks
    reward_data_list merged() const { return reward_data_list(items_, true); }
    void reset() { items_.clear(); }
    void shuffle();

    const std::vector<reward_data>& items() const { return items_; }
    std::vector<reward_data>& items() { return items_; }
    int count() const { return static_cast<int>(items_.size()); }
    bool is_valid() const;  // not empty, and every entry is valid

    const reward_data* get_item(int in_position) const;  // null for none
    const reward_data* get_item(reward_enum::type in_type, int in_index) const;
    BBNumber get_value(reward_enum::type in_type, int in_index) const;  // of the first match
    BBNumber get_value_total(reward_enum::type in_type, int in_index) const;
    int get_value_int(reward_enum::type in_type, int in_index) const {  // truncated
        return static_cast<int>(get_value(in_type, in_index));
    }
    int get_value_int_total(reward_enum::type in_type, int in_index) const {
        return static_cast<int>(get_value_total(in_type, in_index));
    }

    std::string str_reward_debug() const;

  private:
    std::vector<reward_data> items_;
};

}  // namespace ns_reward
