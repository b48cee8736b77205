#pragma once
#include "game/battle/abilities/converters/converter_abstract.h"
#include "game/battle/flow/bullets/bullet_enum.h"
#include "game/battle/flow/effects/effect_enum.h"
#include "game/battle/flow/effects/particle_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/device/sound/sound_enum.h"

// Maps from projectiles, soldiers, skills and damage types to their looks and sounds. All are empty, so every
// lookup returns NONE and each caller uses its default. To fill one, give it a list of pairs here.

inline constexpr converter_abstract<ns_bullet::bullet_enum::index, ns_unit::unit_enum::damage_type>
    converter_bullet_damage;
inline constexpr converter_abstract<int, ns_unit::unit_enum::damage_type>
    converter_soldier_damage;  // by soldier index
inline constexpr converter_abstract<ns_unit::unit_enum::damage_type, ns_effect::effect_enum::type>
    converter_damage_effect;
inline constexpr converter_abstract<ns_effect::effect_enum::type, ns_particle::particle_enum::type>
    converter_effect_particle;
inline constexpr converter_abstract<ns_skill::skill_enum::index, ns_effect::effect_enum::type>
    converter_skill_effect;
inline constexpr converter_abstract<ns_bullet::bullet_enum::index, ns_sound::sound_enum::effect_type>
    converter_bullet_sound_effect;
inline constexpr converter_abstract<ns_unit::unit_enum::damage_type, ns_sound::sound_enum::effect_type>
    converter_damage_sound_effect;
inline constexpr converter_abstract<ns_skill::skill_enum::index, ns_sound::sound_enum::effect_type>
    converter_skill_sound_efect;
