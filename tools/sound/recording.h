#pragma once
#include <string>
#include <vector>

#include "tools/sound/instrument.h"

// A room that the sound comes back from, the same for all that play in it.
void add_room(const stereo& in_sent, double in_seconds, double in_rate, stereo& inout_sound);

// Takes away what no small speaker can play, and gives the heights so many decibels more.
void balance(double in_bright, double in_rate, stereo& inout_sound);

// As loud as wanted on the whole, and never louder than a file can hold.
void level(double in_decibels, double in_rate, stereo& inout_sound);

// How loud it seems, in decibels: what is nearly silent doesn't count.
double loudness_of(const stereo& in_sound, double in_rate);

bool write_wave(const std::string& in_file, const stereo& in_sound, int in_rate, int in_sides);
