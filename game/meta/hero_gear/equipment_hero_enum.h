#pragma once
#include "engine/base/names.h"

namespace ns_equipment_hero {

// The parts and tiers of the hero's gear. Saves and tables hold the numbers.
struct equipment_hero_enum {
    enum class type : int { NONE = -1, WEAPON, ARMOR, GLOVE, HELMET, NECKLACE, RING, END };
    enum class tier : int { NONE = -1, TIER_1 = 1, TIER_2, TIER_3, TIER_4, TIER_5, END };

    static constexpr type PARTS[] = {type::WEAPON, type::ARMOR,    type::GLOVE,
                                     type::HELMET, type::NECKLACE, type::RING};
    // As templates and picture names spell the parts.
    static constexpr member_name<type> PART_NAMES[] = {{type::WEAPON, "weapon"},     {type::ARMOR, "armor"},
                                                       {type::GLOVE, "glove"},       {type::HELMET, "helmet"},
                                                       {type::NECKLACE, "necklace"}, {type::RING, "ring"}};
    friend constexpr auto names_of(type) { return std::span(PART_NAMES); }

    static constexpr bool is_part(type in_type) { return in_type >= type::WEAPON && in_type < type::END; }
    static constexpr bool is_tier(tier in_tier) { return in_tier >= tier::TIER_1 && in_tier < tier::END; }
    static constexpr int tiers_above_first(tier in_tier) {
        return static_cast<int>(in_tier) - static_cast<int>(tier::TIER_1);
    }

    static constexpr int LV_TOTAL_PVP_FIXED = 1;  // the arena gives both sides the gear of this level
};

using gear_part = equipment_hero_enum::type;
using gear_tier = equipment_hero_enum::tier;

}  // namespace ns_equipment_hero
