/*
 * Gives music, effects and voices their fixed numbers and ties effects and voices to text names.
 * The name tables are reached through names_of, which picks a table by the enum type of its
 * argument. sound_helper adds offsets to some effect numbers and sound_effect_mgr compares ranges
 * of them, so the order of members matters as well as their values. The folder names near the end
 * are parts of voice paths.
 */
#pragma once
#include "engine/base/names.h"

namespace ns_sound {

// Music groups, effects and voices. Saves and tables store these numbers.
struct sound_enum {
    // Which tracks belong to a group is not fixed here: sound_helper::play_bgm collects the rows
    // of bgm_data_mgr that carry the group and picks one at random.
    enum class bgm_group : int {
        NONE = -1,
        TITLE,
        INTRO,
        LOBBY,
        STAGE,
        SHOP,
        BATTLE,
        CHAPTER_BOSS,
        // While this group is the last request, sound_helper keeps a request made by group alone
        // for later instead of playing it.
        STORY,
        END
    };
    // Not parallel to bgm_group, so neither can be cast to the other: 3 is SHOP here but STAGE
    // there.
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
    // Numbers run on from the last explicit one, so a member added in the middle shifts those
    // after it: one placed before ALARM (1003) would make it 1004. The jumps to 101, 201 and so on
    // leave room to add at the end of a block.
    enum class effect_type : int {
        NONE = -1,
        BTN_CLICK,
        FOOTSTEP,
        CAVE_WIND,
        // The five run from 3 to 7 without a gap, because sound_helper adds 0 to 4 to the first to
        // pick one.
        CAVE_DRIPPING_1,
        CAVE_DRIPPING_2,
        CAVE_DRIPPING_3,
        CAVE_DRIPPING_4,
        CAVE_DRIPPING_5,
        TRAP,
        // Also picked by offset, from 101 to 105. The same range gets a varied pitch in
        // sound_effect_mgr.
        HURT_1 = 101,
        HURT_2,
        HURT_3,
        HURT_4,
        HURT_5,
        SKILL_START_1 = 201,
        SKILL_SLASH,  // from here to SKILL_BUZZ: named by skill templates
        SKILL_CLEAVE,
        SKILL_ARROW,
        SKILL_BASH,
        SKILL_SPELL,
        SKILL_HOLY,
        SKILL_FIRE,
        SKILL_BELL,
        SKILL_BUZZ,
        EXPLOSION_1 = 301,
        EXPLOSION_FIREBALL,
        // From here to the bow at 404 the pitch varies; a weapon inserted between them would vary
        // too.
        EQUIPMENT_OBJ_SWORD_SHORT = 401,
        EQUIPMENT_OBJ_SWORD,
        EQUIPMENT_OBJ_AXE,
        EQUIPMENT_OBJ_BOW,
        EQUIPMENT_OBJ_WAND,
        EQUIPMENT_OBJ_STAFF,
        EQUIPMENT_OBJ_SHIELD,
        EQUIPMENT_OBJ_POTION,
        MONSTER_APPEAR = 501,  // from here to BOSS_FALL: played by animation keys
        MONSTER_POOF,
        MONSTER_SQUISH,
        MONSTER_SWING,
        MONSTER_PUNCH,
        MONSTER_SLAM,
        MONSTER_BITE,
        MONSTER_SPIT,
        MONSTER_CAST,
        MONSTER_THUNDER,
        MONSTER_CHOIR,
        MONSTER_RATTLE,
        MONSTER_BREATH,
        BOSS_SPELL,
        // This and BOSS_FALL get a fixed volume in play_effect_animation, other effects a random
        // one.
        BOSS_ROAR,
        BOSS_FALL,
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
        // Together with RESULT_LOSE, STAGE_SUCCESS and STAGE_FAIL this is played on a source of
        // its own, where a new one cuts off the last.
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
        SOLDIER_TRANSCEND,
        SOLDIER_AWAKEN,
        PICK_KEY,
        PICK_KNOCK,
        JEWEL_COMPOSE,
        CARD_FLIP,
        WHEEL_TICK,
        WHEEL_STOP,
        END
    };

