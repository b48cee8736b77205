#pragma once
#include "game/battle/units/hits/unit_hurt_data.h"

// The hurt pipeline. Every hit of a battle passes through hurt(); the rest serves damage that is not a hit
// (damage over time, counters).
namespace ns_unit::util_hurt {

inline constexpr float COOLTIME_DODGE_AFTER_CRITICAL = 3;  // seconds
inline constexpr std::string_view MISS_TEXT = "MISS";

// True when the hit did damage, or was only to be shown.
bool hurt(const unit_hurt_data& in_hit);
bool hurt(unit& in_target, const ns_bullet::bullet_obj_data& in_bullet);

// After damage outside a hit: revives the unit or processes its death, if its HP is gone. True when it died.
bool check_dead_after_direct_hurt(unit& in_unit, unit* in_unit_from);
// Undoes the first death in a team that has REVIVAL_ONCE.
bool use_revival_once(unit& in_unit);

// ---- showing a hit
void hurt_effect(unit& in_unit, BBNumber in_damage, const unit* in_unit_from, bool in_is_critical);
bool miss_effect(const unit& in_unit_hurt, const unit& in_unit_from, const std::optional<area>& in_hit_rect);
void hurt_sound(const unit* in_unit_from);  // damage without an attacker is silent
// These show the number and play the sound: in parts, after some seconds, or just after the hit's own number.
bool dispatch_hurt_effect_divided(unit& in_unit, BBNumber in_damage, unit* in_unit_from, bool in_is_critical,
                                  int in_divide_count);
void dispatch_hurt_effect_delayed(unit& in_unit, BBNumber in_damage, unit* in_unit_from, bool in_is_critical,
                                  float in_delay_sec);
bool dispatch_hurt_effect_extra(unit& in_unit, BBNumber in_damage, unit* in_unit_from, bool in_is_critical);

}  // namespace ns_unit::util_hurt
