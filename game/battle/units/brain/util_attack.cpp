#include "game/battle/units/brain/util_attack.h"

#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/bullets/bullet_obj_data.h"
#include "game/battle/units/unit.h"

namespace ns_unit::util_attack {

bool make_bullet(unit& in_unit, unit& in_target, const attack_shot& in_shot) {
    const ns_bullet::bullet_obj_data bullet{
        .unit_from = &in_unit,
        .target_data = unit_target_data(in_target),
        .bullet_index = in_shot.bullet_index,
        .start_pos = in_shot.start_pos,
        .start_scale = in_shot.start_scale,
        .use_hurt_ani = in_shot.use_hurt_ani,
        .shake_time = in_shot.shake_time,
        .attack_type = ns_bullet::util_bullet::get_attack_type(false, in_shot.is_sub_attack),
        .damage_type = ns_bullet::util_bullet::get_damage_type(&in_unit, false, in_shot.bullet_index),
        .is_real = in_shot.is_real,
        .range_splash = in_shot.equipment.range_splash,
        .is_area = in_shot.is_area,
        .attack_group_id = in_shot.attack_group_id,
        .attack_equipment = in_shot.equipment.attack,
        .equipment_index = in_shot.equipment.equipment_index,
        .equipment_lv = in_shot.equipment.equipment_lv,
        .inventory_index = in_shot.equipment.inventory_index,
        .is_again = in_shot.equipment.is_again,
        .is_equipment_obj = in_shot.is_equipment_obj,
    };
    return ns_bullet::bullet_mgr::instance().make_bullet(bullet, in_shot.delay_sec);
}

}  // namespace ns_unit::util_attack
