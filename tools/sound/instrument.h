#pragma once
#include <cmath>
#include <map>
#include <string>
#include <vector>

#include "tools/sound/recording.h"
#include "tools/sound/score.h"

// How something sounds, read from its text: what it is made of, one layer to a line. docs/sound.md lists
// them.
class instrument {
  public:
    bool read(const std::string& in_file);  // tells what is wrong, and where

    // Adds one note. The same seed gives the same noise.
    void play(const note& in_note, double in_rate, double in_side, uint32_t in_seed, stereo& inout_sound);
    void shape(double in_rate, stereo& inout_sound) const;  // what the body adds to all notes together

  private:
    struct mode {  // of something struck: it rings at its own multiple of the pitch
        double ratio, loudness, seconds;
    };
    struct string {  // plucked
        double loudness = 0, seconds = 0, bright = 0, pick = 0;
    };
    struct wave {  // blown or bowed
        double loudness = 0;
        std::vector<double> harmonics;
        double attack = 0, sustain = 1, settle = 1, release = 0;
        double vibrato = 0, vibrato_cents = 0, vibrato_delay = 0;
        int players = 1;
        double spread = 0;          // cents between them
        double dark = 0, open = 0;  // up to which multiple of the pitch it is heard: at rest, and at full
        double breath = 0;
        double level_at(double in_seconds, double in_length) const;
    };
    struct noise {
        double loudness, from, to, sweep, width, rise, seconds;
    };
    struct resonance {
        double frequency, decibels, width;
    };

    void add_modes(const note& in_note, double in_rate, uint32_t in_seed, double in_most,
                   std::vector<float>& out) const;
    void add_string(const note& in_note, double in_rate, double in_most, std::vector<float>& out) const;
    void add_wave(const note& in_note, double in_rate, uint32_t in_seed, double in_side, stereo& inout_sound);
    void add_noise(const noise& in_noise, const note& in_note, double in_rate, uint32_t in_seed,
                   std::vector<float>& out) const;
    double bend_at(double in_seconds) const {
        return 1 + (bend_ - 1) * std::exp(-in_seconds / bend_seconds_);
    }
    const std::vector<float>& table(double in_pitch, double in_rate);

    std::vector<mode> modes_;
    string string_;
    wave wave_;
    std::vector<noise> noises_;
    std::vector<resonance> body_;
    double shimmer_ = 0;                  // cents between the two halves of each mode
    double bend_ = 1, bend_seconds_ = 1;  // begins at so many times its pitch
    double damp_ = -1;                    // seconds to silence once the note is over; below 0 it rings on
    double below_ = 0;                    // lets nothing higher through; 0: all
    std::map<int, std::vector<float>> tables_;
};
