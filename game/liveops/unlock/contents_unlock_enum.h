/*
 * Names the contents the gate knows, the conditions that open them and their categories, together
 * with the gate's fixed limits. The table parser produces these values from text ids and the gate
 * compares them.
 */
#pragma once

namespace ns_contents_unlock {

// The contents that unlock in the course of the game, and the kinds of condition. Saved as numbers.
struct contents_unlock_enum {
    // A new content goes directly before END, with its id last in CONTENT_IDS, so that existing
    // numbers stay the same.
    enum class index : int {
        NONE = -1,
        MENU_SOLDIER,
        MENU_SHOP,
        OFFLINE_MODE,
        MENU_WORKSHOP,
        COLLECTION_BACKPACK_CARD,
        COLLECTION_TALENT,
        DUNGEON_MIMIC,
        DUNGEON_VELL,
        PVP,
        ROULETTE,
        PICK_SOLDIER,
        PICK_SOLDIER_PICKUP,
        PICK_JEWEL,
        MILEAGE_SHOP,
        SOULSTONE_SHOP,
        ATTENDANCE,
        MISSION_DAILY,
        ACHIEVEMENT,
        EVENT_DUNGEON,
        RANKING,
        HONOR_SHOP,
        RUNE_FORCE_SPEED,
        RUNE_RESONANCE,
        RUNE_TWINS,
        HERO_TIRA,
        HERO_JOY,
        GIMMICK_SAGE,
        GIMMICK_TRAP,
        GIMMICK_MIMIC,
        GIMMICK_BLESSING,
        GIMMICK_MERCHANT,
        GIMMICK_FATE,
        BACKPACK_T4,
        RELIC_BEST_LUCK,
        END
    };
    // ALWAYS is written "none" in the table, which differs from NONE, the result of an unknown id.
    enum class condition : int { NONE = -1, STAGE_CLEAR, QUEST, ALWAYS, STAGE_REACH, SUMMON_COUNT };
    enum class category : int { NONE = -1, MENU, CONTENT, HERO, TUTORIAL, GIMMICK, DUNGEON_POOL };

    static constexpr std::string_view SOFTLAUNCH_VALUE_NEVER = "X";
    // Bounds the climb through parents, so that rows naming each other as parent can't recurse
    // forever.
    static constexpr int PARENT_DEPTH_MAX = 4;

    static constexpr bool is_lock_beta(index in_index) { return in_index == index::MENU_SHOP; }
};

}  // namespace ns_contents_unlock
