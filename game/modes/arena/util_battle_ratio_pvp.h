#pragma once

namespace ns_pvp {

// The arena's balance factors, from the tables pvp_stage_ratio and pvp_round_ratio. They apply to both sides.
struct util_battle_ratio_pvp {
    static float stage_weapon();  // multiplies the attacks of backpack weapons
    static float stage_armor();   // these three multiply what items give a soldier
    static float stage_shield();
    static float stage_potion();
    static float atk_mul(int in_round);  // multiplies the attacks of soldiers
    static float hp_mul(int in_round);   // multiplies the HP of soldiers
    static int current_round();
};

}  // namespace ns_pvp
