// A unit's HP, shield, damage over time and death.
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/abilities/util_buff_calc.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/device/sound/sound_helper.h"

namespace ns_unit {

// Tells how much shield one point of damage costs. A term that isn't above zero is skipped, so a
// mul of 0 means no multiplier and the result stays above zero, which sub_hp needs to divide by
// it. Double with team 0.5, mul 0.3 and ratio_add 0.2 gives (2 + 0.5) * 0.3 * 1.2 = 0.9.
BBNumber shield_damage::factor() const {
    BBNumber result = is_double ? 2 : 1;
    if (!ratio_add_team.IsZeroOrBelow()) result += ratio_add_team;
    if (!mul.IsZeroOrBelow()) result *= mul;
    if (!ratio_add.IsZeroOrBelow()) result *= BBNumber::One + ratio_add;
    return result;
}

float unit::hp_ratio() const { return unit_mgr::calc_hp_ratio(hp(), hp_max()); }

float unit::shield_ratio() const { return unit_mgr::calc_hp_ratio(shield(), shield_max()); }

void unit::refresh_hp_gauge(gauge_refresh_type in_type) {
    ns_unit_obj::unit_obj_mgr::instance().event_hp_gauge_refresh.raise(*this, in_type);
}

void unit::refresh_shield_gauge(gauge_refresh_type in_type) {
    ns_unit_obj::unit_obj_mgr::instance().event_shield_gauge_refresh.raise(*this, in_type);
}

// ---- damage

hurt_result unit::hurt(BBNumber in_damage, const shield_damage& in_shield) {
    // The intro battle is scripted: its tutorial sets the HP itself.
    if (ns_scene::scene_mgr::instance().is_current_scene_intro_battle()) return {};

    // Losses are measured from the values before and after, because sub_hp returns only a bool and
    // may take less than in_damage.
    const BBNumber hp_before = hp(), shield_before = shield();
    sub_hp(in_damage, true, in_shield);
    refresh_hp_gauge(gauge_refresh_type::NONE);
    return {.hp_damage = hp_before - hp(),
            .shield_damage_absorbed = shield_before - shield(),
            .is_shield_broken = !shield_before.IsZeroOrBelow() && !is_shield_exist()};
}

// The shield pays at the factor's rate and HP pays the rest at the normal one. With damage 100 and
// factor 2, a shield of 250 loses 200 and HP is untouched; a shield of 120 is used up, covers 120
// / 2 = 60, and 40 goes on to HP.
bool unit::sub_hp(BBNumber in_value, bool in_is_using_shield, const shield_damage& in_shield) {
    if (in_value.IsZeroOrBelow()) return false;
    BBNumber damage = in_value;
    if (in_is_using_shield && is_shield_exist()) {
        const BBNumber factor = in_shield.factor(), whole_shield = shield();
        if (whole_shield >= damage * factor) return sub_shield(damage * factor);
        sub_shield(whole_shield);
        damage -= whole_shield / factor;  // what the shield did not cover, at the normal rate
    }
    // Comes after the shield, so the clamp sees only the part meant for HP. A false from here on
    // can still follow a lost shield.
    damage = clamp_hp_damage_for_phase(damage);
    if (is_dead() || !play_stat_.sub_hp(damage)) return false;
    refresh_hp_gauge(gauge_refresh_type::SUB);
    return true;
}

bool unit::sub_hp_ratio(BBNumber in_ratio, bool in_is_using_shield) {
    return sub_hp(hp_max() * in_ratio, in_is_using_shield);
}

// ---- healing

bool unit::is_heal_blocked() const { return is_soldier() && ns_ability::util_buff_heal::is_blocked(team()); }

bool unit::add_hp(BBNumber in_value, const effect_source& in_source) {
    return !is_dead() && !is_heal_blocked() && heal(in_value, in_source);
}

bool unit::add_hp_ratio(BBNumber in_ratio, bool in_is_revival, const effect_source& in_source) {
    const BBNumber amount = hp_max() * in_ratio;
    // A unit being revived is still dead, and add_hp would refuse it; heal itself checks neither
    // death nor the heal block.
    return in_is_revival ? heal(amount, in_source) : add_hp(amount, in_source);
}

bool unit::heal(BBNumber in_value, const effect_source& in_source) {
    const BBNumber before = hp();
    if (is_hp_max() || !play_stat_.add_hp(in_value)) return false;
    // Records the HP really gained: a heal of 30 that lifts HP from 90 to 100 counts as 10.
    ns_damage_meter::damage_meter_mgr::instance().on_heal(in_source.from, in_source.equipment, this,
                                                          hp() - before);
    refresh_hp_gauge(gauge_refresh_type::ADD);
    return true;
}

bool unit::heal_hp_using_equipment(const ns_equipment::equipment_info_abstract&, BBNumber& out_heal) {
    out_heal = BBNumber::Zero;
    return false;
}

bool unit::add_hp_max(BBNumber in_value) {
    if (is_dead() || !play_stat_.add_hp_max(in_value)) return false;
    refresh_hp_gauge(gauge_refresh_type::ADD);
    return true;
}

bool unit::mul_hp_max(BBNumber in_ratio) {
    if (is_dead() || !play_stat_.mul_hp_max(in_ratio)) return false;
    refresh_hp_gauge(gauge_refresh_type::SUB);
    return true;
}

bool unit::sub_hp_max(BBNumber in_value) {
    if (!play_stat_.sub_hp_max(in_value)) return false;
    refresh_hp_gauge(gauge_refresh_type::SUB);
    return true;
}

// ---- shield

bool unit::add_shield(BBNumber in_value, bool in_is_refresh_immediate, const effect_source& in_source,
                      float in_duration) {
    if (in_value.IsZeroOrBelow() || is_dead()) return false;
    if (is_soldier()) buff_shield_ratio_soldier(in_value);

    const BBNumber before = shield();
    if (!play_stat_.add_shield(in_value)) return false;
    // The stat may accept less than was asked. If it takes 60 of 100, the meter and the timed part
    // get 60, so expiry can't remove more than this call gave. A duration of zero or less adds no
    // timed part, which makes the shield permanent.
    const BBNumber gain = shield() - before;
    ns_damage_meter::damage_meter_mgr::instance().on_shield(in_source.from, in_source.equipment, this, gain);
    data_.add_shield_timed(gain, in_duration);
    if (in_is_refresh_immediate) refresh_shield_gauge(gauge_refresh_type::ADD);
    return true;
}

void unit::buff_shield_ratio_soldier(BBNumber& inout_value) const {
    const auto& backpack = ns_equipment::equipment_mgr::instance();
    ns_ability::ability_list bonuses{ability_index::SHIELD_RATIO_ADD_SOLDIER,
                                     ability_index::SHIELD_RATIO_ADD_ALL};
    bonuses.add_if(backpack.is_exist_type(team(), ns_equipment::equipment_enum::type::SHIELD),
                   ability_index::SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_EXIST_IN_BACKPACK);
    ns_ability::util_operation::calc_operation_real(inout_value, team(), bonuses);
}

bool unit::sub_shield(BBNumber in_value) {
    const BBNumber before = shield();
    if (is_dead() || !play_stat_.sub_shield(in_value)) return false;
    // Without this, parts already lost would be taken again when they expire. Of a shield of 100
    // with 40 timed, a hit of 50 uses up the 40 and 10 of the rest.
    data_.consume_shield_timed(before - shield());  // timed parts go before permanent ones
    refresh_shield_gauge(gauge_refresh_type::SUB);
    return true;
}

bool unit::reset_shield() {
    // Done before the death check, so a dead unit keeps no timed parts either.
    data_.reset_shield_timed();
    if (is_dead()) return false;
    play_stat_.reset_shield();
    refresh_shield_gauge(gauge_refresh_type::NONE);
    return true;
}

void unit::update_shield_timed(float in_time_elapsed) {
    if (data_.shield_timed_count() == 0) return;
    const BBNumber expired = data_.update_shield_timed(in_time_elapsed);
    // Goes to the stat directly, because the unit's own sub_shield would also consume timed parts
    // that are still running. The minimum keeps the request within the shield that is left.
    if (!is_dead() && play_stat_.sub_shield(BBNumber::Min(expired, shield())))
        refresh_shield_gauge(gauge_refresh_type::SUB);
}

// ---- damage over time

bool unit::hurt_using_dps(int in_cooltime_id, cooltime_type in_type) {
    // A copy, so the reduction below applies to this tick alone and doesn't build up in the stored
    // damage.
    auto damage = data_.get_poison_damage(in_cooltime_id);
    if (!damage) return false;
    unit* maker = data_.get_poison_maker(in_cooltime_id);

    shield_damage on_shield;
    if (in_type == cooltime_type::BUFF_POISON) {
        const BBNumber reduction = ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(
            ability_index::POISON_HURT_REDUCE_ALL, team());
        // Full reduction drops the tick altogether, with no hurt effect, meter entry or after-hurt
        // ability. A reduction of 0.25 turns 40 into 30.
        if (reduction >= BBNumber::One) return false;
        if (!reduction.IsZeroOrBelow()) *damage *= BBNumber::One - reduction;
        on_shield = {.is_double = maker && maker->is_skill_shield_double(),
                     .mul = POISON_SHIELD_DAMAGE_RATIO};
    }
    hurt_over_time(*damage, maker, on_shield);
    return true;
}

bool unit::use_poison_explosion(int in_cooltime_id) {
    // Taken out before the death check, so the explosion is used up even on a dead unit. The maker
    // is a separate field and stays readable, but remove_poison_damage clears both, so it has to
    // run after this.
    const auto damage = data_.consume_poison_explosion_damage(in_cooltime_id);
    if (!damage || is_dead()) return false;
    hurt_over_time(*damage, data_.get_poison_maker(in_cooltime_id), {});
    return true;
}

// Shared path of ticks and explosions. The death check comes last, after the abilities have seen
// the damage; they get the full in_damage along with the HP that was lost.
void unit::hurt_over_time(BBNumber in_damage, unit* in_maker, const shield_damage& in_shield) {
    const hurt_result lost = hurt(in_damage, in_shield);
    ns_damage_meter::damage_meter_mgr::instance().on_damage(in_maker, -1, -1, -1, this, lost.hp_damage,
                                                            lost.shield_damage_absorbed);
    util_hurt::hurt_effect(*this, in_damage, nullptr, false);
    // Ticks never count as shield damage for the abilities.
    util_ability_after_hurt::use_ability(
        *this, in_maker,
        {.damage = in_damage, .attack_type = unit_enum::attack_type::SKILL_DPS, .hp_damage = lost.hp_damage});
    util_hurt::check_dead_after_direct_hurt(*this, in_maker);
}

// ---- death

bool unit::dead(const dead_options& in_options) {
    // Zero HP isn't enough to refuse: a unit whose last HP was just taken already counts as dead
    // but still has to enter a death state. Testing the state too makes a repeated call do
    // nothing.
    if (is_dead() && (is_state_dead() || is_state_dead_ani())) return false;
    play_stat_.set_hp(BBNumber::Zero);
    if (in_options.is_direct) return set_state_dead();

    if (!ns_battle::battle_info_mgr::instance().is_battle_skip_ing()) {
        auto& sounds = ns_sound::sound_helper::instance();
        sounds.play_effect_monster_kill();
        if (team() == team_type::MY_TEAM) sounds.play_effect_ally_fall();
    }
    return set_state_dead_ani();
}

}  // namespace ns_unit
