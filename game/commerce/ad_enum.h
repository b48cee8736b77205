/*
 * Gives every rewarded-ad placement a fixed number of its own, so that entries can be added or
 * moved without shifting the others. The numbers are sparse: 0 to 9, then 200, then 300 to 335
 * with gaps. They can't serve as array positions or be looped over by counting up.
 */
#pragma once

namespace ns_ad {

// The rewarded-ad placements. Saves and the server store these numbers.
struct ad_enum {
    enum class index : int {
        // No placement. It is negative because 0 is a real one, SHRINE_SELECT_REFRESH.
        NONE = -1,
        SHRINE_SELECT_REFRESH = 0,
        KEY_DUNGEON_MIMIC = 1,
        DUNGEON_VELL_SAND = 2,
        KEY_PVP = 3,
        PICK_SOLDIER_NORMAL = 4,
        PICK_JEWEL_NORMAL = 5,
        OFFLINE_MODE_BONUS = 6,
        INVEN_SHOP_COIN = 7,
        STAGE_REST = 8,
        STAGE_FOOD_HELP = 9,
        TROPHY_PICK_AGAIN = 200,
        STAGE_BUFF_ATK_ADD_SHORT = 300,
        STAGE_BUFF_ATK_ADD_LONG = 301,
        STAGE_BUFF_ATK_ADD_MAGIC = 302,
        GROWTH_ABILITY_TAKE_ALL = 303,
        KEY_DUNGEON_STAR = 304,
        DUNGEON_STAR_ABILITY_REFRESH = 305,
        ROULETTE_TYPE_1 = 306,
        ROULETTE_TYPE_2 = 307,
        // 308, 310 and 332 are not assigned. Don't renumber entries to close such gaps, or stored
        // numbers would name another placement.
        SHOP_TRADING = 309,
        SHOP_BLACK_MARKET = 311,
        SHOP_EVENT_DUNGEON_DAY = 312,
        SHOP_EVENT_PVP = 313,
        PARADE_STAGE = 314,
        PARADE_NEWBIE_1 = 315,
        PARADE_NEWBIE_2 = 316,
        PARADE_NEWBIE_3 = 317,
        PARADE_DUNGEON_DAY = 318,
        PARADE_DUNGEON_STAR = 319,
        PARADE_PVP = 320,
        PARADE_EVENT_DUNGEON_DAY = 321,
        PARADE_EVENT_PVP = 322,
        IAP_CONDITION = 323,
        KEY_EVENT_DUNGEON_DAY = 324,
        PARADE_NEWBIE_REWARD = 325,
        PICK_SOLDIER_PICKUP_1 = 326,
        PICK_SOLDIER_PICKUP_2 = 327,
        PICK_SOLDIER_PICKUP_3 = 328,
        PICK_SOLDIER_PICKUP_4 = 329,
        PICK_SOLDIER_PICKUP_5 = 330,
        KEY_GUILD_RAID = 331,
        KEY_EVENT_PVP = 333,
        KEY_FISHING = 334,
        PARADE_FISHING = 335
    };
};

}  // namespace ns_ad
