/*
 * Assembles a unit's brain: the constructor registers a state object for each state type,
 * init_after() adds the attack behaviour, and change_state() lets battle_info_mgr react to the
 * transitions it makes.
 */
#include "game/battle/units/brain/brain_unit.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/brain/brain_states.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/unit.h"

namespace ns_unit {

brain_unit::brain_unit(unit& in_unit) : state_helper_(in_unit) {
    state_helper_.add_state(state_type::IDLE, std::make_unique<state_idle>());
    state_helper_.add_state(state_type::IDLE_COOLTIME, std::make_unique<state_idle_cooltime>());
    state_helper_.add_state(state_type::ATTACK, std::make_unique<state_attack>());
    state_helper_.add_state(state_type::ATTACK_ING, std::make_unique<state_attack_ing>());
    state_helper_.add_state(state_type::DEAD, std::make_unique<state_dead>());
    state_helper_.add_state(state_type::DEAD_ANI, std::make_unique<state_dead_ani>());
    state_helper_.add_state(state_type::READY, std::make_unique<state_ready>());
    state_helper_.add_state(state_type::HURT, std::make_unique<state_hurt>());
    state_helper_.add_state(state_type::STUN, std::make_unique<state_stun>());
    state_helper_.add_state(state_type::APPEAR, std::make_unique<state_appear>());
}

// Defined here, where unit_attack_normal is a complete type; the header only declares it, and
// unique_ptr could not delete it there.
brain_unit::~brain_unit() = default;

void brain_unit::init_after(unit& in_unit) {
    // Other kinds get no attack behaviour, so unit_attack() stays null for them. A repeated call
    // keeps the existing object and its attack_state.
    const bool is_fighter = in_unit.is_hero() || in_unit.is_soldier() || in_unit.is_monster();
    if (is_fighter && !unit_attack_) unit_attack_ = std::make_unique<unit_attack_normal>(in_unit);
}

bool brain_unit::change_state(state_type in_type, state_type in_check_current_type) {
    // A refused request changes nothing, so the action pause need not be looked at again.
    if (!state_helper_.change_state(in_type, in_check_current_type)) return false;
    ns_battle::battle_info_mgr::instance().refresh_action_ing_end();
    return true;
}

}  // namespace ns_unit
