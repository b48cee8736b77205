#pragma once
#include "game/battle/flow/bullets/bullet_enum.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/battle/units/hits/unit_target_data.h"

namespace ns_bullet {

// One shot: a normal attack or an item's strike on one target, with all that the hurt pipeline needs.
struct bullet_obj_data {
    ref<ns_unit::unit> unit_from;
    ns_unit::unit_target_data target_data;
    bullet_enum::index bullet_index = bullet_enum::index::NONE;
    vec2 start_pos;  // world
    float start_scale = 1;
    bool use_hurt_ani = false;
    float shake_time = 0;          // seconds of camera shake on impact
    std::optional<area> hit_rect;  // filled at the launch; none for a target without a scene object
    ns_unit::unit_enum::attack_type attack_type = ns_unit::unit_enum::attack_type::NONE;
    ns_unit::unit_enum::damage_type damage_type = ns_unit::unit_enum::damage_type::NONE;
    bool is_real = false;  // false: only for show
    bool is_area = false;  // one of several shots of an attack
    int attack_group_id = 0;
    ns_unit::attack_equipment equipment;
    bool is_equipment_obj = false;  // fired by a backpack weapon's scene object

    ns_unit::unit* unit_target() const;
};

// Fills a shot's attack type and damage type.
struct util_bullet {
    static ns_unit::unit_enum::attack_type get_attack_type(bool in_is_skill_attack, bool in_is_sub_attack);
    static ns_unit::unit_enum::damage_type get_damage_type(const ns_unit::unit* in_from,
                                                           bool in_is_skill_attack,
                                                           bullet_enum::index in_bullet_index);
};

}  // namespace ns_bullet
