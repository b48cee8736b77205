/*
 * Turns draws from the engine's rng into ranges, chances and weighted choices. Ranges with equal
 * ends return that value without drawing. The BBNumber version draws an exponent first and a
 * significand second, both through the simpler overloads, so small magnitudes come up as often as
 * large ones.
 */
#include "game/core/numbers/random.h"

#include <algorithm>
#include <cmath>

#include "engine/base/numbers.h"
#include "engine/base/rng.h"

int random_value(int in_min, int in_max, bool in_use_max) {
    return in_min == in_max ? in_min : rng::random_int(in_min, in_max + in_use_max);
}

int64_t random_value(int64_t in_min, int64_t in_max, bool in_use_max) {
    if (in_min == in_max) return in_min;
    auto range = static_cast<double>(in_max - in_min);
    // With the maximum, range + 1 equal steps are cut down by floor, and min guards the top end.
    // Without it, rounding leaves half a step at each end: from 0 to 2, a fraction below 0.25
    // gives 0 and one above 0.75 gives 2.
    double steps = in_use_max ? std::min(std::floor(rng::fraction() * (range + 1)), range)
                              : rounded_even(rng::fraction() * range);
    return in_min + static_cast<int64_t>(steps);
}

float random_value(float in_min, float in_max) {
    return in_min == in_max ? in_min : rng::random_float(in_min, in_max);
}

BBNumber random_value(BBNumber in_min, BBNumber in_max) {
    auto between = [](double a, double b) {
        return static_cast<double>(random_value(static_cast<float>(a), static_cast<float>(b)));
    };
    if (in_min.exponent > in_max.exponent) return in_min;
    if (in_min.exponent == in_max.exponent)
        return BBNumber(between(in_min.significand, in_max.significand), in_min.exponent);

    int least = static_cast<int>(in_min.exponent), most = static_cast<int>(in_max.exponent);
    int exponent = random_value(least, most, true);
    // From 3e2 to 5e4, exponent 2 draws 3 to 9, exponent 3 draws 1 to 9 and exponent 4 draws 1 to
    // 5.
    if (exponent == least) return BBNumber(between(in_min.significand, 9), exponent);
    if (exponent < most) return BBNumber(between(1, 9), exponent);
    if (in_max.significand == 1) return BBNumber(between(1, 10), exponent - 1);
    return BBNumber(between(1, in_max.significand), exponent);
}

bool is_random_prob_ok(float in_prob) { return is_prob_ok(rng::random_float(0, 1), in_prob); }

// A chance of 0 fails even for a draw of 0.
bool is_prob_ok(float in_draw, float in_prob) { return in_prob >= 1 || (in_prob > 0 && in_draw <= in_prob); }

int select_random_index(const std::vector<float>& in_weights, int in_exception) {
    float total = 0;
    for (float each : in_weights) total += each;
    if (!(total > 0)) return -1;
    float drawn = rng::random_float(0, total), sum = 0;
    for (size_t i = 0; i < in_weights.size(); ++i) {
        sum += in_weights[i];
        // With weights 1 and 3, a draw of 2.5 passes the first sum, 1, and stops at the second, 4,
        // giving index 1.
        if (sum >= drawn) return static_cast<int>(i);
    }
    return in_exception;
}
