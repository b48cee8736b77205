#pragma once
#include <optional>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/economy/rewards/reward_data_list.h"

// Awakening, the second star rank: for grade S at the highest transcendence. It also strengthens the whole
// team.
namespace ns_unit::soldier::util_awakening {

struct check_options {
    bool cost = true;     // also test what the player holds
    bool notice = false;  // show why not
};

bool do_awakening(int in_index);  // a refusal shows its notice and changes nothing
bool is_awakening_enable(int in_index, check_options in_options = {});
bool is_enable_awakening_any();

ns_reward::reward_data_list make_cost(int in_index, int in_awakening_new);  // pieces, then soul stones
std::optional<ns_ability::ability_stat_data> make_ability_stat_data(int in_awakening);  // none below 1

}  // namespace ns_unit::soldier::util_awakening
