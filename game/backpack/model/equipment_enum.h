/*
 * Gives the backpack code its shared enums, limits, ratios and small compile-time tests. The tests
 * compare ranges of enumerators and one turns a member of one enum into another by subtraction, so
 * the order of the enumerators is part of the logic. Nothing here holds changing state.
 */
#pragma once
#include "engine/base/names.h"

namespace ns_equipment {

// Kinds and limits of backpack items. Saves and tables store the numbers.
struct equipment_enum {
    // Neighbours matter: is_melee reads SWORD_SHORT to AXE, is_ranged BOW to STAFF, and
    // get_rune_type RUNE_FORCE to RUNE_TWINS. SWORD_SHORT is 0, so END is 14, the number of real
    // kinds.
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
    // As in the names of its pictures and of its template in battle, and in play files.
    static constexpr member_name<type> TYPE_NAMES[] = {
        {type::SWORD_SHORT, "sword_s"},
        {type::SWORD, "sword"},
        {type::AXE, "axe"},
        {type::BOW, "bow"},
        {type::WAND, "wand"},
        {type::STAFF, "staff"},
        {type::SHIELD, "shield"},
        {type::ARMOR, "armor"},
        {type::POTION, "potion"},
        {type::RUNE_FORCE, "rune_force"},
        {type::RUNE_SPEED, "rune_speed"},
        {type::RUNE_GOLD, "rune_gold"},
        {type::RUNE_RESONANCE, "rune_resonance"},
        {type::RUNE_TWINS, "rune_twins"},
    };
    // The parameter has no name because only its type matters: it picks the table by overload.
    // NONE and END have no entry there.
    friend constexpr auto names_of(type) { return std::span(TYPE_NAMES); }
    // SHIELD, ARMOR and POTION must stay adjacent for is_def.
    enum class main_type : int { NONE = -1, WEAPON, SHIELD, ARMOR, POTION, RUNE, END };
    // Must keep the order of the rune block in type, as get_rune_type maps one to the other by
    // offset.
    enum class rune_type : int { NONE = -1, FORCE, SPEED, GOLD, RESONANCE, TWINS, END };
    enum class rune_range : int { NONE = -1, SOLO, LINE_2, CROSS_4, END };
    enum class power_type : int { ATK, SHIELD, ARMOR, POTION };
    static constexpr member_name<power_type> POWER_TYPE_NAMES[] = {{power_type::ATK, "atk"},
                                                                   {power_type::SHIELD, "shield"},
                                                                   {power_type::ARMOR, "armor"},
                                                                   {power_type::POTION, "potion"}};
    friend constexpr auto names_of(power_type) { return std::span(POWER_TYPE_NAMES); }
    // A new shape belongs at the end, since an insertion would shift the numbers of the shapes
    // after it.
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

    // The index counts quarter turns, so index times 90 is the angle: 3 stands for 270 degrees.
    static constexpr int ROT_INDEX_BASE = 0;
    static constexpr int ROT_INDEX_ANTICLOCKWISE_90 = 1;
    static constexpr int ROT_INDEX_ANTICLOCKWISE_180 = 2;
    static constexpr int ROT_INDEX_ANTICLOCKWISE_270 = 3;
    static constexpr int ROT_INDEX_MAX = 3;

    static constexpr int INVENTORY_INDEX_MIN = 0;
    static constexpr int INVENTORY_INDEX_MAX = 10000;
    static constexpr int GENERATION_MAX = 1;
    static constexpr int TIER_MAX = 3;        // players see tiers 0..3 as 1..4
    static constexpr int COMPOSE_LV_MAX = 2;  // and merge levels 0..2 as 1..3

    // Holds one colour for each tier from 0 to TIER_MAX, so a higher TIER_MAX needs another entry.
    static constexpr const char* TIER_COLORS[] = {"#A2A2A2", "#5AD26D", "#3AE6EF", "#E975FF"};

    static constexpr float RUNE_BONUS_RATIO_FORCE = 0.15f;
    static constexpr float RUNE_BONUS_RATIO_SPEED = 0.10f;
    static constexpr float RUNE_BONUS_RATIO_RESONANCE = 0.20f;
    static constexpr float RUNE_BONUS_RATIO_TWINS = 0.40f;
    static constexpr int RUNE_RESONANCE_WEAPON_TYPE_COUNT_MIN = 3;
    static constexpr float T4_CONDITION_BONUS_RATIO = 0.20f;
    // Counted from 0, so this is the tier players see as 4.
    static constexpr int T4_CONDITION_TIER = 3;

    static constexpr float ACTION_TIME_MAX = 1.0f;  // seconds
    static constexpr float COOLTIME_MIN = 0.2f;     // seconds

    static constexpr bool is_melee(type in_type) {
        return in_type >= type::SWORD_SHORT && in_type <= type::AXE;
    }
    static constexpr bool is_ranged(type in_type) { return in_type >= type::BOW && in_type <= type::STAFF; }
    static constexpr bool is_def(main_type in_type) {
        return in_type >= main_type::SHIELD && in_type <= main_type::POTION;
    }
    // RUNE_GOLD is 11 and RUNE_FORCE 9, so the offset 2 gives rune_type::GOLD. The range check
    // comes first to keep NONE, END and other kinds out of the cast.
    static constexpr rune_type get_rune_type(type in_type) {
        if (in_type < type::RUNE_FORCE || in_type > type::RUNE_TWINS) return rune_type::NONE;
        return static_cast<rune_type>(static_cast<int>(in_type) - static_cast<int>(type::RUNE_FORCE));
    }
};

}  // namespace ns_equipment
