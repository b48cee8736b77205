#pragma once

namespace ns_message_box {

struct message_box_enum {
    // The server may send types that are not listed here; their texts come from the server too.
    enum class type : int {
        NONE = -1,
        REWARD_NORMAL = 1,
        GUILD_REWARD_DONATION = 201,
        GUILD_REWARD_MISSION = 202,
        GUILD_RAID_REWARD_SEASON = 203,
        GUILD_RAID_REWARD_SEASON_USER = 204,
        GUILD_RAID_REWARD_BATTLE = 205,
        DAILY_REWARD_WEB_SHOP = 1026,
        IAP = 10001,  // for both purchase types, the first text parameter is the product id
        IAP_WEB_SHOP = 10002,
        ATTENDANCE_NEWBIE_REWARD = 10069,
        ATTENDANCE_REWARD = 10070,
        EVENT_PROMOTION_HERO = 10071,
        EVENT_TEAM_LV = 10072,
        EVENT_STAGE_CLEAR = 10073,
        IAP_CONDITION = 10074,
        ATTENDANCE_SPECIAL_REWARD = 10091,
        PVP_BATTLE_RESULT = 10142,
    };

    enum class state : int {
        NORMAL,    // open, and read
        NEW,       // open, and unread
        RECEIVED,  // in the history: taken
        PASSED,    // in the history: expired
    };

    // The type of an arena season reward is the base plus the league.
    static constexpr int PVP_SEASON_REWARD_TYPE_BASE = 10111;
    static constexpr int PVP_SEASON_REWARD_TYPE_MIN = 10112, PVP_SEASON_REWARD_TYPE_MAX = 10138;

    static constexpr int SUB_TYPE_FREE = 0, SUB_TYPE_AD = 1;  // how a requested IAP_CONDITION mail was earned
    static constexpr int DESC_BRIEF_LENGTH_MAX = 45;          // characters in a list row
    static constexpr int TAKE_ALL_COUNT_MAX = 100;            // mails in one request

    static constexpr bool is_record_type(state in_state) {
        return in_state == state::RECEIVED || in_state == state::PASSED;
    }
};

}  // namespace ns_message_box
