/*
 * Holds one reward or cost as a plain value that can be copied freely. Type and index together say
 * what it is, and the amount and the mark play no part in comparing. Setters don't check validity,
 * so callers ask is_valid() before they use it.
 */
#pragma once
#include "game/core/numbers/BBNumber.h"
#include "game/economy/goods/goods_enum.h"
#include "game/economy/rewards/reward_enum.h"

namespace ns_reward {

// One reward or cost: a type, an index whose meaning depends on the type, and an amount.
class reward_data {
  public:
    reward_data() = default;  // invalid
    reward_data(reward_enum::type in_type, int in_index, BBNumber in_value)
        : type_(in_type), index_(in_index), value_(in_value) {}
    reward_data(ns_goods::goods_enum::goods_type in_goods, BBNumber in_value);
    reward_data(ns_goods::goods_enum::goods_type_etc in_goods, BBNumber in_value);

    reward_enum::type type() const { return type_; }
    void set_type(reward_enum::type in_type) { type_ = in_type; }
    int index() const { return index_; }
    void set_index(int in_index) { index_ = in_index; }
    BBNumber value() const { return value_; }
    // Rounds through BBNumber::RoundUp, while the constructors keep the amount as given.
    void set_value(BBNumber in_value) { value_ = BBNumber::RoundUp(in_value); }
    // A fraction counts as a whole one: 2.1 gives 3. The amount must fit an int.
    int value_int() const { return static_cast<int>(BBNumber::Ceiling(value_)); }
    reward_enum::receive_type receive_type() const { return receive_type_; }  // the badge on its row
    void set_receive_type(reward_enum::receive_type in_type) { receive_type_ = in_type; }

    // Index 0 is valid, an amount of 0 is not.
    bool is_valid() const { return type_ != reward_enum::NONE && index_ >= 0 && !value_.IsZeroOrBelow(); }
    bool is(reward_enum::type in_type, int in_index) const { return type_ == in_type && index_ == in_index; }
    bool is(ns_goods::goods_enum::goods_type in_goods) const;
    bool is(ns_goods::goods_enum::goods_type_etc in_goods) const;
    bool is_dia() const;

    std::string str_value() const { return value_.ToString(); }
    std::string str_reward() const;  // name and amount
    std::string str_debug() const;

  private:
    // Each of these three defaults is enough to make is_valid() false.
    reward_enum::type type_ = reward_enum::NONE;
    int index_ = -1;
    BBNumber value_ = -1;
    // No constructor takes the mark; it is set afterwards, as reward_data_list::add_item does.
    reward_enum::receive_type receive_type_ = reward_enum::receive_type::NONE;
};

}  // namespace ns_reward
