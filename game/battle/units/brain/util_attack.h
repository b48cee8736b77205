#pragma once

namespace ns_bullet {
struct bullet_obj_data;
}

namespace ns_unit {
class unit;
}

namespace ns_unit::util_attack {

// Fills in who shoots at whom, with the types that follow from it, and hands the shot to bullet_mgr.
bool make_bullet(unit& in_unit, unit& in_target, ns_bullet::bullet_obj_data in_shot, float in_delay_sec = 0);

}  // namespace ns_unit::util_attack
