// The damage formula: read damage_formula::calc() first. What a named ability does to the value (multiply,
// add, divide) is set by its row in the ability table; this file only says which apply, when, and in which
// order.
#include "game/battle/units/hits/util_damage.h"

#include <algorithm>
#include <cmath>

#include "engine/base/format_text.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_condition.h"
#include "game/battle/abilities/triggers/util_ability_per_sec.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/util_ratio_offset.h"
#include "game/battle/units/hits/util_damage_debug.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/stats/util_stat_formula.h"
#include "game/battle/units/unit.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "game/roster/soldiers/tables/soldier_data.h"

namespace ns_unit::util_damage {

namespace {

namespace operation = ns_ability::util_operation;
using ns_equipment::equipment_mgr;
using item_type = ns_equipment::equipment_enum::type;

// The damage is rounded up, so a float's error would turn 100 * 0.8f into 81. Six decimals remove it.
BBNumber exact_ratio(float in_ratio) { return std::round(in_ratio * 1e6) / 1e6; }

// Carries one running number, value_, through the steps of a single hit: calc_attack sets it and
// the later steps change it in place. The object keeps references to the units and the hit, so it
// must not outlive them; both callers use it as a temporary.
class damage_formula {
  public:
    damage_formula(ns_scene::scene_enum::index in_scene, const unit& in_attacker, const unit& in_target,
                   const damage_input& in_hit, std::string* out_trace = nullptr)
        : scene_(in_scene), attacker_(in_attacker), target_(in_target), hit_(in_hit), trace_(out_trace) {}

    BBNumber calc() {
        calc_attack();
        trace("ATTACK");
        // Leaving here keeps the minimum of 1 at the end from giving damage to an attacker whose
        // attack is zero.
        if (value_.IsZeroOrBelow()) return BBNumber::Zero;
        calc_buff_atk();
        trace("ATTACK_BUFFS");

        // The critical roll is not made here; its outcome arrives with the hit. Only the
        // multiplier is worked out at this point.
        if (hit_.is_critical) value_ *= calc_critical_multiplier(attacker_, hit_.equipment_index);
        trace("CRITICAL");
        calc_damage_add();
        trace("DAMAGE_BONUSES");

        // A penetrating hit skips the target's reductions and its defence together, but still gets
        // the debuff and enrage factors below.
        if (!hit_.is_penetration) {
            calc_damage_hurt_reduce();
            const float defence = calc_damage_reduce_ratio(target_, attacker_);
            // Penetration takes away a share of the defence, not of the damage. With defence 0.3
            // and penetration 0.5 the factor is 1 - 0.3 * 0.5 = 0.85, so 100 becomes 85.
            multiply(1 - defence * (1 - calc_penetration_ratio(team_)));
        }
        trace("DEFENCE");
        multiply(1 + target_.data().damage_add_ratio());  // debuffs on the target
        // An enrage ratio below 1 counts as 1, so this step can raise the damage but never lower
        // it.
        multiply(std::max(ns_battle::enrage_mgr::instance().get_ratio(attacker_.unit_type()), 1.0f));
        trace("DEBUFFS_AND_ENRAGE");
        // Rounding comes last, so fractions survive all the steps before it: 84.2 becomes 85. A
        // value that the steps brought down to 0 still deals 1.
        return BBNumber::Max(BBNumber::Ceiling(value_), BBNumber::One);
    }

  private:
    using enum ability_index;

    void trace(std::string_view in_step) {
        if (trace_) *trace_ += format_text("[{0}] = {1}\n", in_step, value_.ToString());
    }

    // The hero hits with a backpack weapon, everybody else with the ATTACK stat. Each half of a team is
    // scaled by the strength of the other.
    void calc_attack() {
        if (attacker_.is_hero()) {
            // The hero's attack comes ready in the hit. This branch returns early, so skill_ratio
            // and the arena factor below have no effect on the hero.
            value_ = hit_.equipment_atk;
            // A correction of 1 or more is ignored, so it can only weaken the weapon.
            if (weapon_ && weapon_->target_correction < 1) multiply(weapon_->target_correction);
            multiply_if_positive(ns_battle::util_ratio_offset::calc_ratio_offset_soldier(team_));
            return;
        }
        value_ = attacker_.stat().attack();
        // A ratio of 0 or less, such as the default -1, means a plain attack at full strength; the
        // one-shot bonus inside is then not used either.
        if (hit_.skill_ratio > 0) {
            BBNumber ratio = exact_ratio(hit_.skill_ratio);
            // The bonus is added to the skill ratio instead of multiplying the result: a ratio of
            // 1.5 and a bonus of 0.5 give 2 times the attack, not 2.25.
            if (hit_.damage_add_once_after_attack_multi)
                ratio += own_.get_ratio_convert(DAMAGE_ADD_ONCE_AFTER_ATTACK_MULTI_MYSELF);
            value_ *= ratio;
        }
        // Monsters are done here; the backpack offset and the arena factor are for soldiers only.
        if (!attacker_.is_soldier()) return;
        multiply_if_positive(ns_battle::util_ratio_offset::calc_ratio_offset_backpack(team_));
        if (ns_scene::scene_mgr::is_scene_pvp(scene_)) {
            using ns_pvp::util_battle_ratio_pvp;
            // The factor depends on the current arena round, and a value of 0 or less leaves the
            // attack as it is.
            multiply_if_positive(
                exact_ratio(util_battle_ratio_pvp::atk_mul(util_battle_ratio_pvp::current_round())));
        }
    }

