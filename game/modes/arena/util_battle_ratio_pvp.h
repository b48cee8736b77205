#pragma once

namespace ns_pvp {

// The arena's balance factors.
// to be built with game/modes/arena
struct util_battle_ratio_pvp {
    static float stage_weapon() { return 2.4f; }  // multiplies the attacks of backpack weapons
    static float stage_armor() { return 1; }      // these three multiply what items give a soldier
    static float stage_shield() { return 3; }
    static float stage_potion() { return 3; }
    static float atk_mul(int /*in_round*/) { return 1; }    // multiplies the attacks of soldiers
    static float hp_mul(int /*in_round*/) { return 1.6f; }  // multiplies the HP of soldiers
    static int current_round() { return 1; }
};

}  // namespace ns_pvp
