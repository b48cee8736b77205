#pragma once
#include <span>
#include <string_view>

#include "engine/base/color.h"
#include "engine/scene/component.h"

namespace ns_unit_obj {

// What a unit object animates: plays its moves and reports the moments that the battle waits for. Every ani_
// operation returns false when the model has no such animation.
class unit_obj_model_abstract : public component {
  public:
    event<std::span<const vec2>> event_attack;  // once per attack, with the world positions of its bullets
    event<> event_attack_ani_end;
    event<> event_attack_ready_ani_end;
    event<> event_skill;  // at least once per skill
    event<> event_skill_ani_end;
    event<> event_dead_ani_end;
    event<> event_hurt_ani_end;
    event<> event_appear_ani_end;
    event<std::string_view> event_ani_end;  // of any other animation
    event<> event_attack_effect_right;
    event<> event_attack_effect_left;

    virtual bool ani_idle() = 0;
    virtual bool ani_hurt() = 0;
    virtual bool ani_attack() { return false; }
    virtual bool ani_attack_ready() { return false; }
    virtual bool ani_skill(std::string_view /*in_name*/) { return false; }
    virtual bool ani_walk() { return false; }
    virtual bool ani_dead() { return false; }
    virtual bool ani_appear() { return false; }
};

}  // namespace ns_unit_obj