    // Abilities that depend on the situation come first, then the stacking ones, then the lasting
    // ones, each working on the value left by the step before. The stacking abilities get their
    // factor from util_ability_per_sec, which is why they go through apply_ratio and not through
    // the team lists.
    void calc_buff_atk() {
        namespace stacks = util_ability_per_sec;
        apply_team(util_ability_condition::make_atk_ability_list(team_, attacker_.unit_type(), scene_,
                                                                 target_, attacker_.hp_ratio()));
        apply_ratio(ATK_ADD_ALL_STACK_PER_SEC, stacks::get_atk_add_all_per_sec_ratio(team_));
        apply_ratio(ATK_ADD_ALL_PER_FLOOR_STACK, stacks::get_atk_add_all_per_floor_ratio(team_));
        apply_ratio(ATK_ADD_ALL_AFTER_ENEMY_KILL_STACK_2,
                    stacks::get_atk_add_all_after_enemy_kill_ratio(team_));
        apply_team(util_ability_condition::make_atk_lasting_ability_list(team_, attacker_.unit_type()));
        // If the abilities push the attack below zero, it stops at 0 so that later factors never
        // work on a negative number. Such a hit still ends as 1 in calc().
        value_ = BBNumber::Max(value_, BBNumber::Zero);
    }

    // Team bonuses come before the attacker's own. Each works on the value that the previous one
    // left, so bonuses that multiply compound: 1.2 and then 1.5 give 1.8, not 1.7.
    void calc_damage_add() {
        calc_damage_add_team_base();
        calc_damage_add_team_backpack();
        apply_team(util_ability_condition::make_damage_add_team_ability_list(target_));

        apply_own(DAMAGE_ADD_MYSELF);
        calc_damage_add_hurt_hp_convert_myself();
        calc_damage_add_hurt_hp_convert_team();
        for (auto bonus : util_ability_condition::make_damage_add_myself_ability_list(scene_, team_, target_,
                                                                                      hit_.is_area))
            apply_own(bonus);
        calc_damage_add_attack_gate();

        // The three one-shot bonuses are gated by flags in the hit, not by the attacker's present
        // state, because the hit has already consumed them.
        if (hit_.damage_add_if_enemy_kill) apply_own(DAMAGE_ADD_ONCE_AFTER_ENEMY_KILL_MYSELF);
        if (hit_.damage_add_once_after_hurt) apply_own(DAMAGE_ADD_ONCE_AFTER_HURT_MYSELF);
        if (hit_.damage_add_once_after_dodge) apply_own(DAMAGE_ADD_ONCE_AFTER_DODGE_MYSELF);
        // The count must be exactly 1: at 0, or from the second use on, nothing is added.
        apply_team_if(attacker_.is_soldier() && attacker_.data().skill_use_count == 1,
                      DAMAGE_ADD_SOLDIER_FIRST_SKILL_IN_BATTLE);

        // The two abilities read different counters from the hit, so each grows at its own pace
        // when the attacker changes targets.
        apply_own_stacks(DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_RESET_IF_TARGET_CHANGE_MYSELF,
                         hit_.same_target_attack_stack);
        apply_own_stacks(DAMAGE_ADD_WHEN_ATTACK_SAME_ENEMY_MYSELF, hit_.same_target_attack_stack_no_reset);
    }

    void calc_damage_add_team_base() {
        // The lookups by equipment type and by faction need the soldier's table row; a unit
        // without one goes straight on to the general bonuses.
        if (soldier_) {
            apply_team({converter_ability_damage_add::get_ability_soldier(soldier_->equipment_type),
                        converter_ability_damage_add::get_ability_soldier(soldier_->faction)});
        }
        apply_team(DAMAGE_ADD_ALL);
        apply_team_if(attacker_.is_soldier(), DAMAGE_ADD_SOLDIER);
    }

