#pragma once
#include <string>

// Plots a WAV file and prints its statistics: the level above, and below a spectrogram with one band per
// octave from 40 Hz to 10 kHz.
bool plot(const std::string& in_wave, const std::string& in_picture);
