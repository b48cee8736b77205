#pragma once
#include <optional>
#include <string>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/flow/team_enum.h"

// Some abilities count only while the lineup, the backpack or the floor meets a condition. These functions
// report that state to the screens; the battle rules test most of the conditions themselves.
namespace ns_ability {

namespace util_condition_state {
using team_type = ns_team::team_enum::team_type;

struct condition_count {
    int count = 0;
    int total = 0;
};

bool is_target(ability_index in_index);          // the kind has a condition
bool is_target_preview(ability_index in_index);  // and it can be judged outside a battle
bool is_ok(team_type in_team, ability_index in_index);
std::optional<condition_count> get_count(team_type in_team, ability_index in_index);  // for "2/3" conditions
int count_faction_kind(team_type in_team);  // factions in the lineup, 0 to 3
}  // namespace util_condition_state

// The same for the player's team, as texts.
namespace util_condition {
// Only heals soldiers, while a shrine gift keeps them from being healed. Rooms don't offer it then.
bool is_healing_in_vain(const ability_stat_data& in_record);
bool is_not_ok(const ability_stat_data& in_record);         // in vain, or has a condition that is not met
std::string str_count(const ability_stat_data& in_record);  // "2/3", or empty
// The text followed by "(active)" or "(not active)"; unchanged for a kind without a condition.
std::string append_state(std::string in_text, const ability_stat_data& in_record);
std::string append_state_preview(std::string in_text, const ability_stat_data& in_record);  // with the count
}  // namespace util_condition

}  // namespace ns_ability
