#pragma once

namespace ns_unit {

// The words that the whole battle shares. Saves and tables hold the numbers.
struct unit_enum {
    enum class unit_type : int { NONE = -1, HERO, SOLDIER, MONSTER = 3, TEAM, MIMIC_PICK_BOX, EXCEPT_HERO };
    enum class faction : int { NONE = -1, ORDER, NEUTRAL, CHAOS, END, ALL = 100 };
    enum class role : int { NONE = -1, TANKER, SUB_TANKER, DEALER, SUPPORTER, END };
    enum class state_type : int {
        NONE = -1,
        IDLE,
        IDLE_COOLTIME,
        ATTACK,
        ATTACK_ING,
        DEAD,
        DEAD_ANI,
        READY,
        HURT,
        STUN,
        APPEAR,
        END
    };
    enum class attack_type : int {
        NONE = -1,
        NORMAL,
        SKILL,
        SKILL_DPS,
        SKILL_UNABLE_DODGE,
        SKILL_DIRECT,
        BOMB,
        SUB,
        END
    };
    enum class damage_type : int {
        NONE = -1,
        NORMAL,
        SKILL,
        SKILL_DPS,
        BOMB1,
        BOMB2,
        REFLECT,
        BOMB_SMALL,
        BOMB_BIG,
        KENJI_SWORD,
        THUNDER,
        BOMB_BLUE,
        PARTICLE_BOMB_RED,
        PARTICLE_BOMB_BLUE,
        PARTICLE_SLASH,
        PARTICLE_CRITICAL_SHORT,
        PARTICLE_CRITICAL_LONG,
        PARTICLE_FIST_HIT,
        SKILL_UNABLE_DODGE,
        NORMAL_SWORD,
        NORMAL_BOW,
        NORMAL_CANE,
        DUST1,
        HEAL,
        PARTICLE_EXPLOSION_FIREBALL_PINK,
        PARTICLE_EXPLOSION_MAGIC_PINK,
        PARTICLE_EXPLOSION_LASER,
        END
    };
    enum class make_type : int {
        NONE = -1,
        NORMAL,
        SUMMON_USING_ATTACK,
        SUMMON_USING_SKILL,
        SUMMON_USING_ABILITY,
        END
    };
    enum class hp_gauge_type : int { MY_TEAM, ENEMY_TEAM };
    enum class dead_reason : int { NORMAL };
    enum class model_type : int { NORMAL, FRAME, MID, FISHING };
    enum class attack_state : int { NONE, READY, DID_ATTACK };
    enum class target_range : int { NONE = -1, FRONT, BACK, ALL };
    enum class target_type : int { NONE = -1, RANDOM, LOWEST_HP, ALL };
    enum class formation_type : int { NONE, FRONT, BACK };
    enum class attack_range_type : int { NONE = -1, MELEE, RANGE };
};

}  // namespace ns_unit