    void calc_damage_add_team_backpack() {
        // The list starts with the mimic bonus, and the backpack then appends to it what its items
        // call for, so one call applies them together.
        ns_ability::ability_list bonuses{DAMAGE_ADD_ALL_PER_MIMIC_KILL};
        backpack_.append_damage_add_ability_backpack(team_, bonuses);
        apply_team(bonuses);
    }

    // Half a percent of damage for each percent of HP lost, up to the ability's ratio.
    void calc_damage_add_hurt_hp_convert_myself() {
        const BBNumber cap = own_.get_ratio_convert(HURT_HP_CONVERT_TO_ATK_MYSELF);
        if (cap.IsZeroOrBelow()) return;
        // With 40% of HP left, 0.6 is lost and converts to 0.3. A cap of 0.2 holds the bonus to
        // 0.2, which apply_bonus turns into the factor 1.2.
        apply_bonus(HURT_HP_CONVERT_TO_ATK_MYSELF,
                    BBNumber::Min(hp_lost() * HURT_HP_CONVERT_ATK_PER_HP_LOST, cap));
    }

    // The record's sub-ratio of damage for each ratio of HP lost.
    void calc_damage_add_hurt_hp_convert_team() {
        if (!attacker_.is_soldier()) return;
        const auto* record = team_buffs_.get_multi_data(HURT_HP_CONVERT_TO_ATK_SOLDIER, team_);
        // Besides skipping an unset record, this check keeps the division below from dividing by
        // zero.
        if (!record || record->ratio_real().IsZeroOrBelow()) return;
        // There are no whole steps and no cap: with ratio 0.1, sub-ratio 0.05 and 0.25 of HP lost,
        // the bonus is 0.25 * 0.05 / 0.1 = 0.125.
        apply_bonus(HURT_HP_CONVERT_TO_ATK_SOLDIER,
                    hp_lost() * record->ratio_sub_real() / record->ratio_real());
    }

    // Bonuses that depend on the weapon, the backpack and the target.
    void calc_damage_add_attack_gate() {
        // weapon is the item that made this hit, while is_packed asks whether the team's backpack
        // holds an item of that type. The conditions are independent, so one sword hit on a front
        // target can earn both the weapon bonus and the backpack bonus. A hit without an item has
        // type NONE and fails the weapon checks.
        const item_type weapon = weapon_ ? weapon_->type : item_type::NONE;
        const bool is_chaos = soldier_ && soldier_->faction == unit_enum::faction::CHAOS;
        const bool is_front = target_.formation_type() == unit_enum::formation_type::FRONT;
        const bool is_back = target_.formation_type() == unit_enum::formation_type::BACK;
        const bool is_area = hit_.is_area;
        auto is_packed = [&](item_type in_type) { return backpack_.is_exist_type(team_, in_type); };

        apply_team_if(is_chaos && !target_.is_shield_exist(),
                      DAMAGE_ADD_TO_ENEMY_NO_SHIELD_SOLDIER_USING_FACTION_CHAOS);
        apply_team_if(weapon == item_type::SWORD && is_front, DAMAGE_ADD_FRONT_WHEN_ATTACK_SWORD);
        // is_main is false by default, so an axe hit counts as one on a secondary target unless
        // the caller marks it as the main one.
        apply_team_if(weapon == item_type::AXE && !hit_.is_main, DAMAGE_ADD_AX_TO_SUB_TARGET);
        apply_team_if(weapon == item_type::BOW && is_back, DAMAGE_ADD_BACK_WHEN_ATTACK_BOW);
        apply_team_if(weapon == item_type::WAND && is_area, DAMAGE_ADD_WAND_TO_AREA);
        apply_team_if(is_front && is_packed(item_type::SWORD),
                      DAMAGE_ADD_FRONT_ALL_WHEN_SWORD_EXIST_IN_BACKPACK);
        apply_team_if(is_back && is_packed(item_type::BOW), DAMAGE_ADD_BACK_ALL_WHEN_BOW_EXIST_IN_BACKPACK);
        apply_team_if(is_area && backpack_.calc_count_ranged(team_) >= 2,
                      DAMAGE_ADD_AREA_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK);
        apply_team_if(is_area && is_packed(item_type::STAFF),
                      DAMAGE_ADD_AREA_ALL_WHEN_STAFF_EXIST_IN_BACKPACK);
        apply_team_if(weapon == item_type::STAFF && target_.has_debuff(),
                      DAMAGE_ADD_TO_ENEMY_DEBUFF_WHEN_ATTACK_STAFF);
        apply_team_if(is_chaos && target_.has_debuff(),
                      DAMAGE_ADD_TO_DEBUFF_TARGET_SOLDIER_USING_FACTION_CHAOS);
    }

