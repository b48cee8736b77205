#include "tools/sound/recording.h"

#include <array>
#include <cstdint>
#include <fstream>

// Eight delays that feed each other; each round is a little softer and duller than the last.
void add_room(const stereo& in_sent, double in_seconds, double in_rate, stereo& inout_sound) {
    constexpr std::array<double, 8> LENGTHS = {0.0297, 0.0371, 0.0411, 0.0437,
                                               0.0533, 0.0617, 0.0683, 0.0797};
    struct line {
        std::vector<double> ring;
        size_t at = 0;
        double keep = 0, dull = 0;
    };
    std::array<line, 8> lines;
    for (size_t i = 0; i < lines.size(); ++i) {
        lines[i].ring.resize(static_cast<size_t>(LENGTHS[i] * in_rate));
        lines[i].keep = std::exp(-6.9 * LENGTHS[i] / in_seconds);
    }
    size_t early = static_cast<size_t>(0.018 * in_rate);
    double soften = 1 - std::exp(-2 * std::numbers::pi * 4200 / in_rate);
    state_filter cut;
    cut.set(180, 0.7, in_rate);
    for (size_t i = early; i < in_sent.left.size(); ++i) {
        double in_left = in_sent.left[i - early], in_right = in_sent.right[i - early];
        std::array<double, 8> out;
        double sum = 0;
        for (size_t n = 0; n < lines.size(); ++n) {
            line& each = lines[n];
            each.dull += soften * (each.ring[each.at] - each.dull);
            out[n] = each.dull;
            sum += out[n];
        }
        for (size_t n = 0; n < lines.size(); ++n) {
            line& each = lines[n];
            each.ring[each.at] = (n % 2 ? in_right : in_left) + each.keep * (out[n] - sum / 4);
            each.at = each.at + 1 == each.ring.size() ? 0 : each.at + 1;
        }
        inout_sound.left[i] += static_cast<float>(0.35 * (out[0] - out[2] + out[4] - out[6]));
        inout_sound.right[i] += static_cast<float>(0.35 * (out[1] - out[3] + out[5] - out[7]));
    }
}

void balance(double in_bright, double in_rate, stereo& inout_sound) {
    double more = gain_of(in_bright) - 1;
    for (auto* side : {&inout_sound.left, &inout_sound.right}) {
        state_filter low, high;
        low.set(55, 0.7, in_rate), high.set(2000, 0.5, in_rate);
        for (float& sample : *side) {
            low.pass(sample);
            high.pass(low.high());
            sample = static_cast<float>(low.high() + more * high.high());
        }
    }
}

double loudness_of(const stereo& in_sound, double in_rate) {
    // Ears hear little of the depths.
    state_filter left, right;
    left.set(120, 0.6, in_rate), right.set(120, 0.6, in_rate);
    auto window = static_cast<size_t>(0.4 * in_rate);
    std::vector<double> energies;
    double energy = 0;
    for (size_t i = 0; i < in_sound.left.size(); ++i) {
        left.pass(in_sound.left[i]), right.pass(in_sound.right[i]);
        energy += left.high() * left.high() + right.high() * right.high();
        if ((i + 1) % window == 0 || i + 1 == in_sound.left.size()) {
            energies.push_back(energy / (2 * static_cast<double>(window)));
            energy = 0;
        }
    }
    double loudest = *std::max_element(energies.begin(), energies.end()), sum = 0, count = 0;
    for (double each : energies) {
        if (each > loudest * 0.01) sum += each, ++count;
    }
    return count > 0 ? 10 * std::log10(sum / count + 1e-12) : -120;
}

void level(double in_decibels, double in_rate, stereo& inout_sound) {
    // A blow is short and will never be as loud as wanted: its peak may be cut by a third, not more.
    constexpr float HIGHEST = 0.89f;
    float highest = 1e-9f;
    for (auto* side : {&inout_sound.left, &inout_sound.right}) {
        for (float each : *side) highest = std::max(highest, std::abs(each));
    }
    auto wanted = static_cast<float>(gain_of(in_decibels - loudness_of(inout_sound, in_rate)));
    float gain = std::min(wanted, HIGHEST * 1.5f / highest);
    // Turns down before a peak comes, and slowly up after it.
    auto ahead = static_cast<size_t>(0.004 * in_rate);
    size_t size = inout_sound.left.size();
    std::vector<float> allowed(size, 1);
    for (size_t i = 0; i < size; ++i) {
        float peak = gain * std::max(std::abs(inout_sound.left[i]), std::abs(inout_sound.right[i]));
        if (peak <= HIGHEST) continue;
        for (size_t at = i - std::min(i, ahead); at <= i; ++at)
            allowed[at] = std::min(allowed[at], HIGHEST / peak);
    }
    auto down = static_cast<float>(1 - std::exp(-4 / static_cast<double>(ahead)));
    auto up = static_cast<float>(1 - std::exp(-1 / (0.15 * in_rate)));
    float now = 1;
    for (size_t i = 0; i < size; ++i) {
        now += (allowed[i] - now) * (allowed[i] < now ? down : up);
        inout_sound.left[i] = std::clamp(inout_sound.left[i] * gain * now, -0.97f, 0.97f);
        inout_sound.right[i] = std::clamp(inout_sound.right[i] * gain * now, -0.97f, 0.97f);
    }
}

bool write_wave(const std::string& in_file, const stereo& in_sound, int in_rate, int in_sides) {
    std::string bytes;
    auto add = [&](auto in_number) {
        bytes.append(reinterpret_cast<const char*>(&in_number), sizeof in_number);
    };
    auto size = static_cast<uint32_t>(in_sound.left.size() * static_cast<size_t>(in_sides) * 2);
    bytes += "RIFF", add(size + 36), bytes += "WAVEfmt ";
    add(uint32_t{16}), add(uint16_t{1}), add(static_cast<uint16_t>(in_sides)),
        add(static_cast<uint32_t>(in_rate));
    add(static_cast<uint32_t>(in_rate * in_sides * 2)), add(static_cast<uint16_t>(in_sides * 2)),
        add(uint16_t{16});
    bytes += "data", add(size);
    for (size_t i = 0; i < in_sound.left.size(); ++i) {
        float left = in_sound.left[i], right = in_sound.right[i];
        if (in_sides == 1) left = (left + right) / 2;
        add(static_cast<int16_t>(std::lround(left * 32767)));
        if (in_sides == 2) add(static_cast<int16_t>(std::lround(right * 32767)));
    }
    std::ofstream file(in_file, std::ios::binary);
    return bool(file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())));
}
