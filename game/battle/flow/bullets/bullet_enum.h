#pragma once

namespace ns_bullet {

// The projectiles. Tables hold the numbers.
struct bullet_enum {
    enum class index : int {
        NONE = -1,  // a direct hit
        MONSTER_ARCHER,
        MONSTER_UNDEAD_MAGICIAN,
        MONSTER_SLIME_GREEN,
        ARROW_MY,
        PARTICLE_FIREBALL_PINK,
        ARROW_ENEMY = 6,
        MONSTER_STONE,
        MONSTER_CARD,
        MONSTER_BUBBLE,
        MONSTER_ORDER,
        END
    };
    enum class move_type : int { NONE = -1, LINEAR, CURVE };
    enum class shape : int { NONE = -1, CIRCLE, ETC };  // all but CIRCLE turn along a curve
    enum class item_type : int { NONE, IMG, PARTICLE, SKEL };
    enum class obj_type : int { IMG, SKEL, SPRITE, ETC };

    static constexpr float DEFAULT_VEL = 6;       // world units a second
    static constexpr float MOVE_TIME_MAX = 0.6f;  // seconds
};

}  // namespace ns_bullet
