/*
 * Moves a unit between waiting, attacking, flinching, stun and death by advancing its countdowns
 * and requesting the next state. An attack starts in READY once the interval is over and a target
 * is found, waits in ATTACK while another action plays, and holds the action pause itself in
 * ATTACK_ING. These states share the attack_state of the unit's attack behaviour, which tells them
 * whether the hit is still to come, is done, or was never begun.
 */
#include "game/battle/units/brain/brain_states.h"

#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_dead_data.h"

namespace ns_unit {

using ns_battle::battle_info_mgr;
using ns_unit_obj::unit_obj_mgr;

namespace {

// A unit never attacks straight out of a flinch or a stun: an interval that ran out meanwhile starts over.
void do_after_buff_state_end(unit& s) {
    // An interval that is still running keeps its remaining time, and a dead unit gets no new one.
    if (!s.is_dead() && s.is_attack_cooltime_ok()) s.add_attack_cooltime(true);
}

// NONE also stands for a unit without an attack behaviour.
unit_enum::attack_state attack_state_of(const unit& s) {
    return s.unit_attack() ? s.unit_attack()->attack_state : unit_enum::attack_state::NONE;
}

void clear_attack_state(unit& s) {
    if (s.unit_attack()) s.unit_attack()->attack_state = unit_enum::attack_state::NONE;
}

}  // namespace

bool state_timer::passes(float in_limit_sec, float in_time_elapsed) {
    // With a limit of 0.5 and steps of 0.2, the third call returns true at about 0.6; later calls
    // return false until restart().
    if (is_time_up_) return false;
    time_ += in_time_elapsed;
    return is_time_up_ = time_ >= in_limit_sec;
}

void state_idle_cooltime::execute(unit& s, float in_time_elapsed) { s.update_cooltime(in_time_elapsed); }

// ---- READY

void state_ready::enter(unit& s) { unit_obj_mgr::instance().event_ani_idle.raise(s); }

void state_ready::execute(unit& s, float in_time_elapsed) {
    s.update_cooltime(in_time_elapsed);
    // The target is looked for only after the interval has run out. Without one the unit stays
    // here and searches again at the next update.
    if (!battle_info_mgr::instance().is_battle_ing() || !s.is_attack_cooltime_ok()) return;
    s.set_target(util_target::find_target(s));
    if (s.target_unit()) s.set_state_attack();
}

// ---- ATTACK

void state_attack::enter(unit& s) {
    s.data().did_attack = false;
    // A DID_ATTACK left from the last attack would make execute() return to the basic state before
    // a new one begins.
    clear_attack_state(s);
}

void state_attack::execute(unit& s, float in_time_elapsed) {
    s.update_cooltime(in_time_elapsed);
    switch (attack_state_of(s)) {
        case unit_enum::attack_state::READY: return;  // the hit is on its way
        case unit_enum::attack_state::DID_ATTACK: s.set_basic_state(); return;
        case unit_enum::attack_state::NONE: break;
    }

    const auto& battle = battle_info_mgr::instance();
    // READY does not look at the action pause, so a unit may arrive here while another one acts.
    // It then keeps its target and tries again at each update.
    if (battle.is_battle_ing() && !battle.is_action_ing() && s.is_attack_cooltime_ok()) {
        if (!s.attack_ready())
            s.set_basic_state();
        else if (s.is_state_attack())  // a view without the animation has finished the attack already
            s.set_state_attack_ing();
    } else if (const unit* target = s.target_unit(); !target || target->is_dead()) {
        // The target died during the wait, so the unit goes back to its basic state to choose
        // again.
        s.set_basic_state();
    }
}

// ---- ATTACK_ING

void state_attack_ing::enter(unit&) {
    timer_.restart();
    battle_info_mgr::instance().action_start();
}

void state_attack_ing::execute(unit& s, float in_time_elapsed) {
    s.update_cooltime(in_time_elapsed);
    if (timer_.passes(MAX_DURATION, in_time_elapsed)) s.set_basic_state();
}

void state_attack_ing::exit(unit& s) {
    s.do_after_attack();
    // This must come before the state is cleared. READY counts as well as DID_ATTACK, so an attack
    // cut short before its hit still costs a full interval; with NONE no new interval is added.
    if (attack_state_of(s) != unit_enum::attack_state::NONE) s.add_attack_cooltime(false);
    clear_attack_state(s);
    s.data().is_attack_ani_ing = false;
}

// ---- HURT

void state_hurt::enter(unit& s) {
    timer_.restart();
    // Without a listener there is no flinch to wait for, so the state asks to be left from within
    // its own enter().
    if (!unit_obj_mgr::instance().event_ani_hurt.raise(s)) s.set_basic_state();
}

void state_hurt::execute(unit& s, float in_time_elapsed) {
    s.update_cooltime(in_time_elapsed);
    if (timer_.passes(TIME_MAX, in_time_elapsed)) s.set_basic_state();
}

void state_hurt::exit(unit& s) { do_after_buff_state_end(s); }

// ---- STUN

void state_stun::enter(unit& s) {
    timer_.restart();
    s.cooltime().remove_item(unit::cooltime_type::ATTACK);
}

void state_stun::execute(unit& s, float in_time_elapsed) {
    s.update_cooltime_buff(in_time_elapsed);
    if (!timer_.passes(TIME_CHECK_EXCEPTION_TOTAL, in_time_elapsed)) return;
    // The timer reports its limit only once, so it has to start over for the next check. A stun
    // found still active is looked at again after another second.
    timer_.restart();
    if (!s.is_stun_ing()) s.set_basic_state();
}

void state_stun::exit(unit& s) { do_after_buff_state_end(s); }

// ---- APPEAR

void state_appear::enter(unit& s) {
    timer_.restart();
    // Only a living monster stays here until the time limit; the other cases ask for their next
    // state at once.
    if (s.is_dead())
        s.dead({.is_direct = true});
    else if (!s.is_monster())
        s.set_basic_state();
}

void state_appear::execute(unit& s, float in_time_elapsed) {
    if (timer_.passes(TIME_MAX, in_time_elapsed)) s.set_basic_state();
}

// ---- DEAD_ANI

void state_dead_ani::enter(unit& s) {
    timer_.restart();
    // A chapter boss's death is staged by the scene, after the battle.
    if (battle_info_mgr::instance().is_battle_skip_ing() || s.is_boss_chapter())
        s.set_state_dead();
    else
        unit_obj_mgr::instance().event_ani_dead.raise(s, false);
}

// The result of the death event is not used, so MAX_DURATION is what moves the unit on if nobody
// plays the animation.
void state_dead_ani::execute(unit& s, float in_time_elapsed) {
    if (!s.is_dead())
        s.set_basic_state();  // revived
    else if (timer_.passes(MAX_DURATION, in_time_elapsed))
        s.set_state_dead();
}

// ---- DEAD

void state_dead::enter(unit& s) {
    // Buffs and countdowns are dropped first, so listeners to the two events below find the unit
    // already without them.
    s.reset_buff();
    s.reset_cooltime();
    unit_obj_mgr::instance().event_dead.raise(s);
    ns_battle::battle_event_mgr::instance().event_unit_dead.raise({.unit_type = s.unit_type(),
                                                                   .unit_index = s.unit_index(),
                                                                   .team = s.team(),
                                                                   .unit_id = s.id(),
                                                                   .monster_type_ingame = s.type_ingame()});
}

}  // namespace ns_unit
