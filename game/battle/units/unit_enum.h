/*
 * Gives the battle code its shared vocabulary: the kinds and states of units and attacks, the id
 * ranges of the unit lists, and base values for stats. It holds no changing data or logic, and the
 * struct makes callers write unit_enum before each name. Where an enum has a NONE of -1, its real
 * values count from 0, and an END gives their number, leaving out a special value such as ALL.
 */
#pragma once
#include <cstdint>
#include <string_view>

namespace ns_unit {

// Enumerations and constants that the whole battle shares. Saves and tables store the numeric values.
struct unit_enum {
    // The jump to 3 leaves 2 unused, so a loop from HERO to EXCEPT_HERO meets a value without a
    // name.
    enum class unit_type : int { NONE = -1, HERO, SOLDIER, MONSTER = 3, TEAM, MIMIC_PICK_BOX, EXCEPT_HERO };
    enum class faction : int { NONE = -1, ORDER, NEUTRAL, CHAOS, END, ALL = 100 };
    enum class role : int { NONE = -1, TANKER, SUB_TANKER, DEALER, SUPPORTER, END };
    // Values follow from position, so a new state belongs just before END; one put in earlier
    // would shift the number of every state after it.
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
    // Not interchangeable with attack_type: SKILL_DPS is 2 in both, but SKILL_UNABLE_DODGE is 17
    // here and 3 there, so a cast between them would change the meaning.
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
    // NONE is 0 here, so FRONT is 1, while FRONT in target_range is 0.
    enum class formation_type : int { NONE, FRONT, BACK };
    enum class attack_range_type : int { NONE = -1, MELEE, RANGE };

    // Folders of the unit models under prefab/unit/<kind>/.
    static constexpr std::string_view STR_TYPE_NORMAL = "normal";
    static constexpr std::string_view STR_TYPE_ELITE = "elite";
    static constexpr std::string_view STR_TYPE_BOSS_STAGE = "boss_stage";
    static constexpr std::string_view STR_TYPE_BOSS_CHAPTER = "boss_chapter";

    // Each unit list counts its ids up from one of these.
    static constexpr int ITEM_DEFAULT_ID_HERO_LIST_MY_TEAM = 0;
    // The bases lie 1000 apart, so a list that hands out more than 1000 ids runs into the range of
    // the next.
    static constexpr int ITEM_DEFAULT_ID_HERO_LIST_ENEMY_TEAM = 1000;
    static constexpr int ITEM_DEFAULT_ID_SOLDIER_LIST_MY_TEAM = 2000;
    static constexpr int ITEM_DEFAULT_ID_SOLDIER_LIST_ENEMY_TEAM = 3000;
    static constexpr int ITEM_DEFAULT_ID_MONSTER_LIST_MY_TEAM = 4000;
    static constexpr int ITEM_DEFAULT_ID_MONSTER_LIST_ENEMY_TEAM = 5000;
    static constexpr int ITEM_ID_TEAM = 99999;  // stands for a team as a whole

    static constexpr std::string_view STR_COLOR_LV = "#FFFFFF";
    static constexpr std::string_view STR_COLOR_STAR = "#00FF33";
    static constexpr std::string_view STR_COLOR_AWAKENING = "#CC33FF";
    static constexpr std::string_view STR_COLOR_GOLD_AWAKENING = "#CC33FF";
    static constexpr std::string_view STR_COLOR_TRANSCEDENCE = "#FF0099";

    static constexpr int64_t HP_MIN = 1;      // a unit with less is dead
    static constexpr int64_t SHIELD_MIN = 1;  // a smaller shield absorbs nothing
    // A fraction, where 0.5 is a half; the stat values below are in percent, where 50 is a half.
    static constexpr float SHIELD_CAP_HP_MAX_RATIO = 0.5f;

    // Percent.
    static constexpr float STAT_BASE_CRITICAL_RATIO = 50;
    static constexpr float STAT_BASE_CRITICAL_PROB = 10;
    static constexpr float STAT_BASE_HIT_PROB = 90;
    static constexpr float STAT_BASE_DODGE_PROB = 10;

    static constexpr float ATK_ADD_IF_ENEMY_KILL_DURATION_PERMANENT = 999999;  // seconds; outlasts any battle
    static constexpr int ATK_ADD_IF_ENEMY_KILL_STACK_MAX = 3;
};

}  // namespace ns_unit
