#pragma once
#include "game/core/numbers/BBNumber.h"
#include "game/economy/reward_enum.h"

namespace ns_reward {

// One thing that somebody gets, or pays: what, which, and how much of it.
// to be built with game/economy
class reward_data {
  public:
    reward_data() = default;
    reward_data(reward_enum::type in_type, int in_index, BBNumber in_value)
        : type_(in_type), index_(in_index), value_(in_value) {}

    reward_enum::type type() const { return type_; }
    int index() const { return index_; }
    BBNumber value() const { return value_; }
    int value_int() const { return static_cast<int>(BBNumber::Ceiling(value_)); }
    std::string str_value() const { return value_.ToString(); }
    bool is_valid() const {
        return type_ != reward_enum::type::NONE && index_ >= 0 && !value_.IsZeroOrBelow();
    }

  private:
    reward_enum::type type_ = reward_enum::type::NONE;
    int index_ = -1;
    BBNumber value_ = -1;
};

}  // namespace ns_reward