    // The names used in templates and as file names: content/sound/effect/btn_click.
    static constexpr member_name<effect_type> EFFECT_NAMES[] = {
        {effect_type::BTN_CLICK, "btn_click"},
        {effect_type::FOOTSTEP, "footstep"},
        {effect_type::CAVE_WIND, "cave_wind"},
        {effect_type::CAVE_DRIPPING_1, "cave_dripping_1"},
        {effect_type::CAVE_DRIPPING_2, "cave_dripping_2"},
        {effect_type::CAVE_DRIPPING_3, "cave_dripping_3"},
        {effect_type::CAVE_DRIPPING_4, "cave_dripping_4"},
        {effect_type::CAVE_DRIPPING_5, "cave_dripping_5"},
        {effect_type::TRAP, "trap"},
        {effect_type::HURT_1, "hurt_1"},
        {effect_type::HURT_2, "hurt_2"},
        {effect_type::HURT_3, "hurt_3"},
        {effect_type::HURT_4, "hurt_4"},
        {effect_type::HURT_5, "hurt_5"},
        {effect_type::SKILL_START_1, "skill_start_1"},
        {effect_type::SKILL_SLASH, "skill_slash"},
        {effect_type::SKILL_CLEAVE, "skill_cleave"},
        {effect_type::SKILL_ARROW, "skill_arrow"},
        {effect_type::SKILL_BASH, "skill_bash"},
        {effect_type::SKILL_SPELL, "skill_spell"},
        {effect_type::SKILL_HOLY, "skill_holy"},
        {effect_type::SKILL_FIRE, "skill_fire"},
        {effect_type::SKILL_BELL, "skill_bell"},
        {effect_type::SKILL_BUZZ, "skill_buzz"},
        {effect_type::EXPLOSION_1, "explosion_1"},
        {effect_type::EXPLOSION_FIREBALL, "explosion_fireball"},
        {effect_type::EQUIPMENT_OBJ_SWORD_SHORT, "equipment_obj_sword_short"},
        {effect_type::EQUIPMENT_OBJ_SWORD, "equipment_obj_sword"},
        {effect_type::EQUIPMENT_OBJ_AXE, "equipment_obj_axe"},
        {effect_type::EQUIPMENT_OBJ_BOW, "equipment_obj_bow"},
        {effect_type::EQUIPMENT_OBJ_WAND, "equipment_obj_wand"},
        {effect_type::EQUIPMENT_OBJ_STAFF, "equipment_obj_staff"},
        {effect_type::EQUIPMENT_OBJ_SHIELD, "equipment_obj_shield"},
        {effect_type::EQUIPMENT_OBJ_POTION, "equipment_obj_potion"},
        {effect_type::MONSTER_APPEAR, "monster_appear"},
        {effect_type::MONSTER_POOF, "monster_poof"},
        {effect_type::MONSTER_SQUISH, "monster_squish"},
        {effect_type::MONSTER_SWING, "monster_swing"},
        {effect_type::MONSTER_PUNCH, "monster_punch"},
        {effect_type::MONSTER_SLAM, "monster_slam"},
        {effect_type::MONSTER_BITE, "monster_bite"},
        {effect_type::MONSTER_SPIT, "monster_spit"},
        {effect_type::MONSTER_CAST, "monster_cast"},
        {effect_type::MONSTER_THUNDER, "monster_thunder"},
        {effect_type::MONSTER_CHOIR, "monster_choir"},
        {effect_type::MONSTER_RATTLE, "monster_rattle"},
        {effect_type::MONSTER_BREATH, "monster_breath"},
        {effect_type::BOSS_SPELL, "boss_spell"},
        {effect_type::BOSS_ROAR, "boss_roar"},
        {effect_type::BOSS_FALL, "boss_fall"},
        {effect_type::LEVELUP, "levelup"},
        {effect_type::GOLD_PICK, "gold_pick"},
        {effect_type::ALARM, "alarm"},
        {effect_type::REWARD, "reward"},
        {effect_type::MONSTER_KILL, "monster_kill"},
        {effect_type::HERO_LEVELUP, "hero_levelup"},
        {effect_type::CONSTELLATION_LEVELUP, "constellation_levelup"},
        {effect_type::PICK_BASE, "pick_base"},
        {effect_type::PICK_A, "pick_a"},
        {effect_type::PICK_S, "pick_s"},
        {effect_type::PICK_CHEST_START, "pick_chest_start"},
        {effect_type::PICK_CHEST_HAMMER, "pick_chest_hammer"},
        {effect_type::TALK_CLICK, "talk_click"},
        {effect_type::RESULT_WIN, "result_win"},
        {effect_type::RESULT_LOSE, "result_lose"},
        {effect_type::EQUIP, "equip"},
        {effect_type::EQUIPMENT_ROTATION, "equipment_rotation"},
        {effect_type::EQUIPMENT_MERGE, "equipment_merge"},
        {effect_type::REST, "rest"},
        {effect_type::STAGE_SUCCESS, "stage_success"},
        {effect_type::STAGE_FAIL, "stage_fail"},
        {effect_type::SELECT_RELIC, "select_relic"},
        {effect_type::CHEST_APPEAR, "chest_appear"},
        {effect_type::GOBLIN_MERCHANT_APPEAR, "goblin_merchant_appear"},
        {effect_type::SOLDIER_TRANSCEND, "soldier_transcend"},
        {effect_type::SOLDIER_AWAKEN, "soldier_awaken"},
        {effect_type::PICK_KEY, "pick_key"},
        {effect_type::PICK_KNOCK, "pick_knock"},
        {effect_type::JEWEL_COMPOSE, "jewel_compose"},
        {effect_type::CARD_FLIP, "card_flip"},
        {effect_type::WHEEL_TICK, "wheel_tick"},
        {effect_type::WHEEL_STOP, "wheel_stop"},
    };
    // The argument only selects the overload. As a friend of the class that encloses the enum, the
    // function is found by argument-dependent lookup, without naming sound_enum. The span refers
    // to the static table, so nothing is copied.
    friend constexpr auto names_of(effect_type) { return std::span(EFFECT_NAMES); }