    // The target's reductions divide the damage in two layers: those from growth (relics, jewels, talents)
    // add up, and those from skills multiply.
    void calc_damage_hurt_reduce() {
        // The sum holds fractions and gets its 1 added at the division; the product holds whole
        // factors and therefore starts at 1.
        BBNumber growth_sum, skill_product = BBNumber::One;
        operation::collect_hurt_reduce_ratio_layered(
            target_.team(),
            util_ability_condition::make_damage_hurt_reduce_ability_list(scene_, target_, hit_.is_area),
            growth_sum, skill_product);

        if (const auto* low_hp =
                team_buffs_.get_multi_data(DAMAGE_HURT_REDUCE_ADD_WHEN_HP_LOW, target_.team())) {
            // In this record ratio_real is the HP threshold and ratio_sub_real the reduction. A
            // reduction outside the open range 0 to 1 is ignored.
            const BBNumber cut = low_hp->ratio_sub_real();
            // The HP ratio is rounded before the comparison, because 0.3f is slightly more than
            // 0.3 and a target standing exactly on the threshold could miss its reduction.
            if (exact_ratio(target_.hp_ratio()) <= low_hp->ratio_real() && cut > 0 && cut < 1)
                growth_sum += cut;
        }
        for (auto reduction : util_ability_condition::make_damage_hurt_reduce_myself_ability_list(target_)) {
            // These come as whole factors such as 1.2, not as fractions. A factor of 1 or less is
            // dropped, so it can't raise the damage.
            const BBNumber factor = target_.ability_container().get_ratio_convert(reduction, true, true);
            if (factor > BBNumber::One) skill_product *= factor;
        }
        // The timed reduction is a fraction and protects against single-target hits only.
        if (const float timed = target_.hurt_reduce_single_target_ratio(); timed > 0 && !hit_.is_area)
            skill_product *= exact_ratio(1 + timed);

        // Dividing gives diminishing returns: a growth sum of 1 halves the damage instead of
        // removing it. With a sum of 0.25 and a product of 1.6, 100 becomes 80 and then 50.
        value_ = ns_buff::buff_mgr::calc_buff_divide(value_, BBNumber::One + growth_sum);
        value_ = ns_buff::buff_mgr::calc_buff_divide(value_, skill_product);
    }

    // 0 at full HP, and rounded so that a float's error doesn't leak into the converted bonuses.
    BBNumber hp_lost() const { return exact_ratio(1 - attacker_.hp_ratio()); }

    // ---- ways to change the value; an ability that is not held changes nothing
    void multiply(float in_factor) {
        if (in_factor != 1) value_ *= exact_ratio(in_factor);
    }
    // Zero or less is read as "no factor set" and skipped; multiplying by it would wipe out the
    // damage.
    void multiply_if_positive(BBNumber in_factor) {
        if (!in_factor.IsZeroOrBelow()) value_ *= in_factor;
    }
    void apply_team(ability_index in_index) { operation::calc_operation_real(in_index, team_, value_); }
    void apply_team(const ns_ability::ability_list& in_list) {
        operation::calc_operation_real(value_, team_, in_list);
    }
    void apply_team_if(bool in_condition, ability_index in_index) {
        if (in_condition) apply_team(in_index);
    }
    // The caller supplies the factor and the ability's row still decides the operation, unlike
    // apply_team, which passes no factor.
    void apply_ratio(ability_index in_index, BBNumber in_factor) {
        if (!in_factor.IsZeroOrBelow()) operation::calc_operation_real(in_index, in_factor, value_);
    }
    // Takes a fraction and hands on a whole factor: 0.3 becomes 1.3.
    void apply_bonus(ability_index in_index, BBNumber in_fraction) {
        if (!in_fraction.IsZeroOrBelow()) apply_ratio(in_index, BBNumber::One + in_fraction);
    }
    void apply_own(ability_index in_index) { apply_bonus(in_index, own_.get_ratio_convert(in_index)); }
    // Stacks add up and do not compound: a ratio of 0.1 with 3 stacks gives the factor 1.3, not
    // 1.331.
    void apply_own_stacks(ability_index in_index, int in_stack) {
        if (in_stack > 0 && own_.has_ability(in_index))
            apply_bonus(in_index, own_.get_ratio_convert(in_index) * in_stack);
    }

