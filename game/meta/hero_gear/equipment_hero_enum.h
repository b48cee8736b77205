#pragma once

namespace ns_equipment_hero {

// to be built with game/meta/hero_gear
struct equipment_hero_enum {
    enum class type : int {
        NONE = -1,
        WEAPON,
        ARMOR,
        GLOVE,
        HELMET,
        NECKLACE,
        RING,
        END
    };  // the gear's parts
};

}  // namespace ns_equipment_hero
