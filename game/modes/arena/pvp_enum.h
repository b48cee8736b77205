#pragma once

namespace ns_pvp {

// to be built with game/modes/arena
struct pvp_enum {
    enum class enable_send_type : int { REFRESH, REFRESH_LOBBY, START, START_BATTLE };
    enum class league_type : int { NONE = -1, BRONZE, SILVER, GOLD, DIA, MASTER };
};

}  // namespace ns_pvp
