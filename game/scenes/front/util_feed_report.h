#pragma once

namespace ns_lobby_strip {

// Reports the player's feats to the lobby's news strip. True when a report was sent.
// to be built with game/scenes/front
struct util_feed_report {
    static bool report_transcendence_max(int /*in_soldier_index*/) { return false; }
};

}  // namespace ns_lobby_strip
