#pragma once

#include "game/backpack/model/backpack_fwd.h"

namespace ns_equipment {

// The sprites of items, their projectiles, type icons and tier blocks. Null where there is none.
struct util_pic {
    static const sprite* get_pic(const equipment_data* in_row, int in_compose_lv);
    static const sprite* get_pic(int in_equipment_index, int in_compose_lv);
    static const sprite* get_pic(equipment_enum::type in_type, int in_generation, int in_tier,
                                 int in_compose_lv);
    static const sprite* get_pic_card(const equipment_data* in_row, int in_compose_lv);  // for a large view
    static const sprite* get_pic_bullet(int in_equipment_index, int in_compose_lv);      // only bows have one
    static const sprite* get_pic_icon(equipment_enum::type in_type);                     // runes have none
    static const sprite* get_pic_tier_slot(int in_tier, int in_compose_lv);
};

}  // namespace ns_equipment
