#pragma once
#include "game/economy/rewards/reward_data_list.h"

namespace ns_unit::soldier {
class soldier_info;
}

// Level-ups of the player's soldiers, and the level sync: the fourth-highest level is the floor for all
// others.
namespace ns_unit::soldier::util_levelup {

// Pays, raises, saves and reports. A refusal shows its notice and changes nothing.
bool do_levelup(soldier_info& inout_info, int in_lv_add);
ns_reward::reward_data_list calc_cost(int in_lv, int in_lv_add);  // experience, then gold

bool is_enable_levelup(const soldier_info& in_info);
bool is_enable_levelup(int in_index);
bool is_enable_levelup_any();

int find_lv_sync();       // -1 with fewer than four owned soldiers
int find_lv_start();      // of a newly unlocked soldier
bool check_level_sync();  // true when it raised anybody

}  // namespace ns_unit::soldier::util_levelup
