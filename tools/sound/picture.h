#pragma once
#include <string>

// Draws a WAV file and tells its figures. Above how loud it is, below what it is made of: time to the right,
// an octave to a band, from 40 Hz at the bottom to 10 kHz.
bool look(const std::string& in_wave, const std::string& in_picture);
