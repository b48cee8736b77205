#include "game/battle/units/brain/util_attack.h"

#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/units/unit.h"

namespace ns_unit::util_attack {

bool make_bullet(unit& in_unit, unit& in_target, const ns_bullet::bullet_obj_data& in_shot,
                 float in_delay_sec) {
    using ns_bullet::util_bullet;
    ns_bullet::bullet_obj_data shot = in_shot;
    shot.unit_from = &in_unit;
    shot.target_data = unit_target_data(in_target);
    shot.attack_type = util_bullet::get_attack_type(false, false);
    shot.damage_type = util_bullet::get_damage_type(&in_unit, false, shot.bullet_index);
    shot.is_real = true;
    return ns_bullet::bullet_mgr::instance().make_bullet(std::move(shot), in_delay_sec);
}

}  // namespace ns_unit::util_attack
