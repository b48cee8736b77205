#pragma once

namespace ns_shop_equipment {

// Constants of the shop between the fights of a run.
struct shop_equipment_enum {
    static constexpr int COST_BASE_SLOT_ADD = 20;  // run coins
    static constexpr int SLOT_ADD_COUNT = 2;       // slot tokens for one purchase
    static constexpr float PROB_SLOT_ADD_ITEM = 0.3f;
    static constexpr float PROB_RUNE_ITEM = 0.06f;
    static constexpr int SLOT_ADD_FLOOR_START_STAGE = 2;
    static constexpr int SLOT_ADD_SHOP_SHOW_COUNT_START_PVP = 2;
    static constexpr int DUNGEON_MIMIC_FLOOR_REF = 4;  // the stage floor whose odds the mimic dungeon uses
    static constexpr char STR_RATE_ZERO[] = "—";
};

}  // namespace ns_shop_equipment
