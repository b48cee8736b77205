#pragma once

namespace ns_maze_obj::adventure_item {

struct adventure_item_enum {
    enum class stack_trigger : int { NONE, MIMIC_KILL, FLOOR_CLEAR, CHEST_OPEN };
    enum class take_source : int { NONE, CHEST_ELITE, MIMIC, MERCHANT };

    static constexpr int SLOT_MAX = 5;
    static constexpr int SELECT_COUNT = 3;  // relics offered by one chest or mimic
};

}  // namespace ns_maze_obj::adventure_item
