// The hurt pipeline: read hurt() first, near the end of the file. How a hit is shown is in
// util_hurt_effect.cpp.
#include "game/battle/units/hits/util_hurt.h"

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"

namespace ns_unit::util_hurt {

namespace {

using ns_global_buff::global_buff_mgr;
using ns_scene::scene_mgr;

// The numbers that the two scripted intro scenes show. A range excludes its upper end.
constexpr int INTRO_BATTLE_MONSTER_DAMAGE = 999;
constexpr int INTRO_BATTLE_ALLY_DAMAGE_MIN = 100, INTRO_BATTLE_ALLY_DAMAGE_END = 500;
constexpr int INTRO_MONSTER_DAMAGE_MIN = 10, INTRO_MONSTER_DAMAGE_END = 30;

// Checked before anything is rolled or spent, so a hit that arrives during a pause or outside a
// running battle is dropped whole: no miss text, no number, and the marks of both units stay as
// they were.
bool is_battle_taking_hits() {
    const auto& game = game_info_mgr::instance();
    return ns_battle::battle_info_mgr::instance().is_battle_ing() && !game.is_pause() &&
           !game.is_pause_but_time_passed() && game.is_process_enable();
}

// A dodge earns the dodger two bonuses for its own next hit.
bool roll_dodge(unit& in_attacker, unit& in_target) {
    // A pending mark makes the dodge certain. consume() stands on the left so that the mark is
    // spent by this hit, and is_hit() is rolled only when there was no mark.
    unit_data& dodger = in_target.data();
    if (!dodger.dodge_next_hit_pending.consume() && util_damage::is_hit(in_attacker, in_target)) return false;
    dodger.critical_bonus_after_dodge_pending.set();
    dodger.damage_add_once_after_dodge_pending.set();
    return true;
}

// Called by roll_critical() once a critical is certain. The mark set here belongs to the attacker,
// and roll_dodge() reads it the next time that unit is itself the target.
void use_dodge_after_critical(unit& in_attacker) {
    constexpr auto cooldown = unit::cooltime_type::ABILITY_DODGE_AFTER_CRITICAL;
    const BBNumber chance =
        in_attacker.ability_container().get_ratio_convert(ability_index::DODGE_AFTER_CRITICAL_MYSELF);
    // Units without the ability, or still in its cooldown, leave before the roll. A failed roll
    // starts no cooldown, so the next critical may try again; a successful one blocks the ability
    // for 3 seconds.
    if (chance.IsZeroOrBelow() || in_attacker.is_exist_cooltime(cooldown)) return;
    if (!is_random_prob_ok(static_cast<float>(chance))) return;
    in_attacker.data().dodge_next_hit_pending.set();
    in_attacker.add_cooltime(cooldown, COOLTIME_DODGE_AFTER_CRITICAL);
}

// Has side effects, so it may run only once per hit: it spends the attacker's bonus from an
// earlier dodge, and a critical can earn the attacker a dodge of its own.
bool roll_critical(const unit_hurt_data& in_hit) {
    unit& attacker = *in_hit.unit_from;
    float prob_add = in_hit.critical_prob_add;
    // Read before the forced result below, so a hit that is forced not to be critical uses the
    // bonus up as well.
    if (attacker.data().critical_bonus_after_dodge_pending.consume()) {
        const auto& own = attacker.ability_container();
        prob_add +=
            static_cast<float>(own.get_ratio_convert(ability_index::CRITICAL_PROB_ADD_AFTER_DODGE_MYSELF));
    }
    if (in_hit.is_force_not_critical) return false;
    if (!util_damage::is_critical(attacker, *in_hit.unit_hurt, prob_add, in_hit.equipment.equipment_index))
        return false;
    use_dodge_after_critical(attacker);
    return true;
}

// A hit carries two debuff slots, and NONE marks an unused one. The attacker is handed on as the
// source of the buff.
void apply_debuff(const hit_debuff& in_debuff, unit& in_attacker, unit& in_target) {
    if (in_debuff.index == unit::buff_index::NONE) return;
    util_buff::do_buff({.buff_index = in_debuff.index,
                        .ratio = in_debuff.ratio,
                        .duration = in_debuff.duration,
                        .stack_max = in_debuff.stack_max},
                       in_target, &in_attacker);
}

// An area attack earns a damage bonus for the next attack. The first of a battle also cuts the running
// interval.
void note_area_attack(unit& in_attacker, int in_attack_group_id) {
    unit_data& data = in_attacker.data();
    // The group id is kept instead of a plain flag, because consume_attacker_marks() passes the
    // group of its own hit when it asks for this bonus.
    data.damage_add_once_after_attack_multi_pending_group_id = in_attack_group_id;
    // hurt() comes here for each target of an area attack. With three targets, the first call sets
    // the flag and the other two stop here, so the interval is cut once. The flag is set before
    // the interval is looked at, so the chance is also used up when no interval is running.
    if (std::exchange(data.atk_cooltime_sub_after_attack_multi_applied, true)) return;
    if (!in_attacker.is_exist_cooltime(unit::cooltime_type::ATTACK)) return;
    const auto& own = in_attacker.ability_container();
    const BBNumber seconds = own.get_ratio(ability_index::ATK_COOLTIME_SUB_AFTER_ATTACK_MULTI_MYSELF);
    in_attacker.sub_attack_cooltime_remain(static_cast<float>(seconds));
}

// Spends the attacker's one-shot bonuses and advances its stacks, even if the hit then does no damage.
damage_input consume_attacker_marks(const unit_hurt_data& in_hit, bool in_is_critical) {
    // Call this exactly once per hit: a second call would find the marks gone and advance both
    // stacks again. The initialisers run in the order written. In is_main, a hit with is_again
    // stops at the left operand and leaves the main-target mark of its group for another hit.
    unit_data& marks = in_hit.unit_from->data();
    const int target_id = in_hit.unit_hurt->id();
    return {
        .equipment_atk = in_hit.equipment.attack,
        .equipment_index = in_hit.equipment.equipment_index,
        .skill_ratio = in_hit.skill_ratio,
        .is_critical = in_is_critical,
        .is_main =
            !in_hit.equipment.is_again && marks.attack_group_main_target.consume(in_hit.attack_group_id),
        .is_area = in_hit.is_area,
        .is_penetration = in_hit.is_penetration,
        .damage_add_if_enemy_kill = marks.damage_add_if_enemy_kill_pending.consume(),
        .damage_add_once_after_hurt = marks.damage_add_once_after_hurt_pending.consume(),
        .damage_add_once_after_dodge = marks.damage_add_once_after_dodge_pending.consume(),
        .damage_add_once_after_attack_multi =
            marks.consume_damage_add_once_after_attack_multi_pending(in_hit.attack_group_id),
        .same_target_attack_stack = marks.update_same_target_attack_stack(target_id),
        .same_target_attack_stack_no_reset = marks.update_same_target_attack_stack_no_reset(target_id),
    };
}

// The two intro scenes bypass the formula and ignore in_input. In the intro battle a monster's hit
// counts 999 and any other 100 to 499; in the intro a monster's hit counts 10 to 29.
BBNumber calc_hit_damage(const unit& in_attacker, const unit& in_target, const damage_input& in_input) {
    const auto& scenes = scene_mgr::instance();
    if (scenes.is_current_scene_intro_battle()) {
        if (in_attacker.is_monster()) return INTRO_BATTLE_MONSTER_DAMAGE;
        return random_value(INTRO_BATTLE_ALLY_DAMAGE_MIN, INTRO_BATTLE_ALLY_DAMAGE_END);
    }
    if (scenes.is_current_scene_intro()) {
        if (in_attacker.is_monster()) return random_value(INTRO_MONSTER_DAMAGE_MIN, INTRO_MONSTER_DAMAGE_END);
        // Exactly the HP that the target has left, so the hit is deadly unless something absorbs
        // part of it.
        return in_target.hp();
    }
    return util_damage::calc_damage_battle(scenes.get_current_battle_scene_index(), in_attacker, in_target,
                                           in_input);
}

// Takes the damage from the target and reports what it cost, split into HP and shield. hurt()
// passes that split on to the abilities that follow.
hurt_result apply_damage(const unit_hurt_data& in_hit, BBNumber in_damage) {
    unit& attacker = *in_hit.unit_from;
    const auto& scenes = scene_mgr::instance();
    const bool is_only_shown =
        scenes.is_current_scene_intro_battle() || (scenes.is_current_scene_intro() && attacker.is_monster());
    // The target loses nothing and the damage meter hears nothing, but hurt() carries on and shows
    // the number. In the intro this holds only for hits by monsters; the others do real damage.
    if (is_only_shown) return {};

    // The extra damage against shields comes from the attacker's own ability and from its team's
    // buff. Both travel separately from in_damage, so the number shown later does not contain
    // them.
    const shield_damage on_shield{
        .is_double = in_hit.is_shield_double,
        .ratio_add =
            attacker.ability_container().get_ratio_convert(ability_index::DAMAGE_ADD_TO_SHIELD_MYSELF),
        .ratio_add_team = global_buff_mgr::instance().get_team_buff_ratio(
            ability_index::DAMAGE_ADD_TO_SHIELD_ALL, attacker.team()),
    };
    const hurt_result lost = in_hit.unit_hurt->hurt(in_damage, on_shield);
    // The meter gets the amounts that hurt() returned, not the damage that was calculated.
    ns_damage_meter::damage_meter_mgr::instance().on_damage(
        &attacker, in_hit.equipment.inventory_index, in_hit.equipment.equipment_index,
        in_hit.equipment.equipment_lv, in_hit.unit_hurt, lost.hp_damage, lost.shield_damage_absorbed);
    return lost;
}

// The number is the whole damage, also when a shield took it.
void show_damage(const unit_hurt_data& in_hit, BBNumber in_damage, bool in_is_critical) {
    // A divided hit ignores the delay. A count of 1 or less takes the other branch, where a delay
    // of 0 shows the number at once.
    if (in_hit.hurt_effect_divide_count > 1) {
        dispatch_hurt_effect_divided(*in_hit.unit_hurt, in_damage, in_hit.unit_from, in_is_critical,
                                     in_hit.hurt_effect_divide_count);
    } else {
        dispatch_hurt_effect_delayed(*in_hit.unit_hurt, in_damage, in_hit.unit_from, in_is_critical,
                                     in_hit.hurt_effect_delay_sec);
    }
}

// A boss's hit shakes the whole team.
void flinch(const unit_hurt_data& in_hit) {
    // Only hurt() calls this, and only for a target that is still alive after a possible revival.
    auto react = [&](unit* in_unit) {
        in_unit->do_after_hurt(*in_hit.unit_from, in_hit.skill_index);
        in_unit->set_state_hurt();
    };
    // With a boss, each unit in the target's team list reacts to the same attacker and skill,
    // though only one was hit. Without a team nobody reacts.
    if (!in_hit.unit_from->is_boss_all()) return react(in_hit.unit_hurt);
    if (const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_hit.unit_hurt->team()))
        std::ranges::for_each(team->get_unit_list(), react);
}

// dead() has the last word: when it returns false, the killer's follow-up is not run. The killer
// may be null, and then the death counts for nobody.
bool kill(unit& in_victim, unit* in_killer, int in_attack_group_id) {
    if (!in_victim.dead()) return false;
    if (in_killer) in_killer->do_after_enemy_kill(in_attack_group_id);
    return true;
}

void use_ability_after_attack(const unit_hurt_data& in_hit, const damage_input& in_input, BBNumber in_damage,
                              const hurt_result& in_lost) {
    // The target's abilities come first and run for every attack type, also when the target has
    // just died.
    util_ability_after_hurt::use_ability(*in_hit.unit_hurt, in_hit.unit_from,
                                         {.damage = in_damage,
                                          .attack_type = in_hit.attack_type,
                                          .hp_damage = in_lost.hp_damage,
                                          .shield_damage_absorbed = in_lost.shield_damage_absorbed,
                                          .is_shield_broken = in_lost.is_shield_broken});

    // Hits of these three types do not set off the attacker's own after-attack abilities.
    const bool is_side_effect = in_hit.attack_type == unit_enum::attack_type::SKILL_DPS ||
                                in_hit.attack_type == unit_enum::attack_type::SKILL_UNABLE_DODGE ||
                                in_hit.attack_type == unit_enum::attack_type::SUB;
    if (!is_side_effect)
        util_ability_after_attack::use_ability(in_hit, in_damage, in_input.is_main, in_input.is_critical);
}

}  // namespace

