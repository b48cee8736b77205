#pragma once
#include <string>
#include <vector>

struct note {
    double time, length;  // seconds
    double pitch;         // MIDI pitch; 69 is a4
    double loudness;      // 1 is a neutral velocity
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

// A piece of music or an effect, parsed from its text; see docs/sound.md.
struct score {
    enum class ending { RINGS, TURNS, BREATHES };

    double seconds = 0;
    double loudness = -20;  // target, in dBFS
    double room = 0.6;      // reverb time in seconds
    double bright = 0;      // boost in dB above 2 kHz
    int sides = 1;
    ending how = ending::RINGS;
    std::string base;  // the file of the score that this one is like, or empty
    std::vector<part> parts;

    bool read(const std::string& in_file);  // reports errors with their line
};
