#pragma once

// What the arena pays, in the client's numbering of rewards.
namespace server::arena {

struct reward {
    static constexpr int GOODS = 0, PROFILE_FRAME = 16;
    static constexpr int GOODS_RUBY = 1, GOODS_COIN_PVP = 9;

    int type, index, amount;
};

inline reward rubies(int in_amount) { return {reward::GOODS, reward::GOODS_RUBY, in_amount}; }
inline reward arena_coins(int in_amount) { return {reward::GOODS, reward::GOODS_COIN_PVP, in_amount}; }
inline reward profile_frame(int in_index) { return {reward::PROFILE_FRAME, in_index, 1}; }

}  // namespace server::arena
