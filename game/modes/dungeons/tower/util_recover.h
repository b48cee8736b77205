#pragma once
#include <vector>

#include "game/economy/rewards/reward_data.h"
#include "game/modes/dungeons/tower/dungeon_vell_enum.h"

// A soldier fights one try in the tower and is then used up. A recovery brings all of them back, pays run
// coins, raises the shop's level and restocks it.
namespace ns_dungeon_vell::util_recover {

void do_disable_party(const std::vector<int>& in_soldiers);
bool remove_disabled_from_party();  // true when a slot of the tower's lineup was emptied

bool is_recover_needed();
bool is_recover_free_enable();                   // once a day
dungeon_vell_enum::recover_type recover_type();  // the one that the lobby offers
ns_reward::reward_data make_recover_cost();
int calc_recover_coin();  // what the next recovery pays

bool do_recover_free(bool in_need_notice);
bool do_recover_goods(bool in_need_notice);
bool show_recover_ad();  // the ad only grants the goods for a paid recovery

}  // namespace ns_dungeon_vell::util_recover
