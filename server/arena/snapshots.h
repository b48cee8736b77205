#pragma once
#include <map>
#include <optional>
#include <string>

namespace server::arena {

// How far a player's soldiers have come.
struct team_rank {
    int mean_transcendence = 0, grade_s_count = 0;  // of the lineup
    std::map<int, int> transcendences;              // of all soldiers: those at home help with their traits
};

// A team as four of the client's saves, each packed by pack_text.
struct snapshot {
    std::string equipment, placement, soldiers, lineups;

    // A team of content/tables/pvp_npc_team.json; the number picks one of the round's. None without any. It
    // has at least as many soldiers of grade S as its opponent, and nearly their transcendence, also at home.
    static std::optional<snapshot> of_npc(int in_round, int in_number, const team_rank& in_opponent = {});
    // Whether all four unpack to a sensible size, and the arena's lineup holds a soldier.
    bool is_acceptable() const;
    team_rank rank() const;  // of the arena's lineup
};

}  // namespace server::arena
