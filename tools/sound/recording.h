#pragma once
#include <array>
#include <string>
#include <vector>

// Left and right.
using stereo = std::array<std::vector<float>, 2>;
inline stereo silence(size_t in_frames) {
    return {std::vector<float>(in_frames), std::vector<float>(in_frames)};
}

// Mastering steps applied to the mix. Rates are in frames per second.

// Adds one shared reverb.
void add_reverb(const stereo& in_sent, double in_seconds, double in_rate, stereo& inout_sound);

// Removes bass that small speakers can't play, and boosts the treble by the given decibels.
void equalize(double in_bright, double in_rate, stereo& inout_sound);

// Normalizes to the target loudness without clipping.
void normalize(double in_decibels, double in_rate, stereo& inout_sound);

// Perceived loudness in dBFS, ignoring near-silence.
double loudness_of(const stereo& in_sound, double in_rate);

void fade_end(double in_seconds, double in_rate, stereo& inout_sound);

bool write_wave(const std::string& in_file, const stereo& in_sound, int in_rate, int in_channels);
bool read_wave(const std::string& in_file, stereo& out, int& out_rate);
