#pragma once

namespace ns_maze_obj::adventure_item {

// Relics are called adventure items in code, tables and saves.
struct adventure_item_enum {
    enum class stack_trigger : int { NONE, MIMIC_KILL, FLOOR_CLEAR, CHEST_OPEN };
    enum class take_source : int { NONE, CHEST_ELITE, MIMIC, MERCHANT };

    static constexpr int TIER_COUNT = 3;
    static constexpr int SELL_COSTS[TIER_COUNT] = {15, 20, 30};  // run coins; also paid for declining one
    static constexpr int BUY_COST_MULTIPLIER = 2;
    static constexpr int ID_BEST_LUCK = 215;  // offered only once its content is unlocked
    static constexpr int SLOT_MAX = 5;
    static constexpr int SELECT_COUNT = 3;  // relics offered by one chest or mimic
};

}  // namespace ns_maze_obj::adventure_item
