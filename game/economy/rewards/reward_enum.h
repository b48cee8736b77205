#pragma once
#include "engine/base/names.h"

namespace ns_reward {

// What a reward or a cost can be, and how its row is marked. Saves and tables hold the numbers.
struct reward_enum {
    enum class type : int {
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
        END = 322
    };
    static constexpr member_name<type> TYPE_NAMES[] = {
        {type::GOODS, "GOODS"},
        {type::EQUIPMENT, "EQUIPMENT"},
        {type::SOLDIER, "SOLDIER"},
        {type::SOLDIER_PIECE, "SOLDIER_PIECE"},
        {type::BACKPACK_CARD, "BACKPACK_CARD"},
        {type::TALENT, "TALENT"},
        {type::JEWEL, "JEWEL"},
        {type::PICK_KEY, "PICK_KEY"},
        {type::TROPHY, "TROPHY"},
        {type::PROFILE, "PROFILE"},
        {type::PROFILE_FRAME, "PROFILE_FRAME"},
        {type::SKIN, "SKIN"},
        {type::IAP, "IAP"},
        {type::GOODS_ETC, "GOODS_ETC"},
        {type::ADVENTURE_ITEM, "ADVENTURE_ITEM"},
        {type::TRAP, "TRAP"},
        {type::SHRINE, "SHRINE"},
        {type::EQUIPMENT_HERO_TRANSCENDENCE_ABILITY, "EQUIPMENT_HERO_TRANSCENDENCE_ABILITY"},
        {type::ABILITY, "ABILITY"},
        {type::DUNGEON_DAY_KEY_INVEN, "DUNGEON_DAY_KEY_INVEN"},
        {type::EVENT_DUNGEON_DAY_KEY_INVEN, "EVENT_DUNGEON_DAY_KEY_INVEN"},
        {type::PVP_KEY_INVEN, "PVP_KEY_INVEN"},
        {type::EVENT_PVP_KEY_INVEN, "EVENT_PVP_KEY_INVEN"},
        {type::AD_SHRINE_SELECT_REFRESH, "AD_SHRINE_SELECT_REFRESH"},
        {type::AD_TROPHY_PICK, "AD_TROPHY_PICK"},
        {type::AD_ABILITY_TAKE, "AD_ABILITY_TAKE"},
        {type::AD_SHOP_TRADING, "AD_SHOP_TRADING"},
        {type::AD_PICK_SOLDIER, "AD_PICK_SOLDIER"},
        {type::AD_PICK_JEWEL, "AD_PICK_JEWEL"},
        {type::AD_ROULETTE_1, "AD_ROULETTE_1"},
        {type::AD_ROULETTE_2, "AD_ROULETTE_2"},
        {type::AD_SHOP_EVENT_DUNGEON_DAY, "AD_SHOP_EVENT_DUNGEON_DAY"},
        {type::AD_PARADE_STAGE, "AD_PARADE_STAGE"},
        {type::AD_OFFLINE_MODE, "AD_OFFLINE_MODE"},
        {type::AD_INVEN_SHOP_COIN, "AD_INVEN_SHOP_COIN"},
        {type::AD_STAGE_REST, "AD_STAGE_REST"},
        {type::AD_STAGE_FOOD_HELP, "AD_STAGE_FOOD_HELP"},
    };
    friend constexpr auto names_of(type) { return std::span(TYPE_NAMES); }

    enum class receive_type : int {
        NONE,
        FIRST,
        CONFIRMED,
        CLEAR,
        TRY,
        PROB,
        EVENT_REBIRTH,
        EVENT,
        EVENT_X2
    };
};

}  // namespace ns_reward
