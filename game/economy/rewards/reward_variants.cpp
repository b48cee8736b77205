/*
 * Rolls amounts for ranged rewards, formats those ranges for logs, and builds probability rewards,
 * returning none when the result is invalid.
 */
#include "game/economy/rewards/reward_variants.h"

#include "engine/base/format_text.h"
#include "game/core/numbers/random.h"

namespace ns_reward {

int64_t reward_minmax_data::random_value() const {
    // A fixed amount skips both the roll and the narrowing to int below.
    if (value_min == value_max) return value_min;
    // The leading :: is required; a bare name would find this member function.
    return ::random_value(static_cast<int>(value_min), static_cast<int>(value_max), true);
}

std::string reward_minmax_data::str_log() const {
    return format_text("type {0} / idx {1} / value_min {2} / value_max {3}", type, index, value_min,
                       value_max);
}

std::optional<reward_prob_data> make_reward_prob_data(reward_enum::type in_type, int in_index,
                                                      int64_t in_value, float in_prob) {
    // Built first so that is_valid judges the finished value; a probability of 0 gives nullopt.
    const reward_prob_data made{{in_type, in_index, in_value}, in_prob};
    return made.is_valid() ? std::optional(made) : std::nullopt;
}

}  // namespace ns_reward
