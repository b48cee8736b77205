#pragma once
#include "engine/base/names.h"

namespace ns_goods {

// The kinds of goods that a player holds and pays with. Saves, tables and the server hold the numbers.
struct goods_enum {
    enum class goods_type : int {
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
    static constexpr member_name<goods_type> GOODS_NAMES[] = {
        {goods_type::GOLD, "GOLD"},
        {goods_type::RUBY, "RUBY"},
        {goods_type::DIA, "DIA"},
        {goods_type::MILEAGE_SUMMON, "MILEAGE_SUMMON"},
        {goods_type::SOLDIER_EXP, "SOLDIER_EXP"},
        {goods_type::SOLDIER_POWDER, "SOLDIER_POWDER"},
        {goods_type::PICK_KEY_BACKPACK_CARD, "PICK_KEY_BACKPACK_CARD"},
        {goods_type::PICK_KEY_SOLDIER, "PICK_KEY_SOLDIER"},
        {goods_type::COIN_PVP, "COIN_PVP"},
        {goods_type::SOLDIER_STONE, "SOLDIER_STONE"},
        {goods_type::TALENT_CRYSTAL, "TALENT_CRYSTAL"},
        {goods_type::PICK_KEY_JEWEL, "PICK_KEY_JEWEL"},
        {goods_type::PICK_KEY_SOLDIER_S_SELECT, "PICK_KEY_SOLDIER_S_SELECT"},
        {goods_type::MILEAGE_SUMMON_PICKUP, "MILEAGE_SUMMON_PICKUP"},
        {goods_type::PICK_KEY_SOLDIER_S, "PICK_KEY_SOLDIER_S"},
        {goods_type::EQUIPMENT_HERO_LEVELUP_ATK, "EQUIPMENT_HERO_LEVELUP_ATK"},
        {goods_type::EQUIPMENT_HERO_LEVELUP_DEF, "EQUIPMENT_HERO_LEVELUP_DEF"},
        {goods_type::EQUIPMENT_HERO_LEVELUP_HIT, "EQUIPMENT_HERO_LEVELUP_HIT"},
        {goods_type::EQUIPMENT_HERO_LEVELUP_RANDOM, "EQUIPMENT_HERO_LEVELUP_RANDOM"},
        {goods_type::KEY_PVP, "KEY_PVP"},
        {goods_type::KEY_DUNGEON_MIMIC, "KEY_DUNGEON_MIMIC"},
        {goods_type::ESSENCE_VELL, "ESSENCE_VELL"},
        {goods_type::SAND_VELL, "SAND_VELL"},
        {goods_type::JEWEL_BOX, "JEWEL_BOX"},
        {goods_type::CASH, "CASH"},
        {goods_type::AD, "AD"},
    };
    friend constexpr auto names_of(goods_type) { return std::span(GOODS_NAMES); }

    // What a run gives and takes away again.
    enum class goods_type_etc : int { NONE = -1, COIN, FOOD, END };
    enum class refresh_type : int { ADD, SUB, SET };
};

}  // namespace ns_goods
