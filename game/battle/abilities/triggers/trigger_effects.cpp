/*
 * Applies the shields, heals and buffs that the attack, hurt and kill triggers have in common. The
 * versions for a team or for the weakest ally choose the receivers and then hand over to the
 * version for one unit, which works out the amount from that receiver. Amounts of zero or below
 * are turned away at each level, so a failed read flows through without effect.
 */
#include "game/battle/abilities/triggers/trigger_effects.h"

#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"

namespace ns_unit::trigger_effects {

using ns_battle::battle_mgr;

namespace {

unit* weakest_ally(const unit& in_unit) {
    return ns_team::util_team_abstract::find_unit_min_hp_ratio(allies_of(in_unit.team()));
}

}  // namespace

BBNumber own_ratio(const unit& in_holder, ability_index in_index) {
    const BBNumber ratio = in_holder.ability_container().get_ratio(in_index);
    // A negative ratio is read as zero, so callers need to test only IsZero.
    return ratio.IsZeroOrBelow() ? BBNumber::Zero : ratio;
}

BBNumber own_fraction(const unit& in_holder, ability_index in_index) {
    return in_holder.ability_container().get_ratio_convert(in_index);
}

BBNumber team_ratio(const unit& in_member, ability_index in_index) {
    return ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(in_index, in_member.team());
}

pooled_vector<unit*> allies_of(team_type in_team) {
    // The NONE team is never looked up. It gives an empty list, as does a team that is not found,
    // and loops over the result simply do nothing.
    const auto* team = in_team == team_type::NONE ? nullptr : battle_mgr::instance().get_util_team(in_team);
    return team ? team->get_unit_list() : pooled_vector<unit*>();
}

team_type opponent_team(const unit& in_unit) { return battle_mgr::get_opponent_team_type(in_unit.team()); }

bool shield_unit(unit& in_receiver, BBNumber in_fraction, unit& in_source, float in_duration) {
    if (in_fraction.IsZeroOrBelow()) return false;
    // The amount follows the receiver's maximum, not the source's: a fraction of 0.2 on a unit
    // with 500 maximum HP gives a shield of 100, whoever cast it.
    return in_receiver.add_shield(in_receiver.hp_max() * in_fraction, true, {&in_source}, in_duration);
}

void shield_allies(unit& in_source, BBNumber in_fraction, float in_duration) {
    // The same test is made again for each unit, but here it saves gathering the team when there
    // is nothing to give.
    if (in_fraction.IsZeroOrBelow()) return;
    for (unit* ally : allies_of(in_source.team())) shield_unit(*ally, in_fraction, in_source, in_duration);
}

void shield_weakest_ally(unit& in_source, BBNumber in_fraction) {
    if (in_fraction.IsZeroOrBelow()) return;
    // The search can come back with null, and then nobody is shielded.
    if (unit* ally = weakest_ally(in_source)) shield_unit(*ally, in_fraction, in_source);
}

void heal_unit(unit& in_receiver, BBNumber in_fraction, unit& in_source) {
    if (in_fraction.IsZeroOrBelow()) return;
    // The receiver's bonuses change the local copy of the fraction, and must do so before the heal
    // uses it. Because heal_allies passes the plain fraction each time, one ally's bonus does not
    // carry over to the next.
    ns_ability::util_buff_heal::calc_buff(in_receiver, in_fraction);
    in_receiver.add_hp_ratio(in_fraction, false, {&in_source});
}

void heal_allies(unit& in_source, BBNumber in_fraction) {
    if (in_fraction.IsZeroOrBelow()) return;
    for (unit* ally : allies_of(in_source.team())) heal_unit(*ally, in_fraction, in_source);
}

void heal_weakest_ally(unit& in_source, BBNumber in_fraction) {
    if (in_fraction.IsZeroOrBelow()) return;
    if (unit* ally = weakest_ally(in_source)) heal_unit(*ally, in_fraction, in_source);
}

void heal_self_by_amount(unit& in_unit, BBNumber in_amount) {
    if (in_amount.IsZeroOrBelow()) return;
    // The bonuses work on an absolute amount here rather than on a fraction of maximum HP, since
    // the caller has derived the amount from damage.
    ns_ability::util_buff_heal::calc_buff(in_unit, in_amount);
    in_unit.add_hp(in_amount, {&in_unit});
}

bool buff_unit(unit& in_target, unit& in_maker, buff_index in_buff, BBNumber in_fraction, float in_duration,
               int in_stack_max) {
    if (in_fraction.IsZeroOrBelow()) return false;
    return util_buff::do_buff({.buff_index = in_buff,
                               .ratio = static_cast<float>(in_fraction),
                               .duration = in_duration,
                               .stack_max = in_stack_max},
                              in_target, &in_maker);
}

bool buff_team(team_type in_team, unit& in_maker, buff_index in_buff, BBNumber in_fraction,
               float in_duration) {
    if (in_fraction.IsZeroOrBelow()) return false;
    bool has_landed = false;
    // The call stands on the right of |=, which does not short-circuit, so the remaining units
    // still get the buff after the first one has landed.
    for (unit* target : allies_of(in_team))
        has_landed |= buff_unit(*target, in_maker, in_buff, in_fraction, in_duration);
    return has_landed;
}

void stack_attack(unit& in_unit, BBNumber in_fraction, int in_stack_max) {
    // The unit is both target and maker, and the buff does not run out, so the stack limit is what
    // bounds its growth.
    buff_unit(in_unit, in_unit, buff_index::ATK_ADD, in_fraction, ns_buff::buff_enum::DURATION_PERMANENT,
              in_stack_max);
}

void record_damage(const unit& in_source, const unit& in_target, const hurt_result& in_result) {
    ns_damage_meter::damage_meter_mgr::instance().on_damage(
        &in_source, -1, -1, -1, &in_target, in_result.hp_damage, in_result.shield_damage_absorbed);
}

}  // namespace ns_unit::trigger_effects
