#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit;
}

// Abilities that act once when a battle starts: shields, an attack-speed burst, timed attack and
// damage-reduction bonuses, a higher HP maximum. The hero and dead units get none of them.
namespace ns_unit::util_ability_battle_start {

using team_type = ns_team::team_enum::team_type;

bool use_ability(unit& in_unit);
bool sub_first_attack_cooltime(unit& in_unit);  // call after the first attack countdown has started

// The HP maximum with the unit's battle-start bonus, once that is activated.
BBNumber calc_hp_max_add_battle_start(const unit& in_unit, BBNumber in_hp_max_base);
BBNumber get_hp_max_add_battle_start_ratio(const unit& in_unit);

// The two team-wide bonuses of a battle's first seconds.
bool is_atk_add_all_battle_start_times_active(team_type in_team);
bool is_damage_hurt_reduce_add_all_battle_start_times_active(team_type in_team);
float get_atk_add_all_battle_start_times_remain_time(team_type in_team);
float get_damage_hurt_reduce_add_all_battle_start_times_remain_time(team_type in_team);

}  // namespace ns_unit::util_ability_battle_start
