#pragma once
#include <string>
#include <vector>

struct note {
    double time, length;  // seconds
    double pitch;         // half tones, 69 is a4
    double loudness;      // 1 is as loud as one plays without wanting to be noticed
};

struct part {
    std::string name, instrument;
    double volume = 1;
    double side = 0;  // -1 left, 1 right
    double room = 0.25;
    double low = 60;  // where its chords begin, and the note of an "x"
    double loose = 0;
    double strum = 0;
    std::vector<note> notes;
};

// A piece of music, or an effect, read from its text: docs/sound.md tells how it is written.
struct score {
    enum class ending { RINGS, TURNS, BREATHES };

    double seconds = 0;
    double loudness = -20;  // of the whole, in decibels below full scale
    double room = 0.6;      // seconds until it is silent
    double bright = 0;      // decibels more from 2 kHz up
    int sides = 1;
    ending how = ending::RINGS;
    std::vector<part> parts;

    bool read(const std::string& in_file);  // tells what is wrong, and where
};
