/*
 * Gives music, effects and voices their numbers and names the folders voices are kept in. Music
 * has two separate enums, one for the group and one for the track. Since the numbers are stored
 * outside the code, a new value belongs at the end of its block, just where no existing number
 * moves.
 */
#pragma once

namespace ns_sound {

// What can be heard. Saves and tables hold the numbers.
struct sound_enum {
    // Not interchangeable with bgm_type by number: SHOP is 4 here but 3 there, so a cast from one
    // to the other names something else.
    enum class bgm_group : int {
        NONE = -1,
        TITLE,
        INTRO,
        LOBBY,
        STAGE,
        SHOP,
        BATTLE,
        CHAPTER_BOSS,
        STORY,
        END
    };
    // STAGE_1 to STAGE_3 are 4 to 6, in a row; a track inserted before them would shift them and
    // all that follow.
    enum class bgm_type : int {
        NONE = -1,
        TITLE,
        INTRO,
        LOBBY,
        SHOP,
        STAGE_1,
        STAGE_2,
        STAGE_3,
        BATTLE,
        CHAPTER_BOSS,
        STORY_CONVERSATION,
        END
    };
    // Numbered in blocks with gaps: HURT_1 to HURT_5 are 101 to 105, and EQUIPMENT_OBJ_POTION is
    // 408. END is therefore 1025, one past the last value but not a count, and a loop from 0 to
    // END would meet numbers without a name.
    enum class effect_type : int {
        NONE = -1,
        BTN_CLICK,
        FOOTSTEP,
        CAVE_WIND,
        CAVE_DRIPPING_1,
        CAVE_DRIPPING_2,
        CAVE_DRIPPING_3,
        CAVE_DRIPPING_4,
        CAVE_DRIPPING_5,
        TRAP,
        HURT_1 = 101,
        HURT_2,
        HURT_3,
        HURT_4,
        HURT_5,
        SKILL_START_1 = 201,
        EXPLOSION_1 = 301,
        EXPLOSION_FIREBALL,
        EQUIPMENT_OBJ_SWORD_SHORT = 401,
        EQUIPMENT_OBJ_SWORD,
        EQUIPMENT_OBJ_AXE,
        EQUIPMENT_OBJ_BOW,
        EQUIPMENT_OBJ_WAND,
        EQUIPMENT_OBJ_STAFF,
        EQUIPMENT_OBJ_SHIELD,
        EQUIPMENT_OBJ_POTION,
        LEVELUP = 1001,
        GOLD_PICK,
        ALARM,
        REWARD,
        MONSTER_KILL,
        HERO_LEVELUP,
        CONSTELLATION_LEVELUP,
        PICK_BASE,
        PICK_A,
        PICK_S,
        PICK_CHEST_START,
        PICK_CHEST_HAMMER,
        TALK_CLICK,
        RESULT_WIN,
        RESULT_LOSE,
        EQUIP,
        EQUIPMENT_ROTATION,
        EQUIPMENT_MERGE,
        REST,
        STAGE_SUCCESS,
        STAGE_FAIL,
        SELECT_RELIC,
        CHEST_APPEAR,
        GOBLIN_MERCHANT_APPEAR,
        END
    };
    // Starts at 1, so 0 is neither NONE nor a voice; a zero-initialized value names nothing.
    enum class voice_type : int { NONE = -1, PERSONALITY = 1, SHOUT, SUCCESS, FAIL, SKILL_USE, APPEAR, END };

    // Folders of voices.
    static constexpr std::string_view VOICE_DIR_ALLY = "ally";
    static constexpr std::string_view VOICE_DIR_MONSTER = "monster";
    static constexpr std::string_view VOICE_DIR_BOSS = "boss";
    static constexpr std::string_view VOICE_DIR_NPC = "npc";
    static constexpr std::string_view VOICE_FOLDER_ZARO = "zaro";
    static constexpr std::string_view VOICE_FOLDER_KURURU = "kururu";
    static constexpr std::string_view VOICE_FOLDER_STORY_KALLIOS = "kalios";
    static constexpr std::string_view VOICE_FOLDER_STORY_MORG = "morg";
    static constexpr std::string_view VOICE_FOLDER_STORY_AS = "as";
    static constexpr std::string_view VOICE_FOLDER_STORY_TAVIEL = "taviel";
    static constexpr std::string_view VOICE_FOLDER_STORY_LEGEND = "heros";

    static constexpr float TIME_OFFSET = 0.1f;  // seconds after which a clip has surely ended
};

}  // namespace ns_sound
