#pragma once

namespace ns_buff {

// Timed effects on a unit. Tables store these numbers.
struct buff_enum {
    enum class index : int {
        NONE = -1,
        AGRO,  // taunt
        ATK_ADD,
        ATK_SUB,
        DAMAGE_ADD,  // more damage taken
        POISON,
        ATK_SPEED_SUB,
        DAMAGE_ADD_STACK,  // more damage taken, for the rest of the battle
        DODGE_ADD,
        ATK_SPEED_ADD,
        DEF_ADD,
        DEF_SUB,
        HEAL_RECEIVE_SUB,
        BLEED,
        BURN,
        END,
        // These only name effects in ability texts; they are never applied.
        CRITICAL_PROB,
        DAMAGE,
        DAMAGE_HURT_REDUCE,
        SHIELD,
        HEAL
    };
    enum class type : int { NONE = -1, BUFF, DEBUFF };

    // Ids of stat buffs that belong to no countdown: lasting bonuses, and corrections kept out of the total.
    static constexpr int ID_TYPE_INFINITY = 9992;
    static constexpr int ID_TYPE_INFINITY_REVISE = 9993;

    static constexpr float DURATION_MIN = 0.1f;          // seconds; a shorter buff is refused
    static constexpr float DURATION_PERMANENT = 999999;  // seconds: the rest of the battle
};

}  // namespace ns_buff
