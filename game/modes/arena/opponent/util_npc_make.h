#pragma once
#include <span>
#include <string>

#include "game/backpack/model/equipment_enum.h"

namespace ns_pvp {

// Varies a template team that is loaded into the enemy's stores, so that no two computer opponents are alike.
struct util_npc_make {
    // What remains of the attack and HP of its soldiers.
    static constexpr float N_LEARN_BRONZE = 0.6f, N_LEARN_SILVER = 0.65f, N_FALLBACK = 1;

    static void make(bool in_is_tuto, int in_league);  // the player's league
    // Keeps only the placed items that are no runes, and swaps each for a random one of its family.
    static void transform_equipment();
    static std::span<const ns_equipment::equipment_enum::type> get_swap_candidates(
        ns_equipment::equipment_enum::type in_type);
    static float calc_weaken_ratio(bool in_is_tuto, int in_league);
};

struct util_npc_name {
    static std::string get_random();  // marked as a computer's: "Rowan (CPU)"
};

}  // namespace ns_pvp
