#pragma once

namespace ns_pvp {

// The arena's limits and enumerations. Packets carry the numbers.
struct pvp_enum {
    static constexpr int SEASON_MIN = 1;
    static constexpr int LEAGUE_MIN = 1, LEAGUE_MASTER_MIN = 21, LEAGUE_MAX = 27;
    static constexpr int LEAGUES_PER_TYPE = 5;  // below master
    static constexpr int ROUND_START = 1, ROUND_LAST = 12;
    static constexpr int KEY_COUNT_REFRESH_DEFAULT = 4, KEY_COUNT_MAX_DEFAULT = 5;
    static constexpr int HEART_DEFAULT = 3;
    // Results of the opponent search that ask for a computer-made team.
    static constexpr int FIND_ENEMY_RESULT_NPC_TUTO = 2, FIND_ENEMY_RESULT_NPC_FALLBACK = 3;

    enum class result_battle : int { NONE, WIN, LOSE };
    enum class league_type : int { NONE = -1, BRONZE, SILVER, GOLD, DIA, MASTER };
    enum class ERROR : int { MAINTENANCE, VERSION, FIND_ENEMY, ENEMY_INFO, NOT_START, STRANGE };
    // What the client does once the configuration has arrived.
    enum class enable_send_type : int { REFRESH, REFRESH_LOBBY, START, START_BATTLE };
};

}  // namespace ns_pvp
