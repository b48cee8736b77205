#pragma once
#include "game/core/containers/data_struct.h"

namespace ns_save_data {

// The save types, each with its own file. Files and the server store these numbers and names, so they never
// change, even for unused types.
class save_data_enum {
  public:
    enum class type : int {
        NONE = -1,
        GAME = 0,
        USER = 1,
        NOTI_LOCAL = 2,
        EQUIPMENT = 3,
        EQUIPMENT_EQUIP = 4,
        EQUIPMENT_PRESET = 5,
        EQUIPMENT_HERO = 6,
        HERO = 9,
        SOLDIER = 10,
        PARTY = 12,
        PARTY_PRESET = 13,
        TUTORIAL = 14,
        RECORD = 15,
        STORY = 16,
        QUEST = 17,
        STAGE = 18,
        AD = 19,
        MISSION_DAILY = 20,
        ACHIEVEMENT = 21,
        OFFLINE_MODE = 22,
        IAP_CONDITION = 23,
        PROFILE = 24,
        PROFILE_FRAME = 25,
        SKIN = 27,
        CHAT_BLOCK = 29,
        MAIL_JOURNAL = 30,
        PICK = 35,
        PICK_KEY = 36,
        DUNGEON_MIMIC = 45,
        DUNGEON_VELL = 46,
        ROULETTE = 49,
        PICK_EVENT = 50,
        JEWEL = 60,
        JEWEL_EQUIP = 61,
        JEWEL_PRESET = 62,
        BACKPACK_CARD = 70,
        TALENT = 71,
        PVP = 101,
        SHOP_SOLDIER = 200,
        SHOP_TRADING = 201,
        SHOP_VELL = 202,
        SHOP_PVP = 203,
        SHOP_MILEAGE = 204,
        SHOP_MILEAGE_PICKUP = 205,
        PARADE_STAGE = 300,
        SAVE_DATA_INFO = 450,
        LOG_RESERVE = 451,
        LANG_ENG = 500,
        LANG_KR = 501,
        LANG_ZH_CN = 502,
        LANG_ZH_TW = 503,
        LANG_JP = 504,
        LANG_GER = 505,
        LANG_FR = 506,
        LANG_POR = 507,
        LANG_SPN = 508,
        LANG_THAI = 509,
        LANG_VIET = 510,
        LANG_IND = 511,
        LANG_RUS = 512,
        END = 513
    };

    enum class load_type : int { NORMAL = 0 };
    enum class recent_state : int { CLIENT = 0, SERVER = 1, SAME = 2 };  // which copy is newer
    enum class db_state : int {
        NORMAL = 0,
        USE_CLIENT = 1,
        USE_SERVER = 2
    };  // a choice forced by the server

    static constexpr float SAVE_DELAY = 0.1f;  // seconds for which changes are collected before a write
};

// Records as JSON texts, by save type.
using str_items = data_struct<save_data_enum::type, std::string>;

}  // namespace ns_save_data
