/*
 * Processes whole stereo sounds held as two float vectors of equal length, and stores them as
 * 16-bit WAV files. The effects change the sound in place and keep no state between calls: filters
 * and delay lines start afresh, so a sound must be passed whole and not in blocks. Loudness is
 * measured in windows, and normalize relies on that measure to choose its gain before it limits
 * the peaks.
 */
#include "tools/sound/recording.h"

#include <cstdint>
#include <cstring>
#include <fstream>
#include <iostream>
#include <iterator>

#include "tools/sound/filters.h"

using std::numbers::pi;

// A feedback delay network of eight lines, damped on each pass.
void add_reverb(const stereo& in_sent, double in_seconds, double in_rate, stereo& inout_sound) {
    struct delay_line {
        std::vector<double> ring;
        size_t at = 0;
        double feedback = 0, damped_value = 0;
    };
    constexpr double LENGTHS[] = {0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617, 0.0683, 0.0797};
    std::vector<delay_line> delays;
    for (double each : LENGTHS) {
        delay_line& added = delays.emplace_back();
        added.ring.resize(static_cast<size_t>(each * in_rate));
        // The sound drops by 60 dB in the given time, as exp(-6.9) is about 0.001. Longer lines
        // get a smaller factor because they repeat less often: the 0.0533 s line gets about 0.83
        // for 2 s.
        added.feedback = std::exp(-6.9 * each / in_seconds);
    }
    // One-pole low-pass at 4200 Hz in the feedback path, so treble dies away faster than bass.
    double damping = 1 - std::exp(-2 * pi * 4200 / in_rate);
    auto pre_delay = static_cast<size_t>(0.018 * in_rate);
    for (size_t i = pre_delay; i < in_sent[0].size(); ++i) {
        double sum = 0;
        // Reads all lines before any is written, because the feedback of a line needs the sum of
        // all eight.
        for (delay_line& each : delays) {
            each.damped_value += damping * (each.ring[each.at] - each.damped_value);
            sum += each.damped_value;
        }
        double mixed[2] = {};
        for (size_t n = 0; n < delays.size(); ++n) {
            delay_line& each = delays[n];
            // Even lines go left and odd ones right. Half of them are inverted, which makes the
            // two sides less alike.
            mixed[n % 2] += n % 4 < 2 ? each.damped_value : -each.damped_value;
            // Subtracting a quarter of the sum spreads the sound over the eight lines without
            // changing its total energy, so the decay comes from the feedback factor and the
            // damping alone. Another divisor would break this balance. The slot was read above and
            // now takes the new value, which makes the ring's size the delay.
            each.ring[each.at] =
                in_sent[n % 2][i - pre_delay] + each.feedback * (each.damped_value - sum / 4);
            if (++each.at == each.ring.size()) each.at = 0;
        }
        for (size_t side = 0; side < 2; ++side)
            inout_sound[side][i] += static_cast<float>(0.35 * mixed[side]);
    }
}

void equalize(double in_bright, double in_rate, stereo& inout_sound) {
    // The treble is already in the signal, so only the excess is added: a gain of 1 gives a boost
    // of 0 and leaves just the bass cut.
    double boost = gain_of(in_bright) - 1;
    state_filter<sample_pair> low_cut, treble;
    low_cut.set(55, 0.7, in_rate);
    treble.set(2000, 0.5, in_rate);
    auto& [left, right] = inout_sound;
    for (size_t i = 0; i < left.size(); ++i) {
        low_cut.pass(sample_pair{left[i], right[i]});
        treble.pass(low_cut.high());
        sample_pair now = low_cut.high() + boost * treble.high();
        left[i] = static_cast<float>(now[0]);
        right[i] = static_cast<float>(now[1]);
    }
}

double loudness_of(const stereo& in_sound, double in_rate) {
    auto window = static_cast<size_t>(0.4 * in_rate);  // the loudness integration window
    // One more window takes the remainder at the end.
    std::vector<double> energies(in_sound[0].size() / window + 1);
    for (auto& side : in_sound) {
        // Created per side, so that the right side doesn't start with the state of the left.
        state_filter weighting;  // a weighting filter that attenuates the bass
        weighting.set(120, 0.6, in_rate);
        for (size_t i = 0; i < side.size(); ++i) {
            weighting.pass(side[i]);
            energies[i / window] += weighting.high() * weighting.high() / static_cast<double>(2 * window);
        }
    }
    double loudest = *std::max_element(energies.begin(), energies.end()), sum = 0, count = 0;
    for (double each : energies) {
        // Leaves out windows 20 dB or more below the loudest, so pauses don't lower the result. In
        // complete silence no window passes, and the function returns -120 instead of dividing by
        // zero.
        if (each > loudest * 0.01) sum += each, ++count;
    }
    return count > 0 ? 10 * std::log10(sum / count) : -120;
}

