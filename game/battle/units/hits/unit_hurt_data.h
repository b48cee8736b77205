#pragma once
#include <optional>

#include "engine/base/area.h"
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_bullet {
struct bullet_obj_data;
}

namespace ns_unit {

class unit;

// The backpack item behind a hit of the hero. The defaults stand for a unit's own attack.
struct attack_equipment {
    BBNumber attack;
    int equipment_index = -1;
    int equipment_lv = -1;
    int inventory_index = -1;
    float range_splash = 0;
    bool is_again = false;  // a repeat, also of a unit's own attack, which never hits a main target
};

// A debuff that a hit puts on its target.
struct hit_debuff {
    ns_buff::buff_enum::index index = ns_buff::buff_enum::index::NONE;
    float ratio = 0;     // a fraction
    float duration = 0;  // seconds
    int stack_max = -1;  // -1: no limit
};

// One hit, as util_hurt::hurt takes it. It is valid for the call only, because it points at its units.
//
//     util_hurt::hurt({.unit_hurt = &target, .unit_from = this, .skill_ratio = 1.5f});
struct unit_hurt_data {
    unit* unit_hurt = nullptr;
    unit* unit_from = nullptr;
    ns_skill::skill_enum::index skill_index = ns_skill::skill_enum::NONE;
    unit_enum::attack_type attack_type = unit_enum::attack_type::NONE;
    unit_enum::damage_type damage_type = unit_enum::damage_type::NONE;
    bool use_hurt_ani = true;
    std::optional<area> hit_rect;  // where "MISS" appears when the target has no scene object
    bool is_real = true;           // false: only show a hit
    bool is_area = false;          // the attack has several targets
    attack_equipment equipment;
    float skill_ratio = -1;  // multiplies the attack when above 0
    bool is_shield_double = false;
    float critical_prob_add = 0;
    int attack_group_id = 0;  // shared by all hits of one attack; 0 for none
    bool is_force_not_critical = false;
    int hurt_effect_divide_count = 0;  // above 1: the damage number is shown in that many parts
    float hurt_effect_delay_sec = 0;   // the damage number is shown this much later
    bool is_penetration = false;       // ignores defence and damage reductions
    hit_debuff debuff;
    hit_debuff debuff_2;

    static unit_hurt_data from_bullet(unit& in_target, const ns_bullet::bullet_obj_data& in_bullet);
    // The same hit once more: never critical, and without its debuffs.
    unit_hurt_data make_attack_again(float in_skill_ratio) const;
};

}  // namespace ns_unit
