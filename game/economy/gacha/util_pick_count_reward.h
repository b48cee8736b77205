#pragma once
#include "game/economy/gacha/pick_enum.h"

// Exchanges counted soldier draws for a bonus: a configured reward on the normal page, the featured soldier
// on a pickup page. It stays off while formula_mgr has no thresholds, and boot loads none.
namespace ns_pick::util_pick_count_reward {

struct notices {
    bool on_success = true;
    bool on_failure = true;
};

bool is_take_enable(pick_enum::index in_page);
bool take_reward(pick_enum::index in_page, notices in_notices = {});

// The thresholds; -1 for none.
int get_count_max_soldier();
int get_count_max_pickup_soldier();

}  // namespace ns_pick::util_pick_count_reward
