/*
 * Resolves the target of a shot and sorts the shot into an attack type and a damage type. A skill
 * overrides every other input in both.
 */
#include "game/battle/flow/bullets/bullet_obj_data.h"

#include "game/battle/flow/effects/effect_converters.h"
#include "game/battle/units/unit.h"

namespace ns_bullet {

ns_unit::unit* bullet_obj_data::unit_target() const { return target_data.unit.get(); }

ns_unit::unit_enum::attack_type util_bullet::get_attack_type(bool in_is_skill_attack, bool in_is_sub_attack) {
    using attack_type = ns_unit::unit_enum::attack_type;
    if (in_is_skill_attack) return attack_type::SKILL;
    return in_is_sub_attack ? attack_type::SUB : attack_type::NORMAL;
}

ns_unit::unit_enum::damage_type util_bullet::get_damage_type(const ns_unit::unit* in_from,
                                                             bool in_is_skill_attack,
                                                             bullet_enum::index in_bullet_index) {
    using damage_type = ns_unit::unit_enum::damage_type;
    if (in_is_skill_attack) return damage_type::SKILL;
    if (!in_from) return damage_type::NORMAL;

    // The type is refined in steps: a hero starts from NORMAL_SWORD and other units from NORMAL, a
    // soldier's unit index may change that, and the result goes to the bullet converter, whose
    // answer is final.
    damage_type by_attacker = damage_type::NORMAL;
    if (in_from->is_hero()) by_attacker = damage_type::NORMAL_SWORD;
    if (in_from->is_soldier())
        by_attacker = converter_soldier_damage.get_type2(in_from->unit_index(), by_attacker);
    return converter_bullet_damage.get_type2(in_bullet_index, by_attacker);
}

}  // namespace ns_bullet
