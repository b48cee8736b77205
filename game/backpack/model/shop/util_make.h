#pragma once

#include <vector>

#include "game/backpack/model/backpack_fwd.h"
#include "game/battle/abilities/records/tier_prob_data.h"

namespace ns_shop_equipment {

// What a fill may offer at the current point of a run. The four modes differ only in this.
struct offer_rules {
    std::vector<tier_prob_data> tiers;  // add up to 1; empty when the tables have no row for this point
    int generation = 0;
    std::vector<equipment_enum::rune_type> runes;
    bool is_slot_add_enable = false;
};

// Draws the shop's offers.
struct util_make {
    static offer_rules make_rules(scene_enum::index in_scene);
    // Nothing is charged or dropped unless new offers can be drawn.
    static bool make_goods(scene_enum::index in_scene, bool in_is_refresh, bool in_is_notice);
};

}  // namespace ns_shop_equipment
