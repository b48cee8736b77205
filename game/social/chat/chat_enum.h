#pragma once

namespace ns_chat {

struct chat_enum {
    // GUILD has no channel, so it is never polled.
    enum class type : int { NORMAL, GUILD };

    // One for each language. Saves store these numbers.
    enum class channel : int {
        NONE = -1,
        ENG,
        KR,
        CN,
        JP,
        GER,
        FR,
        POR,
        SPN,
        THAILAND,
        VIETNAM,
        INDONESIA,
        RUSSIA,
        END
    };

    // What a poll asks for.
    enum class add_type : int {
        NONE = -1,
        FIRST,  // the page before the oldest stored message
        LAST,   // the newest page
        BRIEF,  // the newest message, for the lobby's strip; it is never stored
    };

    enum class msg_type : int {
        NORMAL,  // written by a player
        SYSTEM,  // an announcement that the client builds from a code
        NOTICE,  // a text of the server's
    };

    enum class system_msg_type : int { EQUIPMENT_MAKE, EQUIPMENT_LEVELUP };

    static constexpr int SERVER_LOAD_COUNT_ONE_TIME = 20;  // messages in a page
    static constexpr float SPAM_RESET_TIME = 10;           // seconds; the throttle's window
    static constexpr int SPAM_COUNT_MAX = 3;               // messages in a window
    static constexpr int SPAM_SAME_COUNT_MAX = 3;          // identical messages in a row
    static constexpr int NAME_LEN_MAX = 8;                 // characters shown of a sender's name
    static constexpr float REFRESH_TIME_NORMAL = 10, REFRESH_TIME_FAST = 3;  // seconds between polls
    static constexpr char STR_COLOR_NAME[] = "#FFFFFF";
};

}  // namespace ns_chat
