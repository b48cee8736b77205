/*
 * Builds hit records in two ways: from a bullet and the unit it reaches, or as a changed copy of
 * an earlier hit.
 */
#include "game/battle/units/hits/unit_hurt_data.h"

#include "game/battle/flow/bullets/bullet_obj_data.h"

namespace ns_unit {

// Fields not named here keep their defaults, so a bullet's hit carries skill_ratio -1 and no
// debuffs.
unit_hurt_data unit_hurt_data::from_bullet(unit& in_target, const ns_bullet::bullet_obj_data& in_bullet) {
    return {
        .unit_hurt = &in_target,
        .unit_from = in_bullet.unit_from.get(),
        .attack_type = in_bullet.attack_type,
        .damage_type = in_bullet.damage_type,
        .use_hurt_ani = in_bullet.use_hurt_ani,
        .hit_rect = in_bullet.hit_rect,
        .is_real = in_bullet.is_real,
        .is_area = in_bullet.is_area,
        .equipment = in_bullet.equipment,
        .attack_group_id = in_bullet.attack_group_id,
    };
}

unit_hurt_data unit_hurt_data::make_attack_again(float in_skill_ratio) const {
    unit_hurt_data again = *this;
    again.skill_ratio = in_skill_ratio;
    // Only the flag changes in equipment; the copied item indexes and attack_group_id still tie
    // the repeat to its attack.
    again.equipment.is_again = true;
    again.is_force_not_critical = true;
    again.debuff = again.debuff_2 = {};
    return again;
}

}  // namespace ns_unit
