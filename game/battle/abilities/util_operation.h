#pragma once
#include "game/battle/abilities/ability_list.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

// What a ratio does to a number. Two columns of the kind's row decide: operation_type_part combines the
// ratios of several sources into a team ratio, and operation_type_real applies that to a value.
namespace ns_ability::util_operation {

using team_type = ns_team::team_enum::team_type;

// Apply team ratios to a value, in list order. True when anything was applied. Without a team: the player's.
bool calc_operation_real(ability_index in_index, team_type in_team, BBNumber& inout_value);
bool calc_operation_real(ability_index in_index, BBNumber& inout_value);
bool calc_operation_real(BBNumber& inout_value, team_type in_team, ability_span in_list);
// Applies a given ratio with the kind's operation.
bool calc_operation_real(ability_index in_index, BBNumber in_ratio, BBNumber& inout_value);

// One ratio in the kind's team-ratio form: a factor (25 gives 1.25), a fraction or a plain amount.
BBNumber calc_operation_part(ability_index in_index, BBNumber in_ratio);
// Converts a ratio in that way and folds it into a total that starts at zero. Returns the converted ratio.
BBNumber calc_operation_part(BBNumber in_ratio, ability_enum::operation_type_part in_operation,
                             bool in_is_percent_ratio, BBNumber& inout_total);
// Folds ratios that are already converted, the way the kind combines its sources.
bool calc_operation_similar(ability_index in_index, BBNumber& inout_total,
                            std::span<const BBNumber> in_ratios);

// Multiplies the team's damage-reduction factors of the listed kinds into one divisor.
bool collect_hurt_reduce_ratio_multiply(team_type in_team, ability_span in_list,
                                        BBNumber& inout_ratio_multiply);
// The same in two layers: growth sources (relics to talents) add up as a fraction, the others multiply.
bool collect_hurt_reduce_ratio_layered(team_type in_team, ability_span in_list,
                                       BBNumber& inout_sum_growth_fraction,
                                       BBNumber& inout_ratio_multiply_skill);

}  // namespace ns_ability::util_operation
