/*
 * Runs what a unit does after being hit: first its own shields, heals and attack stacks, then its
 * answers to the attacker and the extra damage of a shield break. The damage figures arrive
 * settled in the outcome, so a shield gained here does not change what the later steps calculate
 * with. Counter and extra damage are dealt directly, so those steps record the damage and check
 * for death themselves. Several abilities work only while the unit has agro.
 */
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/triggers/trigger_effects.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/core/time/timer_helper.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::util_ability_after_hurt {

using namespace trigger_effects;
using enum ability_index;

namespace {

constexpr float SHIELD_GAUGE_DELAY_SEC = 0.5f;
constexpr float DURATION_ATK_SUB_ENEMY_DURING_AGRO = 5;
constexpr float SHIELD_ADD_IF_HP_LOW_MYSELF_HP_RATIO = 0.3f;
constexpr int STACK_MAX_ATK_ADD_AFTER_HURT_STACK_5_MYSELF = 5;
constexpr int STACK_MAX_ATK_ADD_AFTER_HURT_STACK_3_MYSELF = 3;
constexpr float COOLTIME_SHIELD_ADD_ALL_AFTER_HURT_DURING_AGRO = 5;

// The shield is there at once, but its gauge waits so that the player sees the hit first.
void add_shield(unit& in_hurt) {
    const BBNumber fraction = own_fraction(in_hurt, SHIELD_ADD_MYSELF_AFTER_HURT);
    if (fraction.IsZero() || !in_hurt.add_shield(in_hurt.hp_max() * fraction, false, {&in_hurt})) return;
    ns_timer::timer_helper::instance().start_using_sec(
        ns_timer::timer_enum::type::SHIELD_ADD_AFTER_HURT, SHIELD_GAUGE_DELAY_SEC, false, in_hurt,
        [&in_hurt] {
            // The unit may have died during the delay, and a dead unit's gauge is left alone.
            if (!in_hurt.is_dead()) in_hurt.refresh_shield_gauge(unit::gauge_refresh_type::ADD);
        });
}

void use_shield_if_hp_low(unit& in_hurt) {
    // This is a reference into the unit's data, so the assignment at the end is remembered for
    // later hits.
    bool& is_used = in_hurt.data().shield_add_if_hp_low_used;
    if (is_used || !in_hurt.ability_container().has_ability(SHIELD_ADD_TO_MYSELF_WHEN_HP_LOW_MYSELF)) return;
    // Exactly 30% of HP still counts as low.
    if (in_hurt.hp_ratio() > SHIELD_ADD_IF_HP_LOW_MYSELF_HP_RATIO) return;
    // The flag is set only if the shield landed. When the probability roll fails, the next hit at
    // low HP can try again.
    is_used = shield_unit(in_hurt, own_fraction(in_hurt, SHIELD_ADD_TO_MYSELF_WHEN_HP_LOW_MYSELF), in_hurt);
}

void use_shield_add_all_during_agro(unit& in_hurt) {
    constexpr auto COOLTIME = unit::cooltime_type::ABILITY_SHIELD_ADD_ALL_AFTER_HURT_DURING_AGRO;
    // The cooltime is tested before the ability is read, so no roll is made while it runs.
    if (!in_hurt.has_agro() || in_hurt.is_exist_cooltime(COOLTIME)) return;
    const BBNumber fraction = own_fraction(in_hurt, SHIELD_ADD_TO_ALL_AFTER_HURT_DURING_AGRO_MYSELF);
    if (fraction.IsZero()) return;
    shield_allies(in_hurt, fraction);
    // The 5 seconds start only after a successful read. A failed roll costs nothing, and the next
    // hit may try again.
    in_hurt.add_cooltime(COOLTIME, COOLTIME_SHIELD_ADD_ALL_AFTER_HURT_DURING_AGRO);
}

void use_counter_to_attacker(unit& in_hurt, unit& in_attacker, BBNumber in_shield_damage) {
    // Only the part of the hit that the shield took is returned: 80 absorbed at a fraction of 0.5
    // deals 40. Nothing happens when no shield was involved.
    if (in_attacker.is_dead() || in_attacker.is_hero() || in_shield_damage.IsZeroOrBelow()) return;
    const BBNumber fraction =
        own_fraction(in_hurt, COUNTER_TO_ATTACKER_AFTER_HURT_USING_SHIELD_DAMAGE_MYSELF);
    if (fraction.IsZero()) return;
    record_damage(in_hurt, in_attacker, in_attacker.hurt(in_shield_damage * fraction));
    util_hurt::check_dead_after_direct_hurt(in_attacker, &in_hurt);
}

// The attacker's team holds this one. The extra damage goes past any shield regained during the same hit.
void use_damage_add_after_shield_break(unit& in_hurt, unit& in_attacker, const hurt_outcome& in_outcome) {
    if (!in_outcome.is_shield_broken || in_hurt.is_dead() || !in_attacker.is_soldier()) return;
    if (soldier::soldier_mgr::instance().get_faction(in_attacker.unit_index()) != unit_enum::faction::NEUTRAL)
        return;
    const BBNumber factor =
        team_ratio(in_attacker, DAMAGE_ADD_AFTER_SHIELD_BREAK_SOLDIER_USING_FACTION_NEUTRAL);
    // The team's value is a factor in which 1 means no bonus, and an absent ability reads as 0, so
    // both end here.
    if (factor <= BBNumber::One) return;

    // Only the part above 1 is added, rounded up: 101 damage at a factor of 1.25 gives 25.25, and
    // so 26.
    const BBNumber extra = BBNumber::Ceiling(in_outcome.damage * (factor - BBNumber::One));
    const BBNumber hp_before = in_hurt.hp();
    if (in_hurt.sub_hp(extra, false)) {
        // The meter gets the HP really lost, measured as before minus after, while the hurt effect
        // is given the full extra amount.
        record_damage(in_attacker, in_hurt, {.hp_damage = hp_before - in_hurt.hp()});
        util_hurt::dispatch_hurt_effect_extra(in_hurt, extra, &in_attacker, false);
    }
    util_hurt::check_dead_after_direct_hurt(in_hurt, &in_attacker);
}

void use_burn_to_attacker(unit& in_hurt, unit& in_attacker) {
    constexpr ability_index KIND = BURN_TO_ATTACKER_AFTER_HURT_MYSELF;
    // A unit can be named as its own attacker, and must not set itself on fire.
    if (in_attacker.is_dead() || in_attacker.is_hero() || &in_attacker == &in_hurt) return;
    const BBNumber fraction = own_fraction(in_hurt, KIND);
    if (fraction.IsZero()) return;
    util_buff::do_buff_dot({.buff_index = buff_index::BURN,
                            .ratio = static_cast<float>(fraction),
                            .duration = in_hurt.ability_container().get_duration(KIND)},
                           in_attacker, in_hurt, static_cast<int>(KIND));
}

}  // namespace

bool use_ability(unit& in_hurt, unit* in_attacker, const hurt_outcome& in_outcome) {
    if (in_hurt.is_dead()) return false;
    // SKILL_DPS damage does not count as a direct attack even when its attacker is known. That
    // rules out the attack debuff and the burn, but the counter and the shield break damage still
    // apply.
    const bool is_direct_attack = in_attacker && in_outcome.attack_type != unit_enum::attack_type::SKILL_DPS;

    add_shield(in_hurt);
    if (is_direct_attack && in_hurt.has_agro()) {
        buff_unit(*in_attacker, in_hurt, buff_index::ATK_SUB,
                  own_fraction(in_hurt, ATK_SUB_ENEMY_AFTER_HURT_DURING_AGRO_MYSELF),
                  DURATION_ATK_SUB_ENEMY_DURING_AGRO);
    }
    // The low HP test comes before the agro heal, so the heal cannot lift the unit over the limit
    // first.
    use_shield_if_hp_low(in_hurt);
    // The heal is based on HP damage alone. What the shield absorbed gives nothing back.
    if (in_hurt.has_agro())
        heal_self_by_amount(in_hurt,
                            in_outcome.hp_damage * own_fraction(in_hurt, HEAL_AFTER_HURT_DURING_AGRO_MYSELF));
    stack_attack(in_hurt, own_fraction(in_hurt, ATK_ADD_AFTER_HURT_STACK_5_MYSELF),
                 STACK_MAX_ATK_ADD_AFTER_HURT_STACK_5_MYSELF);
    stack_attack(in_hurt, own_fraction(in_hurt, ATK_ADD_AFTER_HURT_STACK_3_MYSELF),
                 STACK_MAX_ATK_ADD_AFTER_HURT_STACK_3_MYSELF);
    // The ratio serves only as a yes or no here, and its size is not stored with the flag.
    if (!own_ratio(in_hurt, DAMAGE_ADD_ONCE_AFTER_HURT_MYSELF).IsZero())
        in_hurt.data().damage_add_once_after_hurt_pending.set();
    use_shield_add_all_during_agro(in_hurt);
    // Damage without an attacker has still triggered the unit's own abilities, so the result is
    // true.
    if (!in_attacker) return true;

    use_counter_to_attacker(in_hurt, *in_attacker, in_outcome.shield_damage_absorbed);
    use_damage_add_after_shield_break(in_hurt, *in_attacker, in_outcome);
    if (is_direct_attack) use_burn_to_attacker(in_hurt, *in_attacker);
    return true;
}

}  // namespace ns_unit::util_ability_after_hurt
