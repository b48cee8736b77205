#pragma once

namespace ns_bullet {
struct bullet_obj_data;
}

namespace ns_unit {
class unit;
}

namespace ns_unit::util_attack {

// Hands a shot at one target to bullet_mgr, after filling in both units and the types.
bool make_bullet(unit& in_unit, unit& in_target, const ns_bullet::bullet_obj_data& in_shot,
                 float in_delay_sec = 0);

}  // namespace ns_unit::util_attack
