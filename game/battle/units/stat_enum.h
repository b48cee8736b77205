#pragma once

namespace ns_unit {

// The stats of a unit and the sources of stat buffs. Saves and tables store the numeric values.
struct stat_enum {
    enum class index : int {
        NONE = -1,
        ATTACK,
        HP,
        CRITICAL,
        HIT,
        DEFENSE,
        DODGE,
        ATTACK_SPEED,
        END,
        DPS = 9998,
        MULTI = 9999
    };
    enum class buff_type : int {
        NONE = -1,
        DEFAULT,
        BUFF,
        SOLDIER_PASSIVE,
        SOLDIER_HAVE,
        SOLDIER_AWAKENING,
        MAZE_OBJ_TRAP,
        MAZE_OBJ_ADVENTURE_ITEM,
        MAZE_OBJ_SHRINE,
        MAZE_OBJ_BLESSING,
        MAZE_OBJ_DESTINY,
        JEWEL,
        TALENT,
        MYSELF,
        ETC,
        END
    };

    static constexpr float ATTACK_SPEED_MAX = 10000;  // seconds: ATTACK_SPEED is the attack interval
};

}  // namespace ns_unit
