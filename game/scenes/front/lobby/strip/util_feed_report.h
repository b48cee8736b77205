#pragma once
#include "game/scenes/front/lobby/strip/lobby_strip_enum.h"

namespace ns_reward {
class reward_data_list;
}

namespace ns_lobby_strip {

// Reports the player's feats to the lobby's news strip. True when a report was sent.
struct util_feed_report {
    static bool report(lobby_strip_enum::feed_type in_type, int in_param1, int in_param2);
    static bool report_pick(const ns_reward::reward_data_list& in_drawn);  // its first S-grade soldier
    static bool report_transcendence_max(int in_soldier_index);
    static bool report_jewel(int in_type, int in_tier);  // only one of the top tier
};

}  // namespace ns_lobby_strip
