/*
 * Draws numbers from two streams, each created on first use with its own engine, so that cosmetic
 * draws don't shift the gameplay sequence. A script replaces the engine in the gameplay stream
 * only.
 */
#include "engine/base/rng.h"

#include <algorithm>
#include <random>

namespace {

struct random_stream {
    int next_int(int in_from, int in_below) {
        if (in_below <= in_from) return in_from;
        if (!script) return std::uniform_int_distribution<int>(in_from, in_below - 1)(engine);
        // Needs 64 bits, as the range may be wider than an int can hold.
        int64_t count = int64_t{in_below} - in_from;
        // A scripted 1 would land on in_below, so it is capped: from 0 below 6, a draw of 0.5
        // gives 3 and 1 gives 5.
        return static_cast<int>(in_from + std::min(static_cast<int64_t>(script() * count), count - 1));
    }

    float next_float(float in_from, float in_to) {
        constexpr int STEPS = 1 << 24;  // even steps, so that both ends are among the values
        double at = script ? script() : static_cast<double>(engine() % (STEPS + 1)) / STEPS;
        return static_cast<float>(in_from + (double{in_to} - in_from) * at);
    }

    std::mt19937_64 engine{std::random_device{}()};
    std::function<double()> script;
};

random_stream& gameplay_stream() {
    static random_stream stream;
    return stream;
}

random_stream& cosmetic_stream() {
    static random_stream stream;
    return stream;
}

}  // namespace

void rng::seed(uint64_t in_seed) {
    // Replaces the whole stream, which also ends a running script.
    gameplay_stream() = {std::mt19937_64(in_seed)};
    cosmetic_stream() = {std::mt19937_64(~in_seed)};
}

void rng::script(std::function<double()> in_draws) { gameplay_stream().script = std::move(in_draws); }
int rng::random_int(int in_from, int in_below) { return gameplay_stream().next_int(in_from, in_below); }
float rng::random_float(float in_from, float in_to) { return gameplay_stream().next_float(in_from, in_to); }

int cosmetic_rng::random_int(int in_from, int in_below) {
    return cosmetic_stream().next_int(in_from, in_below);
}

float cosmetic_rng::random_float(float in_from, float in_to) {
    return cosmetic_stream().next_float(in_from, in_to);
}
