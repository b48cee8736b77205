#pragma once

namespace ns_effect {

struct effect_enum {
    enum class type : int { NONE = -1, SKILL_SYMBOL, MISS, END };
    // The look of a floating number. ATK is only a request: the attacker's unit type picks the look.
    enum class damage_effect_type : int {
        NONE = -1,
        ATK,
        ATK_HERO,
        ATK_SOLDIER,
        ATK_MONSTER,
        CRITICAL,
        HEAL,
        MISS,
        END
    };
    enum class obj_type : int { NONE = -1, SKEL, PARTICLE, UNIQUE, END };
};

}  // namespace ns_effect