void normalize(double in_decibels, double in_rate, stereo& inout_sound) {
    constexpr float PEAK_LIMIT = 0.89f;
    size_t frames = inout_sound[0].size();
    // Holds the louder side of a frame. Both sides then get the same gain, which keeps the stereo
    // image in place.
    std::vector<float> peaks(frames);
    for (auto& side : inout_sound) {
        for (size_t i = 0; i < frames; ++i) peaks[i] = std::max(peaks[i], std::abs(side[i]));
    }
    // A short hit can't reach the target loudness: limit its peak by at most a third.
    auto wanted = static_cast<float>(gain_of(in_decibels - loudness_of(inout_sound, in_rate)));
    // Lets peaks reach 0.89 * 1.5 = 1.335 before limiting: with a highest peak of 0.5 the gain
    // stays below 2.67.
    float gain =
        std::min(wanted, PEAK_LIMIT * 1.5f / (*std::max_element(peaks.begin(), peaks.end()) + 1e-9f));

    // A look-ahead limiter with a slow release.
    auto ahead = static_cast<size_t>(0.004 * in_rate);
    std::vector<float> allowed(frames, 1);
    for (size_t i = 0; i < frames; ++i) {
        if (peaks[i] * gain <= PEAK_LIMIT) continue;
        // Lowers the gain of the frames before the peak as well, 128 at 32000 Hz, so it has time
        // to fall. A peak of 1.335 allows 0.667. The inner minimum keeps the unsigned index from
        // wrapping near the start.
        for (size_t at = i - std::min(i, ahead); at <= i; ++at)
            allowed[at] = std::min(allowed[at], PEAK_LIMIT / (peaks[i] * gain));
    }
    // Covers about 98% of the way down within the look-ahead, since exp(-4) is about 0.02.
    auto down = static_cast<float>(1 - std::exp(-4 / static_cast<double>(ahead)));
    auto up = static_cast<float>(1 - std::exp(-1 / (0.15 * in_rate)));
    float now = 1;
    for (size_t i = 0; i < frames; ++i) {
        now += (allowed[i] - now) * (allowed[i] < now ? down : up);
        for (auto& side : inout_sound) {
            float loud = std::abs(side[i]) * gain * now;  // soft-clip what the limiter missed
            // Continues smoothly from 0.85 and stays below 0.97, so 0.97 becomes about 0.94.
            if (loud > 0.85f) loud = 0.85f + 0.12f * std::tanh((loud - 0.85f) / 0.12f);
            side[i] = std::copysign(loud, side[i]);
        }
    }
}

void fade_end(double in_seconds, double in_rate, stereo& inout_sound) {
    for (auto& side : inout_sound) {
        size_t fade = std::min(side.size(), static_cast<size_t>(in_seconds * in_rate));
        // Counts from the end: the last frame becomes zero.
        for (size_t i = 0; i < fade; ++i)
            side[side.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
    }
}

bool write_wave(const std::string& in_file, const stereo& in_sound, int in_rate, int in_channels) {
    std::string bytes;
    // Writes a number as it lies in memory, so its type sets the width of the header field; the
    // casts below matter. The WAV format is little-endian, and so must be the machine.
    auto add = [&](auto in_number) {
        bytes.append(reinterpret_cast<const char*>(&in_number), sizeof in_number);
    };
    auto rate = static_cast<uint32_t>(in_rate), channels = static_cast<uint32_t>(in_channels);
    auto size = static_cast<uint32_t>(in_sound[0].size()) * channels * 2;
    bytes += "RIFF", add(size + 36), bytes += "WAVEfmt ", add(uint32_t{16});
    add(uint16_t{1}), add(static_cast<uint16_t>(channels)), add(rate), add(rate * channels * 2);
    add(static_cast<uint16_t>(channels * 2)), add(uint16_t{16});
    bytes += "data", add(size);
    for (size_t i = 0; i < in_sound[0].size(); ++i) {
        float left = in_sound[0][i], right = in_sound[1][i];
        // Mono is the average of both sides, which can't exceed the louder one.
        if (channels == 1) left = (left + right) / 2;
        add(static_cast<int16_t>(std::lround(left * 32767)));
        if (channels == 2) add(static_cast<int16_t>(std::lround(right * 32767)));
    }
    std::ofstream file(in_file, std::ios::binary);
    return bool(file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())));
}

// Reads only the format that write_wave writes.
bool read_wave(const std::string& in_file, stereo& out, int& out_rate) {
    constexpr size_t HEADER_SIZE = 44;
    std::ifstream file(in_file, std::ios::binary);
    std::string bytes{std::istreambuf_iterator<char>(file), {}};
    if (bytes.size() <= HEADER_SIZE) return std::cerr << in_file << " can't be read\n", false;
    size_t channels = bytes[22] == 2 ? 2 : 1;
    std::memcpy(&out_rate, bytes.data() + 24, sizeof out_rate);
    out = silence((bytes.size() - HEADER_SIZE) / 2 / channels);
    for (size_t i = 0; i < out[0].size() * 2; ++i) {
        int16_t sample;
        // In a mono file the side index becomes 0, so both sides get the same sample: i = 5 reads
        // sample 2 in mono, and sample 5 in stereo. Copying bytes avoids an unaligned read.
        std::memcpy(&sample, bytes.data() + HEADER_SIZE + (i / 2 * channels + i % 2 % channels) * 2,
                    sizeof sample);
        out[i % 2][i / 2] = static_cast<float>(sample) / 32768;
    }
    return true;
}
