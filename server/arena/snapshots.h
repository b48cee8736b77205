#pragma once
#include <optional>
#include <string>

namespace server::arena {

// A team as four of the client's saves, each packed by pack_text.
struct snapshot {
    std::string equipment, placement, soldiers, lineups;

    // A team of content/tables/pvp_npc_team.json; the number picks one of the round's. None without any.
    static std::optional<snapshot> of_npc(int in_round, int in_number);
    // Whether all four unpack to a sensible size, and the arena's lineup holds a soldier.
    bool is_acceptable() const;
};

}  // namespace server::arena
