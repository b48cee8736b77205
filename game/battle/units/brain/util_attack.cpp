/*
 * Completes a prepared shot record and gives it to bullet_mgr, whose answer it returns.
 */
#include "game/battle/units/brain/util_attack.h"

#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/units/unit.h"

namespace ns_unit::util_attack {

bool make_bullet(unit& in_unit, unit& in_target, ns_bullet::bullet_obj_data in_shot, float in_delay_sec) {
    using ns_bullet::util_bullet;
    in_shot.unit_from = &in_unit;
    in_shot.target_data = unit_target_data(in_target);
    in_shot.attack_type = util_bullet::get_attack_type(false, false);
    // The damage type depends on bullet_index, so the caller has to set that before the call if
    // the shot has a bullet.
    in_shot.damage_type = util_bullet::get_damage_type(&in_unit, false, in_shot.bullet_index);
    in_shot.is_real = true;
    return ns_bullet::bullet_mgr::instance().make_bullet(std::move(in_shot), in_delay_sec);
}

}  // namespace ns_unit::util_attack
