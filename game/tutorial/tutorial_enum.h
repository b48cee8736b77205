#pragma once
#include "game/roster/soldiers/soldier_enum.h"

namespace ns_tutorial {

// The tutorial and story sequences, and their commands to screens. Saves and logs hold the numbers.
struct tutorial_enum {
    enum class index : int {
        NONE = -1,
        INTRO_BATTLE_START,
        INTRO_BATTLE_ING,
        INTRO_BATTLE_ING_2,
        INTRO_BATTLE_END,
        INTRO_START,
        INTRO_END,
        INTRO_TITLE,
        SHOP_INVEN,
        STAGE_BOSS_KALLIOS_ENTER,
        STAGE_BOSS_KALLIOS_ING,
        STAGE_BOSS_KALLIOS_CLEAR,
        PARTY_EQUIP,
        SOLDIER_TAKE_1,
        SOLDIER_TAKE_2,
        EQUIPMENT_ROTATION,
        CHAPTER_1_END_STORY,
        STAGE_BOSS_MORG_ENTER,
        STAGE_BOSS_MORG_ING,
        STAGE_BOSS_MORG_CLEAR,
        CHAPTER_2_END_STORY,
        SHOP_BUY_EQUIP,
        EQUIPMENT_COMPOSE,
        HINT_FOOD,
        HINT_SHOP_LOCK,
        HINT_SHOP_REFRESH,
        STAGE_BOSS_AS_ENTER,
        STAGE_BOSS_AS_ING,
        STAGE_BOSS_AS_CLEAR,
        CHAPTER_3_END_STORY,
        CHAPTER_4_BOSS_READY_STORY,
        STAGE_BOSS_KARNOS_ENTER,
        STAGE_BOSS_KARNOS_ING,
        STAGE_BOSS_KARNOS_CLEAR,
        CHAPTER_4_END_STORY,
        END
    };
    // UI commands. The owner of the element answers a FIND_ command with tutorial_mgr::next_step_using_obj.
    enum class state : int {
        NONE = -1,
        FIND_SKILL_BTN,
        ZONE_MOVE,
        ZONE_SHOW,
        ZONE_HIDE,
        OBJ_SHOW,
        OBJ_POS_SET,
        BOSS_WAKE_UP,
        UNIT_VISIBLE,
        UNIT_MODEL_SET,
        UNIT_PARENT_RESET,
        SKILL_VISIBLE,
        BOSS_BG_VISIBLE,
        HERO_VISIBLE,
        HERO_TALK_VISIBLE,
        SOLDIER_SHOW,
        SOLDIER_HIDE,
        TALK_BUBBLE_VISIBLE,
        TALK_BUBBLE_ANI,
        INTRO_PICK_BTN_FIND,
        DUNGEON_STAR_NIGHT_SET,
        FIND_MENU_HERO,
        FIND_BTN_CLOSE,
        UI_VISIBLE,
        LOGO_VISIBLE,
        BG_VISIBLE,
        FIND_MENU_SOLDIER,
        TARGET_SHOW,
        TARGET_HIDE,
        BOSS_CLEAR,
        MONSTER_SHOW,
        SOLDIER_LIST_VISIBLE,
        FIND_BTN_PARTY_MANAGE,
        FIND_BTN_PARTY_EDIT,
        FIND_PARTY_SLOT_ENTRY,
        FIND_PARTY_SLOT_EQUIP,
        FIND_BTN_SAVE,
        FIND_BTN_ENTER,
        FIND_BTN_START,
        FIND_INVEN_EQUIPMENT,
        FIND_BTN_INVEN_ROTATION,
        FIND_SHOP_BUY_BTN,
        FIND_INVEN_EQUIPMENT_NOT_PLACED,
        FIND_SHOP_BUY_BTN_COMPOSE,
        FIND_INVEN_EQUIPMENT_COMPOSE_SRC,
        FIND_INVEN_EQUIPMENT_COMPOSE_DEST,
        FIND_HUD_FOOD,
        FIND_SHOP_LOCK_TARGET,
        FIND_SHOP_BTN_REFRESH,
        END
    };
    enum class msg_type : int { NORMAL, SIMPLE };
    enum class talk_dir : int { BTM_LEFT, BTM_RIGHT, TOP, MID };
    enum class talk_index : int { KALLIOS, MORG, AS, TAVIEL };
    enum class bubble_type : int { NONE, TALK, SURPRISE, QUESTION };
    enum class mask_touch_type : int { NONE, ALL, CENTER };  // where a tap advances: nowhere, mask, circle

    static constexpr float MASK_ALPHA_TALK_DARK = 0.5f;
    using soldier = ns_unit::soldier::soldier_enum;
    static constexpr int SOLDIER_INDEX_INTRO_SLOT_0 = soldier::KARIN;
    static constexpr int SOLDIER_INDEX_INTRO_BATTLE_SLOT_0 = soldier::LEGEND_1,
                         SOLDIER_INDEX_INTRO_BATTLE_SLOT_1 = soldier::LEGEND_2,
                         SOLDIER_INDEX_INTRO_BATTLE_SLOT_2 = soldier::LEGEND_3,
                         SOLDIER_INDEX_INTRO_BATTLE_SLOT_3 = soldier::LEGEND_4;
};

}  // namespace ns_tutorial
