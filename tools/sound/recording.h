#pragma once
#include <array>
#include <string>
#include <vector>

// Left and right.
using stereo = std::array<std::vector<float>, 2>;
inline stereo silence(size_t in_frames) {
    return {std::vector<float>(in_frames), std::vector<float>(in_frames)};
}

// What becomes of the sound once all have played. Rates are frames a second.

// A room that it comes back from, the same for everybody.
void add_room(const stereo& in_sent, double in_seconds, double in_rate, stereo& inout_sound);

// Takes away what no small speaker can play, and gives the heights so many decibels more.
void balance(double in_bright, double in_rate, stereo& inout_sound);

// As loud as wanted on the whole, and never louder than a file can hold.
void level(double in_decibels, double in_rate, stereo& inout_sound);

// How loud it seems, in decibels below full scale: what is nearly silent doesn't count.
double loudness_of(const stereo& in_sound, double in_rate);

void fade_end(double in_seconds, double in_rate, stereo& inout_sound);

bool write_wave(const std::string& in_file, const stereo& in_sound, int in_rate, int in_sides);
bool read_wave(const std::string& in_file, stereo& out, int& out_rate);
