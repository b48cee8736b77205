#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/stat_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {

class unit;

// What the damage formula needs to know about one landed hit.
struct damage_input {
    BBNumber equipment_atk;  // the hero's attack value
    int equipment_index = -1;
    float skill_ratio = -1;  // multiplies the attack of soldiers and monsters when above 0
    bool is_critical = false;
    bool is_main = false;  // the first target of its attack
    bool is_area = false;
    bool is_penetration = false;
    // The attacker's one-shot bonuses that this hit consumed.
    bool damage_add_if_enemy_kill = false;
    bool damage_add_once_after_hurt = false;
    bool damage_add_once_after_dodge = false;
    bool damage_add_once_after_attack_multi = false;
    int same_target_attack_stack = 0;
    int same_target_attack_stack_no_reset = 0;
};

// The combat formulas: hit and critical rolls (util_damage_rolls.cpp) and damage (util_damage.cpp).
namespace util_damage {

inline constexpr float BASE_HIT_RATE = unit_enum::STAT_BASE_HIT_PROB / 100;
inline constexpr float HIT_RATE_FLOOR = 0.4f;
inline constexpr float CRITICAL_MULTIPLIER_DEFAULT = 1 + unit_enum::STAT_BASE_CRITICAL_RATIO / 100;
inline constexpr float HURT_HP_CONVERT_ATK_PER_HP_LOST = 0.5f;  // percent of damage per percent of HP lost

// ---- rolls
bool is_hit(const unit& in_attacker, const unit& in_defender);
float calc_hit_rate(const unit& in_attacker, const unit& in_defender);
bool is_critical(const unit& in_attacker, const unit& in_defender, float in_critical_prob_add,
                 int in_equipment_index);
float calc_critical_rate(const unit& in_attacker, const unit& in_defender, float in_critical_prob_add,
                         int in_equipment_index);
BBNumber calc_critical_multiplier(const unit& in_attacker, int in_equipment_index);

// ---- levels for the rating formula
// The chance that one of the unit's ratings gives against this opponent, before abilities.
float calc_secondary_ratio(const unit& in_unit, stat_enum::index in_index, const unit& in_opponent);
float calc_effective_lv(const unit& in_unit, stat_enum::index in_index);
float calc_effective_lv(unit_enum::unit_type in_unit_type, ns_team::team_enum::team_type in_team, int in_lv,
                        stat_enum::index in_index, BBNumber in_rating);
float calc_opponent_lv(const unit& in_opponent);
float calc_monster_duel_lv(int in_monster_lv);

// ---- damage
// A whole number of at least 1, or 0 for an attacker without attack.
BBNumber calc_damage_battle(ns_scene::scene_enum::index in_scene_index, const unit& in_attacker,
                            const unit& in_target, const damage_input& in_hit);
// One tick of damage over time: a plain hit with the ratio as its skill ratio.
BBNumber calc_damage_dps(const unit& in_attacker, const unit& in_target, float in_ratio);
float calc_penetration_ratio(ns_team::team_enum::team_type in_team);             // share of defence ignored
float calc_damage_reduce_ratio(const unit& in_target, const unit& in_attacker);  // share that defence removes

}  // namespace util_damage
}  // namespace ns_unit
