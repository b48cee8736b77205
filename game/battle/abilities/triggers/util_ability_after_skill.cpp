/*
 * Carries out what a unit's abilities add once it has used a skill. use_ability raises the
 * caster's stored use count, then grants shields, heals and buffs at once, sized mostly by the
 * caster's own ability ratios. Repeating the skill and striking one more enemy come later: they go
 * through schedule_follow_up, which runs a function on a copy of the cast and reads from its bool
 * result whether the battle's action pause still has to be released. The use count decides which
 * casts trigger the every-so-many-uses effects, so it has to rise before anything reads it.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/numbers.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/trigger_effects.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/timer_helper.h"

namespace ns_unit::util_ability_after_skill {

using namespace trigger_effects;
using enum ability_index;
using timer_type = ns_timer::timer_enum::type;

namespace {

constexpr float SHIELD_ADD_ALL_WHEN_SKILL_USE_AND_HP_LOW_MYSELF_HP_RATIO = 0.5f;
// Also the smallest interval that schedule_skill_repeats accepts.
constexpr int SKILL_USE_COUNT_TRIGGER_EVERY = 2;
// Seconds.
constexpr float DURATION_ATK_ADD_ALL_AFTER_SKILL_USE = 5;
// The base time; the caster's duration ability adds its seconds to it.
constexpr float DURATION_DODGE_ADD_ALL_AFTER_SKILL_USE = 3;
constexpr float DURATION_SHIELD_ADD_TO_ALL_WHEN_SKILL_TIMED = 5;
constexpr float DURATION_HURT_REDUCE_SINGLE_TARGET_AFTER_SKILL_USE = 5;
constexpr float FOLLOW_UP_DELAY_SEC = 1;

// in_use_count already includes the present skill, so the first use passes 1.
void add_shields_and_heals(unit& in_caster, int in_use_count) {
    shield_weakest_ally(in_caster, own_fraction(in_caster, SHIELD_ADD_TO_MIN_HP_TARGET_WHEN_SKILL_MYSELF));
    heal_weakest_ally(in_caster, own_fraction(in_caster, HEAL_AFTER_SKILL_USE_MYSELF));
    shield_allies(in_caster, own_fraction(in_caster, SHIELD_ADD_TO_ALL_WHEN_SKILL_MYSELF));
    // A separate grant with its own ratio and a time limit: a caster with both abilities gives
    // both shields.
    shield_allies(in_caster, own_fraction(in_caster, SHIELD_ADD_TO_ALL_WHEN_SKILL_TIMED_MYSELF),
                  DURATION_SHIELD_ADD_TO_ALL_WHEN_SKILL_TIMED);
    // The ratio is read after the heal above, so healing that reached the caster already counts.
    // Exactly half HP still qualifies.
    if (in_caster.hp_ratio() <= SHIELD_ADD_ALL_WHEN_SKILL_USE_AND_HP_LOW_MYSELF_HP_RATIO)
        shield_allies(in_caster, own_fraction(in_caster, SHIELD_ADD_TO_ALL_WHEN_SKILL_USE_AND_HP_LOW_MYSELF));
    // Fires on uses 2, 4, 6 and so on.
    if (in_use_count % SKILL_USE_COUNT_TRIGGER_EVERY == 0) {
        shield_unit(in_caster,
                    own_fraction(in_caster, SHIELD_ADD_TO_MYSELF_WHEN_SKILL_USE_SECOND_TIMES_MYSELF),
                    in_caster);
    }
}

// The team's record gives the bonus per use and, as its sub-ratio, the most that it adds up to.
void add_atk_buff_soldier_stack(unit& in_caster) {
    // The record belongs to the team, not to the caster, and is null when the team has no such
    // bonus.
    const auto* record = ns_global_buff::global_buff_mgr::instance().get_multi_data(
        ATK_ADD_SOLDIER_WHEN_SKILL_USE, in_caster.team());
    if (!record || !in_caster.is_soldier()) return;
    // The cap divided by the bonus gives the stack limit: 20 over 5 makes 4. Rounding keeps a
    // quotient such as 3.9999 from losing a stack in the cast to int, and one that rounds to 0
    // still allows 1 stack.
    const BBNumber stacks = rounded_even(static_cast<float>(record->ratio_sub / record->ratio));
    stack_attack(in_caster, record->ratio_real(), std::max(1, static_cast<int>(stacks)));
}

void add_buffs(unit& in_caster) {
    buff_team(in_caster.team(), in_caster, buff_index::ATK_ADD,
              own_fraction(in_caster, ATK_ADD_ALL_AFTER_SKILL_USE_MYSELF),
              DURATION_ATK_ADD_ALL_AFTER_SKILL_USE);
    add_atk_buff_soldier_stack(in_caster);

    // The extra duration is read only inside this branch, so without the dodge bonus itself the
    // duration ability has no effect.
    if (const BBNumber dodge = own_fraction(in_caster, DODGE_ADD_ALL_AFTER_SKILL_USE_MYSELF);
        !dodge.IsZero()) {
        // Used as plain seconds: a ratio of 2 makes the buff last 3 + 2 = 5 seconds.
        const BBNumber extra_sec = own_ratio(in_caster, DODGE_ADD_ALL_AFTER_SKILL_USE_DURATION_ADD_MYSELF);
        buff_team(in_caster.team(), in_caster, buff_index::DODGE_ADD, dodge,
                  DURATION_DODGE_ADD_ALL_AFTER_SKILL_USE + static_cast<float>(extra_sec));
    }
    const BBNumber reduction =
        own_fraction(in_caster, DAMAGE_HURT_REDUCE_ADD_ALL_SINGLE_TARGET_AFTER_SKILL_USE_MYSELF);
    // Returning here is fine only while this is the last effect; a step added below would be
    // skipped for casters without the reduction.
    if (reduction.IsZero()) return;
    for (unit* ally : allies_of(in_caster.team())) {
        ally->set_hurt_reduce_single_target_after_skill_use(
            static_cast<float>(reduction), DURATION_HURT_REDUCE_SINGLE_TARGET_AFTER_SKILL_USE);
    }
}

// Runs a follow-up a second later if the caster still lives; in a skipped battle at once. Its timer holds the
// battle's action pause, so a follow-up that finds nothing to do releases the pause itself.
void schedule_follow_up(timer_type in_timer, unit& in_caster, const skill_cast& in_cast,
                        bool (*in_follow_up)(unit&, const skill_cast&)) {
    // Read when the timer is started and kept by the callback, so the delay and the story check
    // below follow the same mode.
    const bool is_skipping = ns_battle::battle_info_mgr::instance().is_battle_skip_ing();
    // The callback keeps its own copy of the cast, because the caller's object may be gone a
    // second later. The caster is held by reference, so the unit must outlive the timer. During a
    // story the callback starts a new timer and asks again after another full delay.
    ns_timer::timer_helper::instance().start_using_sec(
        in_timer, is_skipping ? 0 : FOLLOW_UP_DELAY_SEC, false, in_caster, [=, &in_caster] {
            // No hit lands while a boss's story interrupts the fight.
            if (!is_skipping && game_info_mgr::instance().is_pause_but_time_passed())
                return schedule_follow_up(in_timer, in_caster, in_cast, in_follow_up);
            // A follow-up may return true only if what it started will end the pause, since
            // nothing is released here in that case. A dead caster counts as not having acted, and
            // the follow-up isn't called.
            const bool did_act = !in_caster.is_dead() && in_follow_up(in_caster, in_cast);
            if (!did_act) ns_battle::battle_info_mgr::instance().refresh_action_ing_end();
        });
}

// Hits those of the skill's targets that still stand, without its debuffs.
bool repeat_skill(unit& in_caster, const skill_cast& in_cast) {
    pooled_vector<unit*> targets;
    // The targets were chosen before the delay, so by now a reference can be empty or its unit
    // dead.
    for (const ref<unit>& target : in_cast.targets) {
        if (target && !target->is_dead()) targets.push_back(target.get());
    }
    // Ratio, shield doubling and added critical chance come from the first cast, so the repeat
    // doesn't work them out anew. The area override looks at the caster's target count, not at how
    // many targets are left.
    return unit_mgr::use_skill(in_caster, targets,
                               {.skill_index = in_cast.skill_index,
                                .ratio = in_cast.ratio,
                                .is_shield_double = in_cast.is_shield_double,
                                .critical_prob_add = in_cast.critical_prob_add,
                                .is_retrigger = true,
                                .is_area_override = in_caster.target_count() < 1});
}

// The two repeat abilities are tested independently, so one use can schedule a follow-up for each.
// A cast without a skill or without targets has nothing to repeat.
void schedule_skill_repeats(unit& in_caster, const skill_cast& in_cast, int in_use_count) {
    if (in_cast.skill_index == ns_skill::skill_enum::index::NONE || in_cast.targets.empty()) return;

    // The ratio is an interval in uses: 3 repeats on uses 3, 6 and 9. The lower limit raises 1 to
    // 2 and also keeps a fraction such as 0.5, which casts to 0, from becoming the divisor.
    const BBNumber every = own_ratio(in_caster, SKILL_USE_WHEN_SKILL_USE_SECOND_TIMES_MYSELF);
    if (!every.IsZero() &&
        in_use_count % std::max(static_cast<int>(every), SKILL_USE_COUNT_TRIGGER_EVERY) == 0)
        schedule_follow_up(timer_type::SKILL_USE_AGAIN_DELAY, in_caster, in_cast, repeat_skill);

    const auto* by_chance = in_caster.ability_container().get_ability_stat_data(SKILL_USE_AGAIN_MYSELF);
    if (by_chance && by_chance->is_enable_use())
        schedule_follow_up(timer_type::SKILL_USE_AGAIN_DELAY, in_caster, in_cast, repeat_skill);
}

// Hits the weakest enemy that the skill did not target.
bool attack_sub(unit& in_caster, const skill_cast& in_cast) {
    pooled_vector<unit*> candidates = allies_of(opponent_team(in_caster));
    // Compares addresses only, so a target that died during the delay needs no special care, and
    // an empty reference matches no enemy.
    std::erase_if(candidates, [&](const unit* in_enemy) {
        return std::ranges::any_of(in_cast.targets,
                                   [&](const ref<unit>& in_hit) { return in_hit.get() == in_enemy; });
    });
    unit* victim = ns_team::util_team_abstract::find_unit_min_hp_ratio(candidates);
    // Returning false here, as with damage of zero below, lets schedule_follow_up release the
    // pause.
    if (!victim) return false;
    const auto ratio = static_cast<float>(own_fraction(in_caster, ATTACK_SUB_AFTER_SKILL_USE_MYSELF));
    const BBNumber damage = util_damage::calc_damage_dps(in_caster, *victim, ratio);
    if (damage.IsZeroOrBelow()) return false;

    // The hit comes first because the record and the after-hurt abilities need its result. The
    // death check stays last, and its answer becomes the return value.
    const hurt_result result = victim->hurt(damage, {.is_double = true});
    record_damage(in_caster, *victim, result);
    util_hurt::hurt_effect(*victim, damage, &in_caster, false);
    util_ability_after_hurt::use_ability(
        *victim, &in_caster,
        {.damage = damage, .attack_type = unit_enum::attack_type::SUB, .hp_damage = result.hp_damage});
    // A survivor doesn't change its state, so nothing else would end the pause.
    return util_hurt::check_dead_after_direct_hurt(*victim, &in_caster);
}

}  // namespace

// Call it once per skill use, as each call advances the counter.
void use_ability(unit& in_caster, const skill_cast& in_cast) {
    // Raised before use: a count of 0 would pass the modulo tests and trigger the second-use
    // effects on the first skill.
    const int use_count = ++in_caster.data().skill_use_count;
    add_shields_and_heals(in_caster, use_count);
    add_buffs(in_caster);
    schedule_skill_repeats(in_caster, in_cast, use_count);
    // Tested before scheduling, so a caster without the ability doesn't hold up the battle for a
    // second.
    if (!own_ratio(in_caster, ATTACK_SUB_AFTER_SKILL_USE_MYSELF).IsZero())
        schedule_follow_up(timer_type::ATTACK_SUB_AFTER_SKILL_USE_DELAY, in_caster, in_cast, attack_sub);
}

}  // namespace ns_unit::util_ability_after_skill
