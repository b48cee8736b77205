#pragma once
#include "game/economy/rewards/reward_data_list.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_enum.h"

// What the mimic dungeon pays: gold for chests, and gear stones (blueprints) for mimics. The base amounts are
// the clear rewards of the floor's main stage. in_ratio is the faction bonus, 0 to 0.2.
namespace ns_dungeon_mimic::util_reward {

struct reward_with_bonus {
    ns_reward::reward_data reward;  // invalid for a count below 1, or when the tables have no amount
    BBNumber bonus;                 // the part of it that the faction bonus added
};

reward_with_bonus make_reward_gold(int in_stage, int in_count, float in_ratio, bool in_is_boss);
reward_with_bonus make_reward_blueprint(int in_stage, int in_count, float in_ratio, bool in_is_boss);
ns_reward::reward_data_list make_reward(int in_stage, float in_ratio,
                                        const take_counts& in_counts);  // merged

}  // namespace ns_dungeon_mimic::util_reward
