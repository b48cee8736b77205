#pragma once
#include <memory>

#include "game/app/state_helper.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit {

class unit;
class unit_attack_normal;

// What drives a unit: its ten-state machine and its attack behaviour. The states and the unit decide the
// transitions; the brain only makes sure that each one gives the battle a chance to end its action pause.
class brain_unit {
  public:
    using state_type = unit_enum::state_type;

    explicit brain_unit(unit& in_unit);
    ~brain_unit();

    void init_after(unit& in_unit);  // makes the attack behaviour, once the unit's kind is known
    void update(float in_time_elapsed) { state_helper_.update(in_time_elapsed); }

    // False for the current state. It may be called from inside a state; the last request wins.
    bool change_state(state_type in_type, state_type in_check_current_type = state_type::NONE);
    void reset_state() { state_helper_.reset(); }
    state_type current_state_type() const { return state_helper_.current_type(); }

    unit_attack_normal* unit_attack() const { return unit_attack_.get(); }

  private:
    state_helper<unit, state_type> state_helper_;
    std::unique_ptr<unit_attack_normal> unit_attack_;
};

}  // namespace ns_unit
