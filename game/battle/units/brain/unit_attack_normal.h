#pragma once
#include <span>
#include <vector>

#include "engine/base/vec.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/battle/units/unit_local_data.h"

namespace ns_unit {

class unit;

// Turns a unit's decision to attack into hits: asks for the animation and, at the moment of the hit, picks
// the targets and hands one bullet record for each to bullet_mgr. It computes no damage.
class unit_attack_normal {
  public:
    static constexpr float BULLET_INTERVAL_SEC = 0.15f;  // between the bullets of one attack

    explicit unit_attack_normal(unit& in_unit) : unit_(in_unit) {}

    unit_enum::attack_state attack_state = unit_enum::attack_state::NONE;

    bool attack_ready();     // starts the animation; hits at once when no scene object listens
    bool attack_for_skip();  // hits at once in a skipped battle
    // The hit. Without in_target the unit chooses its own targets.
    bool attack_start(std::span<const unit_bullet_info> in_bullet_info_list,
                      std::span<const vec2> in_bullet_pos_list, const attack_equipment& in_equipment = {},
                      unit* in_target = nullptr);

  private:
    unit& unit_;
};

}  // namespace ns_unit
