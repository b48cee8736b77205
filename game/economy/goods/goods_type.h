#pragma once
#include "game/economy/goods/goods_enum.h"

namespace ns_goods {

enum class goods_enum::goods_type : int {
    NONE = -1,
    GOLD = 0,
    RUBY = 1,
    DIA = 2,
    MILEAGE_SUMMON = 3,
    SOLDIER_EXP = 5,
    SOLDIER_POWDER = 6,
    PICK_KEY_BACKPACK_CARD = 7,
    PICK_KEY_SOLDIER = 8,
    COIN_PVP = 9,
    SOLDIER_STONE = 10,
    TALENT_CRYSTAL = 11,
    PICK_KEY_JEWEL = 12,
    PICK_KEY_SOLDIER_S_SELECT = 13,
    MILEAGE_SUMMON_PICKUP = 14,
    PICK_KEY_SOLDIER_S = 15,
    EQUIPMENT_HERO_LEVELUP_ATK = 20,
    EQUIPMENT_HERO_LEVELUP_DEF = 21,
    EQUIPMENT_HERO_LEVELUP_HIT = 22,
    EQUIPMENT_HERO_LEVELUP_RANDOM = 23,  // becomes one of the three above when it is given
    KEY_PVP = 30,
    KEY_DUNGEON_MIMIC = 31,
    ESSENCE_VELL = 32,
    SAND_VELL = 33,
    JEWEL_BOX = 40,
    END = 41,
    CASH = 9998,  // a price in money, never held
    AD = 9999     // the price is to watch an ad
};

}  // namespace ns_goods
