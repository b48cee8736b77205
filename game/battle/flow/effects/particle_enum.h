/*
 * Names the particle effects and the ways to scale and place them. The values of type run without
 * gaps from 0 up to END, which lets particle_mgr use them as positions in its list of templates.
 * NONE, at -1, lies outside that list.
 */
#pragma once

namespace ns_particle {

// The particle effects. Tables hold the numbers.
struct particle_enum {
    enum class scale_type : int { NONE, SCALE, START_SIZE };
    enum class pos_type : int { TOP, CENTER, BTM };
    // Add a new type just before END. Anywhere else it shifts the later values, which changes the
    // meaning of numbers in tables and the row each type takes in PARTICLE_FILENAMES.
    enum class type : int {
        NONE = -1,
        HIT_NORMAL_1,
        HIT_NORMAL_1_RED,
        SLASH_1,
        SLASH_BOSS_LEFT,
        SLASH_BOSS_RIGHT,
        DUST_1,
        DUST_1_MID,
        BUFF_CIRCLE,
        BUFF_CIRCLE_ENEMY,
        BLAST_CLOUD,
        GOLD_BLAST,
        GOLD_BLAST2,
        EXPLOSION_HIT_NORMAL,
        EXPLOSION_EXPL_02_03,
        EXPLOSION_EF_6_NORMAL,
        EXPLOSION_EF_6_GREEN,
        EXPLOSION_EF_8_1_BLUE,
        EXPLOSION_EF_11_NORMAL,
        EXPLOSION_EF_19_NORMAL,
        EXPLOSION_EF_19_PURPLE,
        EXPLOSION_EF_19_BLUE,
        EXPLOSION_EXPLOSION_5,
        EXPLOSION_GROUND_EXPLOSION,
        EXPLOSION_MINE_NORMAL,
        EXPLOSION_MUZZLE_SHOTGUN_NORMAL,
        EXPLOSION_SPLASH,
        EXPLOSION_SOUL_ORANGE,
        EXPLOSION_SOUL_PURPLE,
        SUPER_EVIL_DEATH,
        EXPLOSION_TALL_EXPLOSION_FIRE,
        EXPLOSION_SOFT_BODY_SLAM,
        EXPLOSION_MAGIC_NOVA_GREEN,
        SKILL_BUFF_BLUE,
        SKILL_BUFF_RED,
        SKILL_BUFF_YELLOW,
        SKILL_COOLTIME_SUB,
        SKILL_ATK_ADD_ALL,
        SKILL_CRITICAL_ALL,
        SKILL_ATK_ADD_HERO,
        TOUCH_UI,
        SKILL_MONSTER_LAMPA,
        SKILL_METEOR,
        HIT_LAMPA,
        HIT_LAMPA_SKILL,
        DARK_SMOKE,
        GRASS_1,
        GRASS_2,
        KNOCK_BACK,
        SLAM,
        HIT_ROCK,
        THUNDER_CLOUD_STRIKE,
        CHIME_STRIKE,
        // Not an effect but the count of them, as HIT_NORMAL_1 is 0.
        END
    };
};

}  // namespace ns_particle
