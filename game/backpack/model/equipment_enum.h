#pragma once

namespace ns_equipment {

// The kinds of things that go into the backpack. Saves and tables hold the numbers.
struct equipment_enum {
    enum class type : int {
        NONE = -1,
        SWORD_SHORT,
        SWORD,
        AXE,
        BOW,
        WAND,
        STAFF,
        SHIELD,
        ARMOR,
        POTION,
        RUNE_FORCE,
        RUNE_SPEED,
        RUNE_GOLD,
        RUNE_RESONANCE,
        RUNE_TWINS,
        END
    };
    enum class main_type : int { NONE = -1, WEAPON, SHIELD, ARMOR, POTION, RUNE, END };
    enum class rune_type : int { NONE = -1, FORCE, SPEED, GOLD, RESONANCE, TWINS, END };
    enum class rune_range : int { NONE = -1, SOLO, LINE_2, CROSS_4, END };
    enum class power_type : int { ATK, SHIELD, ARMOR, POTION };
    enum class appearance_type : int {
        NONE = -1,
        TYPE_1x1,
        TYPE_1x2,
        TYPE_1x3,
        TYPE_1x4,
        TYPE_2x2_BOX,
        TYPE_2x3_BOX,
        TYPE_2x2_L,
        TYPE_2x3_F,
        TYPE_2x4_F,
        TYPE_3x2_T,
        TYPE_3x2_L,
        TYPE_3x3_CROSS,
        TYPE_3x2_T_INVERSE,
        TYPE_2x1,
        TYPE_3x1,
        TYPE_4x1,
        TYPE_3x2_ZIGZAG,
        TYPE_2x2_L_X_FLIP,
        TYPE_2x3_BOW
    };
};

}  // namespace ns_equipment
