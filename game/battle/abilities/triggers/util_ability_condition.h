#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/ability_list.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit {
class unit;
}

// The conditional abilities whose condition holds for one hit, in the order in which the damage formula and
// the hit roll apply them.
namespace ns_unit::util_ability_condition {

using ns_ability::ability_list;
using team_type = ns_team::team_enum::team_type;
using scene_index = ns_scene::scene_enum::index;

// Team-wide kinds of the attacker's team. The lasting ones count in every hit, so the pages of soldiers and
// weapons show them, too.
ability_list make_atk_lasting_ability_list(team_type in_from_team, unit_enum::unit_type in_from_type);
ability_list make_atk_ability_list(team_type in_from_team, unit_enum::unit_type in_from_type,
                                   scene_index in_scene, const unit& in_target, float in_from_hp_ratio);
ability_list make_damage_add_team_ability_list(const unit& in_target);
ability_list make_hit_ability_list(const unit& in_attacker);
ability_list make_penetration_ability_list(team_type in_from_team);
// The attacker's own kinds.
ability_list make_damage_add_myself_ability_list(scene_index in_scene, team_type in_from_team,
                                                 const unit& in_target, bool in_is_area);

// Team-wide kinds of the target's team, and the target's own kinds.
ability_list make_damage_hurt_reduce_ability_list(scene_index in_scene, const unit& in_target,
                                                  bool in_is_area);
ability_list make_damage_hurt_reduce_myself_ability_list(const unit& in_target);

}  // namespace ns_unit::util_ability_condition