// The order matters: the dodge and critical rolls come first, then debuffs, the attacker's marks,
// the damage, the loss of shield and HP, a possible revival, and only then death or flinching.
// Abilities run last because they need the result of all of it.
bool hurt(const unit_hurt_data& in_hit) {
    if (!in_hit.unit_from || !in_hit.unit_hurt || !is_battle_taking_hits()) return false;
    unit& attacker = *in_hit.unit_from;
    unit& target = *in_hit.unit_hurt;
    if (!target.is_hurt_enable()) return false;
    // Shakes the camera and reports a zero, without a sound. Nothing is rolled and no mark is
    // spent.
    if (!in_hit.is_real) {
        hurt_effect(target, BBNumber::Zero, &attacker, false);
        return true;
    }

    // Does it land, and how?
    if (roll_dodge(attacker, target)) {
        // Leaving here keeps the attacker's one-shot bonuses and stacks untouched, so they wait
        // for a hit that lands.
        miss_effect(target, attacker, in_hit.hit_rect);
        return false;
    }
    const bool is_critical = roll_critical(in_hit);
    apply_debuff(in_hit.debuff, attacker, target);  // before the damage, so this hit profits from them
    apply_debuff(in_hit.debuff_2, attacker, target);

    // How much?
    const damage_input input = consume_attacker_marks(in_hit, is_critical);
    // After the marks were consumed, so that this hit does not meet the bonus it has just earned.
    if (in_hit.is_area) note_area_attack(attacker, in_hit.attack_group_id);
    const BBNumber damage = calc_hit_damage(attacker, target, input);
    // The debuffs and the spent marks stay in effect even though the hit now counts as failed.
    if (damage.IsZeroOrBelow()) return false;

    // Shield, HP, and what follows from them.
    const hurt_result lost = apply_damage(in_hit, damage);
    ns_team::team_mgr::instance().reset_attack_none_time(attacker.team());
    // Must come before is_dead() is asked below: a target that is revived here flinches instead of
    // dying, and its killer gets no kill. The result can be ignored because is_dead() tells the
    // same.
    use_revival_once(target);
    show_damage(in_hit, damage, is_critical);
    if (target.is_dead())
        kill(target, &attacker, in_hit.attack_group_id);
    else
        flinch(in_hit);
    use_ability_after_attack(in_hit, input, damage, lost);
    return true;
}

