/*
 * Answers each request for an effect with false; stopping, pausing and resuming change nothing.
 */
#include "game/device/sound_effect_mgr.h"

namespace ns_sound {

bool sound_effect_mgr::play_effect(sound_enum::effect_type, float, bool) { return false; }

void sound_effect_mgr::stop_effect() {}

void sound_effect_mgr::pause() {}

void sound_effect_mgr::resume() {}

}  // namespace ns_sound
