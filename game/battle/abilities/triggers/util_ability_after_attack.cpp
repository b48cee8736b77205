/*
 * Runs the attacker's own abilities after a hit has dealt its damage. A critical hit may first
 * cause a repeat hit on the target, and this is open to side targets too. Everything after that
 * belongs to the main target: shields and heals for the team, then buffs and cooltime cuts for the
 * attacker, then buffs on whole teams, and last the lifesteal. The result is true only when this
 * second part was reached.
 */
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/triggers/trigger_effects.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/abilities/triggers/util_ability_use.h"
#include "game/battle/units/hits/util_hurt.h"

namespace ns_unit::util_ability_after_attack {

using namespace trigger_effects;
using enum ability_index;

namespace {

constexpr int STACK_MAX_ATK_ADD_AFTER_ATTACK_MYSELF = 5;

// The repeat hit runs through the whole hurt pipeline before the first hit's abilities go on.
void use_attack_again_after_critical(const unit_hurt_data& in_hit) {
    const BBNumber fraction = own_fraction(*in_hit.unit_from, ATTACK_AGAIN_AFTER_CRITICAL_MYSELF);
    if (!fraction.IsZero()) util_hurt::hurt(in_hit.make_attack_again(static_cast<float>(fraction)));
}

// Without a running attack countdown the cut waits for the next one.
void use_atk_cooltime_sub_once(unit& in_attacker) {
    // The ratio is read as written because it means seconds. own_fraction would convert it as a
    // percentage.
    const BBNumber seconds = own_ratio(in_attacker, ATK_COOLTIME_SUB_ONCE_AFTER_ATTACK_MYSELF);
    if (seconds.IsZero()) return;
    if (in_attacker.is_exist_cooltime(unit::cooltime_type::ATTACK))
        in_attacker.sub_attack_cooltime_remain(static_cast<float>(seconds));
    else
        in_attacker.data().atk_cooltime_sub_once_pending.set();
}

// The record of a kind that carries its own duration, when its probability test passes.
const ns_ability::ability_stat_data* rolled_record(const unit& in_holder, ability_index in_index) {
    const auto* record = in_holder.ability_container().get_ability_stat_data(in_index);
    // Null covers both an absent ability and a failed roll, so callers need one test.
    return record && record->is_enable_use() ? record : nullptr;
}

void apply_buff_all(unit& in_attacker, ability_index in_index, team_type in_team, buff_index in_buff) {
    // One roll decides for the whole team, instead of one for each unit. Ratio and duration come
    // from the same record, so they belong together.
    if (const auto* record = rolled_record(in_attacker, in_index))
        buff_team(in_team, in_attacker, in_buff, record->ratio_real(), record->duration);
}

void use_lifesteal_on_bleed(const unit_hurt_data& in_hit, BBNumber in_damage) {
    // The bleed is looked for on the target as it is now, after the hit, and attacks of other
    // types never heal.
    if (in_hit.attack_type != unit_enum::attack_type::NORMAL || !in_hit.unit_hurt->has_dot(buff_index::BLEED))
        return;
    unit& attacker = *in_hit.unit_from;
    // The heal is a share of the damage dealt: 200 damage at a fraction of 0.1 gives 20, before
    // the attacker's heal bonuses are added.
    heal_self_by_amount(attacker, in_damage * own_fraction(attacker, LIFESTEAL_ON_BLEED_AFTER_ATTACK_MYSELF));
}

}  // namespace

bool use_ability(const unit_hurt_data& in_hit, BBNumber in_damage, bool in_is_main_target,
                 bool in_is_critical) {
    // A repeat hit comes through here as well and stops at once. Without the is_again test a
    // critical repeat could start another one, and the abilities below would run twice for one
    // attack.
    if (!in_hit.unit_from || !in_hit.unit_hurt || in_hit.equipment.is_again) return false;
    unit& attacker = *in_hit.unit_from;
    unit& target = *in_hit.unit_hurt;
    // A target killed by the first hit gets no repeat.
    if (in_is_critical && !target.is_dead()) use_attack_again_after_critical(in_hit);
    // An attack that strikes several units gives its heals, stacks and cooltime cut once, for the
    // main target, and not once per unit struck.
    if (!in_is_main_target) return false;

    shield_allies(attacker, own_fraction(attacker, SHIELD_ADD_ALL_AFTER_ATTACK_MYSELF));
    heal_weakest_ally(attacker, own_fraction(attacker, HEAL_ONE_AFTER_ATTACK_MYSELF));
    heal_allies(attacker, own_fraction(attacker, HEAL_ALL_AFTER_ATTACK_MYSELF));
    if (const auto* record =
            attacker.ability_container().get_ability_stat_data(ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF))
        util_ability_use::use_buff(attacker, target, *record);
    // The debuff is permanent, so the limit of 1 keeps it from growing with every hit.
    buff_unit(target, attacker, buff_index::ATK_SUB, own_fraction(attacker, ATK_SUB_AFTER_HURT_MYSELF),
              ns_buff::buff_enum::DURATION_PERMANENT, 1);
    stack_attack(attacker, own_fraction(attacker, ATK_ADD_AFTER_ATTACK_STACK_MYSELF),
                 STACK_MAX_ATK_ADD_AFTER_ATTACK_MYSELF);
    heal_unit(attacker, own_fraction(attacker, HEAL_AFTER_ATTACK_MYSELF), attacker);
    use_atk_cooltime_sub_once(attacker);
    attacker.sub_atk_speed_add_battle_start_count();

    const team_type opponents = opponent_team(attacker);
    apply_buff_all(attacker, ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF, attacker.team(), buff_index::ATK_ADD);
    apply_buff_all(attacker, ATK_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF, opponents, buff_index::ATK_SUB);
    apply_buff_all(attacker, ATK_SPEED_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF, opponents,
                   buff_index::ATK_SPEED_SUB);
    apply_buff_all(attacker, POISON_ALL_ENEMY_AFTER_ATTACK_MYSELF, opponents, buff_index::POISON);
    // This takes the same kind of rolled record as the team buffs above, but only the unit that
    // was hit is poisoned.
    if (const auto* record = rolled_record(attacker, POISON_ONE_ENEMY_AFTER_ATTACK_MYSELF))
        buff_unit(target, attacker, buff_index::POISON, record->ratio_real(), record->duration);
    use_lifesteal_on_bleed(in_hit, in_damage);
    return true;
}

}  // namespace ns_unit::util_ability_after_attack
