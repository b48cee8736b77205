/*
 * Plays no voices: each call ignores its arguments and returns false, so callers see every request
 * as refused.
 */
#include "game/device/sound_voice_mgr.h"

namespace ns_sound {

bool sound_voice_mgr::play_path(std::string_view, float, bool) { return false; }

bool sound_voice_mgr::preload_path(std::string_view) { return false; }

bool sound_voice_mgr::stop(bool) { return false; }

bool sound_voice_mgr::stop_story(bool) { return false; }

bool sound_voice_mgr::unload_story() { return false; }

}  // namespace ns_sound
