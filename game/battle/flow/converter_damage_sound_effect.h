#pragma once
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

// How a kind of damage sounds.
// to be built with game/battle/flow
class converter_damage_sound_effect : public manager<converter_damage_sound_effect> {
  public:
    ns_sound::sound_enum::effect_type get_effect_type(ns_unit::unit_enum::damage_type in_type) const;
};
