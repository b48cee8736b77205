#include "game/economy/rewards/reward_variants.h"

#include "engine/base/format_text.h"
#include "game/core/numbers/random.h"

namespace ns_reward {

int64_t reward_minmax_data::random_value() const {
    if (value_min == value_max) return value_min;
    return ::random_value(static_cast<int>(value_min), static_cast<int>(value_max), true);
}

std::string reward_minmax_data::str_log() const {
    return format_text("type {0} / idx {1} / value_min {2} / value_max {3}", type, index, value_min,
                       value_max);
}

}  // namespace ns_reward
