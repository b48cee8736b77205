/*
 * Draws numbers from one shared source, in which a script, while set, answers instead of the
 * generator.
 */
#include "engine/base/chance.h"

#include <algorithm>
#include <random>

namespace {
struct chance_source {
    std::mt19937_64 draws{std::random_device{}()};
    std::function<double()> script;
};
chance_source& luck() {
    static chance_source source;
    return source;
}
}  // namespace

void chance::seed(uint64_t in_seed) {
    // A script left in place would go on answering, and the seed would have no effect.
    luck().script = nullptr;
    luck().draws.seed(in_seed);
}

void chance::script(std::function<double()> in_draws) { luck().script = std::move(in_draws); }

int chance::whole(int in_from, int in_below) {
    if (in_below <= in_from) return in_from;
    // Widened before subtracting, because the span between two ints can exceed an int.
    int64_t count = int64_t{in_below} - in_from;
    // A scripted 1 would land on in_below, so the step is capped: from 1 below 7, a draw of 0.5
    // gives 4 and a draw of 1 gives 6.
    if (luck().script)
        return static_cast<int>(in_from +
                                std::min<int64_t>(static_cast<int64_t>(luck().script() * count), count - 1));
    return std::uniform_int_distribution<int>(in_from, in_below - 1)(luck().draws);
}

float chance::real(float in_from, float in_to) {
    // 2^24 even steps, so that both ends are among the values.
    constexpr int STEPS = 1 << 24;
    // The remainder by STEPS + 1 can equal STEPS, so exactly 1 can come up.
    double at = luck().script ? luck().script() : static_cast<double>(luck().draws() % (STEPS + 1)) / STEPS;
    return static_cast<float>(in_from + (double{in_to} - in_from) * at);
}
