#pragma once
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/ref.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

// The points of a battle at which a unit's abilities act. Within one landed hit the order is: after kill (if
// the target died), after hurt, after attack. Each point tries its abilities in a fixed order, and an absent
// one never stops the next. Effects on "allies" reach the living units of a team except the hero.
namespace ns_unit {

class unit;
struct unit_hurt_data;

// What one hit, tick or explosion did to its target.
struct hurt_outcome {
    BBNumber damage;  // the whole damage, before the shield
    unit_enum::attack_type attack_type = unit_enum::attack_type::NONE;
    BBNumber hp_damage;
    BBNumber shield_damage_absorbed;
    bool is_shield_broken = false;
};

// One cast of a skill, as much as is needed to repeat it.
struct skill_cast {
    ns_skill::skill_enum::index skill_index = ns_skill::skill_enum::NONE;  // NONE: never repeated
    float ratio = 0;
    pooled_vector<ref<unit>> targets;
    bool is_shield_double = false;
    float critical_prob_add = 0;
};

namespace util_ability_after_attack {
// For the attacker of a landed hit. Repeat hits trigger nothing, and secondary targets only a repeat hit.
bool use_ability(const unit_hurt_data& in_hit, BBNumber in_damage, bool in_is_main_target,
                 bool in_is_critical);
}  // namespace util_ability_after_attack

namespace util_ability_after_hurt {
// For a unit that was hurt and still lives. The attacker may be null.
bool use_ability(unit& in_hurt, unit* in_attacker, const hurt_outcome& in_outcome);
}  // namespace util_ability_after_hurt

namespace util_ability_after_kill {
// The group id is 0 for a kill by direct damage.
void use_ability_after_kill(unit& in_killer, int in_attack_group_id);
}  // namespace util_ability_after_kill

namespace util_ability_after_skill {
// For the caster, after the skill's effect was applied. Not to be called for a repeated cast.
void use_ability(unit& in_caster, const skill_cast& in_cast);
}  // namespace util_ability_after_skill

}  // namespace ns_unit
