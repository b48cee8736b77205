#pragma once
#include "engine/base/area.h"
#include "engine/base/color.h"
#include "game/battle/flow/effects/effect_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/enums.h"
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit_obj {
class unit_obj;
}

namespace ns_effect {

// A kind of effect object: its template under prefab/effect/, and how it is placed.
struct effect_info {
    effect_enum::type type;
    std::string_view filename;
    logic::enums::ANCHOR_PRESET anchor;    // the point of the effect that sits on its origin
    logic::enums::ANCHOR_PRESET show_pos;  // the point of the requested rectangle where it goes
};

struct effect_request {
    effect_enum::type type = effect_enum::type::NONE;
    area rect;  // world
    vec2 scale{1, 1};
    ref<node> parent;  // null: the battle's contents
    bool is_loop = false;
};

// How battle code asks for damage numbers and effect objects without touching the scene. Requests return
// false when nothing will show.
class effect_mgr : public manager<effect_mgr> {
  public:
    using unit_type = ns_unit::unit_enum::unit_type;
    using number_type = effect_enum::damage_effect_type;

    event<const effect_request&> event_make;
    event<effect_enum::type> event_remove;  // NONE: all
    // Over a unit, or at a world position. The type is never ATK.
    event<ns_unit_obj::unit_obj&, number_type, BBNumber> event_make_damage_string;
    event<vec2, number_type, BBNumber> event_make_damage_string2;
    event<> event_reset_damage_string;
    event<vec2, color, std::string_view> event_make_gold_string;
    event<> event_reset_gold_string;

    bool make_effect(const effect_request& in_request, float in_delay_sec = 0);
    bool make_damage_string(unit_type in_attacker, ns_unit_obj::unit_obj* in_target, number_type in_type,
                            BBNumber in_amount = 0);  // unused by MISS
    bool make_damage_string(unit_type in_attacker, vec2 in_pos, number_type in_type, BBNumber in_amount = 0);

    static number_type convert_effect_type_atk(number_type in_type, unit_type in_attacker);
    static const effect_info* get_effect_info(effect_enum::type in_type);
    static effect_enum::type get_hurt_effect_type(ns_unit::unit_enum::damage_type in_damage_type,
                                                  ns_skill::skill_enum::index in_skill,
                                                  effect_enum::type in_default);
};

}  // namespace ns_effect
