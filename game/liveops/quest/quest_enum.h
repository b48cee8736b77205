/*
 * Numbers the states, conditions, target screens and rewards of the guide quests. The table writes
 * the last three as text, and quest_data.cpp finds the value by the position of the name in a
 * list, so a new member goes before END and its name goes to the same place there.
 */
#pragma once

namespace ns_quest {

// The guide quests, of which one is current at a time.
struct quest_enum {
    // NONE stands for a chain with no quest left.
    enum class state : int { NONE = 0, ING = 2, COMPLETE = 3 };
    // A goal with a CUMULATIVE condition counts the reports of the member just above it.
    enum class condition : int {
        NONE = -1,
        STAGE_CLEAR,
        PARTY_ASSIGN,
        HERO_LEVELUP,
        IDLE_CLAIM,
        HERO_SUMMON,
        HERO_LEVEL_REACH,
        EQUIP_UPGRADE,
        GEM_SUMMON,
        GEM_EQUIP,
        HERO_TRANSCEND_REACH,
        MIMIC_FOREST_FLOOR_CLEAR,
        TALENT_GACHA,
        TALENT_GACHA_CUMULATIVE,
        ROULETTE_SPIN,
        ARENA_SET_START,
        ARENA_SET_CUMULATIVE,
        BACKPACK_GACHA,
        BACKPACK_GACHA_CUMULATIVE,
        HONOR_SHOP_PURCHASE,
        MIMIC_FOREST_ENTER,
        END
    };
    enum class target_screen : int {
        NONE = -1,
        MAIN_DUNGEON,
        HERO_PARTY,
        HERO_MENU,
        IDLE_REWARD,
        HERO_SUMMON,
        HERO_TRANSCEND,
        WORKSHOP,
        WORKSHOP_GEM,
        GEM_SUMMON,
        MIMIC_FOREST,
        COLLECTION_TALENT,
        COLLECTION_BACKPACK,
        ROULETTE,
        BLOOD_ARENA,
        HONOR_SHOP,
        END
    };
    // Each member needs its own case in make_quest_reward, or its rows get an empty reward.
    enum class reward_type : int { NONE = -1, RUBY, SUMMON_TICKET, GEM_SUMMON_TICKET, SOULSTONE, END };

    // On-screen guide steps, which some screens report and no quest uses.
    enum class guide : int { NONE = -1, EQUIPMENT_ROTATION = 3, NICKNAME_CHANGE = 25 };
    enum class step : int {
        NONE = -1,
        EQUIPMENT_ROTATION_INVEN = 31,
        EQUIPMENT_ROTATION_BTN = 32,
        NICKNAME_CHANGE_TAB_1 = 230,
        NICKNAME_CHANGE_BTN_POPUP = 232
    };
};

}  // namespace ns_quest
