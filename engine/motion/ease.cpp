/*
 * Computes the easing curves from one ease-in formula per family: eased() settles the ends, HOLD
 * and LINEAR itself, then mirrors or halves ease_in() for the other two ways.
 */
#include "engine/motion/ease.h"

#include <cmath>

namespace {

// Four parabolas, joined where they reach 1: HEIGHT is WIDTH squared, so the first gets there at t
// = 1 / 2.75.
float ease_bounce_out(float t) {
    constexpr float HEIGHT = 7.5625f, WIDTH = 2.75f;
    if (t < 1 / WIDTH) return HEIGHT * t * t;
    if (t < 2 / WIDTH) return t -= 1.5f / WIDTH, HEIGHT * t * t + 0.75f;
    if (t < 2.5f / WIDTH) return t -= 2.25f / WIDTH, HEIGHT * t * t + 0.9375f;
    return t -= 2.625f / WIDTH, HEIGHT * t * t + 0.984375f;
}

// The ease-in curve of each family; ease-out and in-out are derived from it.
float ease_in(ease in_kind, float t, float in_overshoot) {
    constexpr float PI = 3.14159265f;
    switch (in_kind) {
        case ease::IN_SINE: return 1 - std::cos(t * PI / 2);
        case ease::IN_QUAD: return t * t;
        case ease::IN_CUBIC: return t * t * t;
        case ease::IN_QUART: return t * t * t * t;
        case ease::IN_QUINT: return t * t * t * t * t;
        case ease::IN_EXPO: return std::exp2(10 * (t - 1));
        case ease::IN_CIRC: return 1 - std::sqrt(1 - t * t);
        case ease::IN_BACK: return t * t * ((in_overshoot + 1) * t - in_overshoot);
        case ease::IN_ELASTIC: return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * PI / 0.3f);
        case ease::IN_BOUNCE: return 1 - ease_bounce_out(1 - t);
        default: return t;
    }
}

}  // namespace

float eased(ease in_ease, float in_part, float in_overshoot) {
    // The ends must be exact, and the formulas alone don't ensure it: IN_EXPO gives 1/1024 at 0.
    if (in_part <= 0) return 0;
    if (in_part >= 1) return 1;
    if (in_ease == ease::HOLD) return 0;
    if (in_ease == ease::LINEAR) return in_part;

    // Relies on the order of the enum: OUT_BACK is 24, so place is 22, way is 1 and kind is 23,
    // IN_BACK.
    int place = static_cast<int>(in_ease) - static_cast<int>(ease::IN_SINE);
    int way = place % 3;  // in, out, in_out
    auto kind = static_cast<ease>(static_cast<int>(in_ease) - way);
    auto in = [&](float t) { return ease_in(kind, t, in_overshoot); };
    if (way == 0) return in(in_part);
    if (way == 1) return 1 - in(1 - in_part);
    // IN_OUT_QUAD at 0.75 gives 1 - 0.5 * 0.5 / 2 = 0.875.
    return in_part < 0.5f ? in(2 * in_part) / 2 : 1 - in(2 - 2 * in_part) / 2;
}
