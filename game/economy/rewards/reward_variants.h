#pragma once
#include <any>
#include <optional>

#include "game/economy/rewards/reward_data.h"

namespace ns_reward {

// A reward with something that its creator attached.
struct reward_full_data {
    reward_data reward;
    std::any additional_data;

    bool is_valid() const { return reward.is_valid(); }
};

// A reward whose amount is rolled from a range.
struct reward_minmax_data {
    reward_enum::type type = reward_enum::NONE;
    int index = -1;
    int64_t value_min = -1, value_max = -1;

    bool is_valid() const { return type != reward_enum::NONE && value_max > 0 && value_min <= value_max; }
    int64_t random_value() const;  // both limits can come up
    std::string str_log() const;
};

// A reward that is given with a probability, where 1 is certain.
struct reward_prob_data {
    reward_data reward;
    float prob = 0;

    bool is_valid() const { return prob > 0 && reward.is_valid(); }
};

// None unless the result is valid.
std::optional<reward_prob_data> make_reward_prob_data(reward_enum::type in_type, int in_index,
                                                      int64_t in_value, float in_prob);

}  // namespace ns_reward
