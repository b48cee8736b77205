#pragma once
#include <span>

#include "engine/base/names.h"

namespace ns_goods {

// The kinds of goods that a player holds and pays with. Saves, tables and the server hold the numbers.
struct goods_enum {
    enum class goods_type : int;  // its members are in goods_type.h
    static constexpr goods_type NONE{-1};
    friend std::span<const member_name<goods_type>> names_of(goods_type);

    // What a run gives and takes away again.
    enum class goods_type_etc : int { NONE = -1, COIN, FOOD, END };
    enum class refresh_type : int { ADD, SUB, SET };
};

}  // namespace ns_goods
