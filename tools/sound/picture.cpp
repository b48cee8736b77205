/*
 * Draws a WAV file as a picture with the level on top and a spectrogram below, and prints
 * statistics about it. One pass over the picture's columns does both: a column measures its slice
 * of the sound, paints it, and transforms a window that begins at the same frame. Totals for peak,
 * stereo width and octaves build up along the way and are printed before the PNG is written.
 */
#include "tools/sound/picture.h"

#include <png.h>

#include <complex>
#include <cstdint>
#include <cstring>
#include <fstream>
#include <iostream>
#include <iterator>

#include "tools/sound/filters.h"
#include "tools/sound/recording.h"

using std::numbers::pi;

namespace {

// The 384 bands span 8 octaves, so an octave takes 48 rows and the top lies at 40 * 256 = 10240
// Hz.
constexpr int WIDTH = 1600, WAVE_HEIGHT = 200, BANDS = 384;
constexpr double LOWEST = 40;  // Hz
constexpr size_t FFT_SIZE = 4096;

// Transforms in place; the size must be a power of two.
void fft(std::vector<std::complex<double>>& inout_values) {
    size_t size = inout_values.size();
    // Sorts the values into bit-reversed order. The inner loop adds one to a number whose carry
    // runs from the highest bit down: for size 8, index 1 goes to 4 and index 2 stays. Swapping
    // only when i < to keeps a pair from being swapped back.
    for (size_t i = 1, to = 0; i < size; ++i) {
        size_t bit = size >> 1;
        for (; to & bit; bit >>= 1) to ^= bit;
        to ^= bit;
        if (i < to) std::swap(inout_values[i], inout_values[to]);
    }
    // Joins neighboring transforms of half the length until one spans all values.
    for (size_t length = 2; length <= size; length *= 2) {
        auto turn = std::polar(1.0, -2 * pi / static_cast<double>(length));
        for (size_t i = 0; i < size; i += length) {
            std::complex<double> now = 1;
            for (size_t n = 0; n < length / 2; ++n, now *= turn) {
                auto even = inout_values[i + n], odd = inout_values[i + n + length / 2] * now;
                inout_values[i + n] = even + odd;
                inout_values[i + n + length / 2] = even - odd;
            }
        }
    }
}

bool write_picture(const std::string& in_file, const std::vector<uint8_t>& in_pixels, int in_height) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = WIDTH;
    image.height = static_cast<uint32_t>(in_height);
    image.format = PNG_FORMAT_RGB;
    return png_image_write_to_file(&image, in_file.c_str(), 0, in_pixels.data(), 0, nullptr);
}

}  // namespace

bool plot(const std::string& in_wave, const std::string& in_picture) {
    stereo sound;
    int rate = 0;
    if (!read_wave(in_wave, sound, rate)) return false;
    const auto& [left, right] = sound;
    size_t size = left.size();
    std::vector<uint8_t> pixels(static_cast<size_t>(WIDTH * (WAVE_HEIGHT + BANDS) * 3), 24);
    auto paint = [&](int x, int y, double in_red, double in_green, double in_blue) {
        auto* at = &pixels[static_cast<size_t>((y * WIDTH + x) * 3)];
        for (double each : {in_red, in_green, in_blue})
            *at++ = static_cast<uint8_t>(std::clamp(each, 0.0, 1.0) * 255);
    };

    double octaves[9] = {}, highest = 0, sides = 0, middle = 0;
    for (int x = 0; x < WIDTH; ++x) {
        // A slice has at least one frame, so a sound shorter than the picture repeats frames in
        // adjacent columns and the division below is never by zero.
        size_t from = size * static_cast<size_t>(x) / WIDTH,
               to = std::max(size * static_cast<size_t>(x + 1) / WIDTH, from + 1);
        double peak = 0, energy = 0;
        for (size_t i = from; i < to && i < size; ++i) {
            peak = std::max({peak, std::abs(double{left[i]}), std::abs(double{right[i]})});
            energy += left[i] * left[i] + right[i] * right[i];
            sides += std::pow(left[i] - right[i], 2);
            middle += std::pow(left[i] + right[i], 2);
        }
        highest = std::max(highest, peak);
        double loud = std::sqrt(energy / 2 / static_cast<double>(to - from));
        for (int y = 0; y < WAVE_HEIGHT; ++y) {
            // Distance from the middle line, from 0 to 1. The average level is bright, and the
            // peaks reach beyond it in a darker tone.
            double level = std::abs(y - WAVE_HEIGHT / 2) / (WAVE_HEIGHT / 2.0);
            if (level < loud)
                paint(x, y, 1, 0.8, 0.4);
            else if (level < peak)
                paint(x, y, 0.5, 0.4, 0.25);
        }

        // Values past the end of the sound stay zero. The window fades both ends, since hard edges
        // would smear energy over the spectrum.
        std::vector<std::complex<double>> values(FFT_SIZE);
        for (size_t i = 0; i < FFT_SIZE && from + i < size; ++i)
            values[i] = (left[from + i] + right[from + i]) *
                        (0.5 - 0.5 * std::cos(2 * pi * static_cast<double>(i) / FFT_SIZE));
        fft(values);
        for (int band = 0; band < BANDS; ++band) {
            // At 32000 Hz, band 0 starts at 40 * 4096 / 32000 = 5.12, thus bin 5. Low bands are
            // narrower than a bin, so the loop includes the end bin and neighbors can share one.
            auto bin = [&](int in_band) {
                return LOWEST * std::pow(2, in_band * 8.0 / BANDS) * FFT_SIZE / rate;
            };
            double power = 0;
            for (auto n = static_cast<size_t>(bin(band));
                 n <= static_cast<size_t>(bin(band + 1)) && n < FFT_SIZE / 2; ++n)
                power = std::max(power, std::norm(values[n]));
            // Maps -50 dB to 0 and 10 dB to 1; the small addend avoids the logarithm of zero.
            double level = std::max((10 * std::log10(power / FFT_SIZE / 4 + 1e-12) + 50) / 60, 0.0);
            paint(x, WAVE_HEIGHT + BANDS - 1 - band, level * 1.6, level * level, 0.1 + level * (1 - level));
        }
        // Skips bin 0, whose frequency of zero has no octave.
        for (size_t n = 1; n < FFT_SIZE / 2; ++n) {
            double octave = std::log2(static_cast<double>(n) * rate / FFT_SIZE / LOWEST);
            if (octave >= 0 && octave < 9) octaves[static_cast<int>(octave)] += std::norm(values[n]);
        }
    }
    double all = 1e-12;
    for (double each : octaves) all += each;
    std::cout << in_wave << "\n  " << static_cast<double>(size) / rate << " s, loudness "
              << loudness_of(sound, rate) << " dB, peak " << 20 * std::log10(highest + 1e-9) << " dB, width "
              << std::sqrt(sides / (middle + 1e-9)) << ", ends at " << left.front() << " and " << left.back()
              << "\n  octaves from " << LOWEST << " Hz, dB:";
    for (double each : octaves) std::cout << " " << std::lround(10 * std::log10(each / all + 1e-9));
    std::cout << "\n";
    return write_picture(in_picture, pixels, WAVE_HEIGHT + BANDS);
}
