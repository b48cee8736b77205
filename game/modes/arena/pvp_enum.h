#pragma once

namespace ns_pvp {

// to be built with game/modes/arena
struct pvp_enum {
    enum class league_type : int { NONE = -1, BRONZE, SILVER, GOLD, DIA, MASTER };
};

}  // namespace ns_pvp
