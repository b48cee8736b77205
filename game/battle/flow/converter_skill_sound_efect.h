#pragma once
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

// How a skill sounds.
// to be built with game/battle/flow
class converter_skill_sound_efect : public manager<converter_skill_sound_efect> {
  public:
    ns_sound::sound_enum::effect_type get_effect_type(int in_skill_index) const;
};
