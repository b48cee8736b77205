#pragma once
#include "game/battle/units/brain/unit_attack_normal.h"

namespace ns_unit {

// One shot at one target.
struct attack_shot {
    ns_bullet::bullet_enum::index bullet_index = ns_bullet::bullet_enum::index::NONE;  // NONE: a direct hit
    vec2 start_pos;
    float start_scale = 1;
    float delay_sec = 0;
    float shake_time = 0;  // seconds of camera shake when it lands
    bool use_hurt_ani = true;
    bool is_sub_attack = false;
    bool is_real = true;
    bool is_area = false;  // the attack has several targets
    int attack_group_id = 0;
    attack_equipment equipment;
    bool is_equipment_obj = false;  // fired by a backpack weapon's scene object
};

namespace util_attack {

// Builds the shot's bullet record and hands it to bullet_mgr.
bool make_bullet(unit& in_unit, unit& in_target, const attack_shot& in_shot);

}  // namespace util_attack
}  // namespace ns_unit
