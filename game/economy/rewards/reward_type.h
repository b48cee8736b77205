/*
 * Gives reward_enum::type its members and their numbers, kept apart so that headers needing only
 * the type can include reward_enum.h alone.
 */
#pragma once
#include "game/economy/rewards/reward_enum.h"

namespace ns_reward {

// The values have gaps, such as 2 and 10 to 14, and are written out so that adding a member shifts
// no other. Changing one would alter the meaning of stored numbers.
enum class reward_enum::type : int {
    NONE = -1,
    GOODS = 0,
    EQUIPMENT = 1,
    SOLDIER = 3,
    SOLDIER_PIECE = 4,
    BACKPACK_CARD = 5,
    TALENT = 6,
    JEWEL = 7,
    PICK_KEY = 8,
    TROPHY = 9,
    PROFILE = 15,
    PROFILE_FRAME = 16,
    SKIN = 17,
    IAP = 18,
    GOODS_ETC = 31,
    ADVENTURE_ITEM = 32,
    TRAP = 33,
    SHRINE = 34,
    EQUIPMENT_HERO_TRANSCENDENCE_ABILITY = 100,
    ABILITY = 104,
    DUNGEON_DAY_KEY_INVEN = 200,
    EVENT_DUNGEON_DAY_KEY_INVEN = 201,
    PVP_KEY_INVEN = 203,
    EVENT_PVP_KEY_INVEN = 204,
    AD_SHRINE_SELECT_REFRESH = 300,
    AD_TROPHY_PICK = 301,
    AD_ABILITY_TAKE = 302,
    AD_SHOP_TRADING = 306,
    AD_PICK_SOLDIER = 307,
    AD_PICK_JEWEL = 308,
    AD_ROULETTE_1 = 312,
    AD_ROULETTE_2 = 313,
    AD_SHOP_EVENT_DUNGEON_DAY = 315,
    AD_PARADE_STAGE = 317,
    AD_OFFLINE_MODE = 318,
    AD_INVEN_SHOP_COIN = 319,
    AD_STAGE_REST = 320,
    AD_STAGE_FOOD_HELP = 321,
    // One past the highest member, 321 + 1, so it has to move when a higher one is added.
    END = 322
};

}  // namespace ns_reward
