/*
 * Gives names to the numbers by which code picks out monster kinds, table rows and battle rows,
 * and tells mimics from other monsters.
 */
#pragma once

namespace ns_unit::monster {

// Kinds of monsters, and the table ids that code relies on. Saves and tables hold the numbers.
struct monster_enum {
    // NORMAL is 0 and SPECIAL 6. A new kind belongs between SPECIAL and END, since one put further
    // up would shift the numbers already stored.
    enum class type : int { NONE = -1, NORMAL, ELITE, BOSS, BOSS_CHAPTER, TUTO, DUNGEON_BOSS, SPECIAL, END };
    // NONE is 0 here, so equal names differ in number from those of type: BOSS is 2 there and 3
    // here, where 2 is ELITE. Map the kinds by name and do not cast.
    enum class type_ingame : int { NONE = 0, NORMAL, ELITE, BOSS };  // how a monster fights in one battle
    enum class skill_type : int { NONE = -1, ATTACK, SKILL };

    static constexpr int INDEX_MIMIC = 1001;
    static constexpr int INDEX_MIMIC_BOSS = 1002;
    static constexpr int INDEX_ARCHER = 1104;
    static constexpr int INDEX_SLIME_UNDEAD_MAGICIAN = 1105;
    static constexpr int INDEX_MUSHROOM_FIGHTER_BOSS = 101;
    static constexpr int INDEX_DREGOR = 102;
    // Some names share a number, as 101 here and in INDEX_MUSHROOM_FIGHTER_BOSS, so they cannot be
    // separate cases of one switch.
    static constexpr int INDEX_BOSS_1 = 101;
    static constexpr int INDEX_BOSS_2 = 102;
    static constexpr int INDEX_INTRO_1 = 1101;
    static constexpr int INDEX_INTRO_2 = 1102;
    static constexpr int INDEX_INTRO_3 = 10003;
    static constexpr int INDEX_INTRO_BATTLE = 1;
    static constexpr int INDEX_STAGE_1_TUTO_1F_ELITE = 10001;
    static constexpr int INDEX_CHAPTER_BOSS_CHAPTER_1 = 1;
    static constexpr int INDEX_CHAPTER_BOSS_CHAPTER_2 = 2;
    static constexpr int INDEX_CHAPTER_BOSS_CHAPTER_3 = 3;
    static constexpr int INDEX_CHAPTER_BOSS_CHAPTER_4 = 4;
    static constexpr int INDEX_CHAPTER_BOSS_CHAPTER_5 = 5;
    static constexpr int INDEX_TEST_ROW_1_1 = 1102;
    static constexpr int INDEX_TEST_ROW_1_2 = -1;
    static constexpr int INDEX_TEST_ROW_2_1 = -1;

    static constexpr int ROW_1 = 1;  // front
    static constexpr int ROW_2 = 2;  // back
    static constexpr int CLASS_ID_ELITE_COMMANDER = 32;
    static constexpr float HP_MUL_MIMIC_BOSS = 2;

    static constexpr bool is_index_mimic(int in_index) {
        return in_index == INDEX_MIMIC || in_index == INDEX_MIMIC_BOSS;
    }
};

}  // namespace ns_unit::monster
