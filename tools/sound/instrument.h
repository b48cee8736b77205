#pragma once
#include <cmath>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "tools/sound/recording.h"
#include "tools/sound/score.h"

// A synthesized instrument, parsed from a text with one layer per line. docs/sound.md lists the layers.
class instrument {
  public:
    bool read(const std::string& in_file);  // reports errors with their line

    // Renders one note. The same seed gives the same noise.
    void play(const note& in_note, double in_rate, double in_pan, uint32_t in_seed, stereo& inout_sound);
    // Applies the body resonances to the mix of all notes.
    void shape(double in_rate, stereo& inout_sound) const;

  private:
    struct mode {  // a partial of a struck instrument, at a multiple of the pitch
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
        double spread = 0;          // detune in cents
        double dark = 0, open = 0;  // filter cutoff as a multiple of the pitch, when soft and when loud
        double breath = 0;
        double level_at(double in_seconds, double in_length) const;
    };
    struct noise {
        double loudness, from, to, sweep, width, rise, seconds;
    };
    struct resonance {
        double frequency, decibels, width;
    };

    void add_modes(const note& in_note, double in_rate, uint32_t in_seed, double in_max_seconds,
                   std::vector<float>& out) const;
    void add_string(const note& in_note, double in_rate, double in_max_seconds,
                    std::vector<float>& out) const;
    void add_wave(const note& in_note, double in_rate, uint32_t in_seed, double in_pan, stereo& inout_sound);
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
    double bend_ = 1, bend_seconds_ = 1;  // initial pitch multiplier
    double damp_ = -1;                    // release time in seconds; negative: it rings on
    double below_ = 0;                    // low-pass cutoff; 0: none
    std::map<int, std::vector<float>> tables_;
};