    // Starts at 1, so a zero is neither NONE nor a voice.
    enum class voice_type : int { NONE = -1, PERSONALITY = 1, SHOUT, SUCCESS, FAIL, SKILL_USE, APPEAR, END };
    // preload_voice_ingame walks this table, so a row added here is also loaded for each soldier
    // it finds.
    static constexpr member_name<voice_type> VOICE_NAMES[] = {
        {voice_type::PERSONALITY, "personality"}, {voice_type::SHOUT, "shout"},
        {voice_type::SUCCESS, "success"},         {voice_type::FAIL, "fail"},
        {voice_type::SKILL_USE, "skill_use"},     {voice_type::APPEAR, "appear"},
    };
    friend constexpr auto names_of(voice_type) { return std::span(VOICE_NAMES); }

    // Folders of voices.
    static constexpr std::string_view VOICE_DIR_ALLY = "ally";
    static constexpr std::string_view VOICE_DIR_MONSTER = "monster";
    // Covers three types of monster row: BOSS, BOSS_CHAPTER and DUNGEON_BOSS.
    static constexpr std::string_view VOICE_DIR_BOSS = "boss";
    // Goes in front of a character's folder, as in npc/zaro.
    static constexpr std::string_view VOICE_DIR_NPC = "npc";
    static constexpr std::string_view VOICE_FOLDER_ZARO = "zaro";
    static constexpr std::string_view VOICE_FOLDER_KURURU = "kururu";
    static constexpr std::string_view VOICE_FOLDER_STORY_KALLIOS = "kalios";
    static constexpr std::string_view VOICE_FOLDER_STORY_MORG = "morg";
    static constexpr std::string_view VOICE_FOLDER_STORY_AS = "as";
    static constexpr std::string_view VOICE_FOLDER_STORY_TAVIEL = "taviel";
    // Used for the story voices of soldiers 901 to 904 in place of their own filename.
    static constexpr std::string_view VOICE_FOLDER_STORY_LEGEND = "heros";

    // A clip of 0.4 seconds thus counts towards the effect limits for 0.5 seconds of game time. A
    // larger value would hold its place for longer and refuse more new sounds.
    static constexpr float TIME_OFFSET = 0.1f;  // seconds after which a clip has surely ended
};

}  // namespace ns_sound