    const ns_scene::scene_enum::index scene_;
    const unit& attacker_;
    const unit& target_;
    const damage_input& hit_;
    std::string* const trace_;  // null outside the developers' damage screen
    // Members are initialized in the order of declaration. This line and those after it read
    // attacker_, hit_ and backpack_, so they must stay below them.
    const unit::team_type team_ = attacker_.team();
    const ns_ability::ability_container& own_ = attacker_.ability_container();
    const ns_global_buff::global_buff_mgr& team_buffs_ = ns_global_buff::global_buff_mgr::instance();
    const equipment_mgr& backpack_ = equipment_mgr::instance();
    // Null for a hit without a known item, so it must be tested before use.
    const ns_equipment::equipment_data* weapon_ = backpack_.get_data(hit_.equipment_index);
    const soldier::soldier_data* soldier_ = util_unit::get_soldier_data(attacker_);
    BBNumber value_;
};

}  // namespace

BBNumber calc_damage_battle(ns_scene::scene_enum::index in_scene_index, const unit& in_attacker,
                            const unit& in_target, const damage_input& in_hit) {
    // Other unit types, units without a team and a missing scene give 0 here, before the formula
    // could raise the result to 1.
    const bool is_fighter = in_attacker.is_hero() || in_attacker.is_soldier() || in_attacker.is_monster();
    if (!is_fighter || in_attacker.team() == unit::team_type::NONE) return BBNumber::Zero;
    if (in_scene_index == ns_scene::scene_enum::index::NONE) return BBNumber::Zero;
    return damage_formula(in_scene_index, in_attacker, in_target, in_hit).calc();
}

std::string str_debug_damage(ns_scene::scene_enum::index in_scene_index, const unit& in_attacker,
                             const unit& in_target, const damage_input& in_hit) {
    std::string trace;
    // calc() fills trace while it runs, so it needs a statement of its own before trace is read
    // below. When the attack is zero, the trace ends after the first step.
    const BBNumber damage = damage_formula(in_scene_index, in_attacker, in_target, in_hit, &trace).calc();
    return trace + format_text("damage = {0}", damage.ToString());
}

BBNumber calc_damage_dps(const unit& in_attacker, const unit& in_target, float in_ratio) {
    // Without this check a ratio of 0 would count as "no skill ratio" in calc_attack, and the tick
    // would hit with the full attack.
    if (in_ratio <= 0) return BBNumber::Zero;
    const auto scene = ns_scene::scene_mgr::instance().get_current_battle_scene_index();
    // The other fields keep their defaults, so a tick is never critical, never an area hit, and
    // uses no one-shot bonus or stack.
    return calc_damage_battle(scene, in_attacker, in_target, {.skill_ratio = in_ratio});
}

float calc_penetration_ratio(ns_team::team_enum::team_type in_team) {
    BBNumber ratio;
    const auto abilities = util_ability_condition::make_penetration_ability_list(in_team);
    // When no ability applied, nothing is ignored. The clamp below keeps the defence factor in
    // calc() from rising above 1.
    if (!operation::calc_operation_real(ratio, in_team, abilities)) return 0;
    return std::clamp(static_cast<float>(ratio), 0.0f, 1.0f);
}

// Turns the target's defence rating into a level, lowers it by the ability on its team, and
// compares the result with the attacker's level.
float calc_damage_reduce_ratio(const unit& in_target, const unit& in_attacker) {
    constexpr auto defence = stat_enum::index::DEFENSE;
    float defence_lv = calc_effective_lv(in_target, defence);
    // The ability changes the defence level, not the finished ratio, so its effect on the damage
    // passes through the rating formula. The level is read back only if the ability applied.
    if (BBNumber lowered = defence_lv;
        operation::calc_operation_real(ability_index::DEF_SUB_ALL, in_target.team(), lowered))
        defence_lv = static_cast<float>(lowered);

    const float anchor = util_stat_formula::get_anchor(defence, in_target.is_monster());
    const float ratio =
        util_stat_formula::calc_secondary_ratio(defence, anchor, defence_lv, calc_opponent_lv(in_attacker));
    // The cap limits what defence alone removes; the reductions in calc_damage_hurt_reduce come on
    // top of it.
    return std::clamp(ratio, 0.0f, util_stat_formula::DAMAGE_REDUCE_CAP);
}

}  // namespace ns_unit::util_damage
