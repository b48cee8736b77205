#pragma once
#include <optional>

#include "game/economy/rewards/reward_data_list.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"

// How the player's gear grows. The is_enable_* tests show nothing; a refused action tells the player why.
namespace ns_equipment_hero {

// A level costs gold and the part's stones, and is allowed up to the cap of the part's tier.
namespace util_levelup {
ns_goods::goods_enum::goods_type get_blueprint_goods_type(gear_part in_part);
// What the level after in_lv_total costs, gold first. None at a tier's cap.
std::optional<ns_reward::reward_data_list> calc_levelup_cost_list(gear_part in_part, int in_lv_total);

bool is_enable_levelup(gear_part in_part);
bool is_enable_levelup_any();

bool do_levelup(gear_part in_part);
// As many levels as the player can pay. Over all parts, each level goes to the part that stands lowest.
bool do_levelup_batch(gear_part in_part);
bool do_levelup_batch();
}  // namespace util_levelup

// At the cap, a free upgrade moves the part one row on, into the next tier.
namespace util_upgrade {
bool is_enable_upgrade(gear_part in_part);
bool is_enable_upgrade_any();
bool do_upgrade(gear_part in_part);
}  // namespace util_upgrade

}  // namespace ns_equipment_hero
