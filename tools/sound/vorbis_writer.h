#pragma once
#include <string>

#include "tools/sound/recording.h"

// Writes a stereo Ogg Vorbis file of exactly the sound's length, so that a loop stays seamless.
bool write_vorbis(const std::string& in_file, const stereo& in_sound, int in_rate);