bool hurt(unit& in_target, const ns_bullet::bullet_obj_data& in_bullet) {
    return hurt(unit_hurt_data::from_bullet(in_target, in_bullet));
}

// False covers two cases, a unit that still has HP and one that was just revived. The revival is
// tried before kill(), as in hurt().
bool check_dead_after_direct_hurt(unit& in_unit, unit* in_unit_from) {
    if (!in_unit.is_dead() || use_revival_once(in_unit)) return false;
    // Damage over time can outlast the unit that caused it. A source that is dead by now gets no
    // follow-up for the kill.
    unit* killer = in_unit_from && !in_unit_from->is_dead() ? in_unit_from : nullptr;
    return kill(in_unit, killer, unit_data::ATTACK_GROUP_ID_NONE);
}

// Safe to call after any damage, since a living unit leaves at once. The use is counted per team,
// not per unit.
bool use_revival_once(unit& in_unit) {
    if (!in_unit.is_dead()) return false;
    auto* team = ns_battle::battle_mgr::instance().get_team(in_unit.team());
    if (!team || team->revival_once_used()) return false;
    // The team ratio is a factor: 1.3 gives back 30 % of the HP.
    const BBNumber factor =
        global_buff_mgr::instance().get_team_buff_ratio(ability_index::REVIVAL_ONCE, in_unit.team());
    // The flag is set only after the HP was really given. If add_hp_ratio() refuses, the team
    // keeps its revival and the caller goes on with the death. With a factor of 1.3 the ratio
    // passed is 0.3.
    if (!in_unit.add_hp_ratio(factor - BBNumber::One, true)) return false;
    team->set_revival_once_used();
    return true;
}

}  // namespace ns_unit::util_hurt
