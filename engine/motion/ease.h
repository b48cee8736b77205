#pragma once
#include <span>

#include "engine/base/names.h"

// clang-format off: one kind per line
// Easing curves. Clips and templates name them "out_back", "in_out_sine" and so on.
enum class ease : int {
    HOLD,  // a step at the end
    LINEAR,
    // in: starts slowly; out: ends slowly; in_out: both
    IN_SINE,
    OUT_SINE,
    IN_OUT_SINE,
    IN_QUAD,
    OUT_QUAD,
    IN_OUT_QUAD,
    IN_CUBIC,
    OUT_CUBIC,
    IN_OUT_CUBIC,
    IN_QUART,
    OUT_QUART,
    IN_OUT_QUART,
    IN_QUINT,
    OUT_QUINT,
    IN_OUT_QUINT,
    IN_EXPO,
    OUT_EXPO,
    IN_OUT_EXPO,
    IN_CIRC,
    OUT_CIRC,
    IN_OUT_CIRC,
    IN_BACK,
    OUT_BACK,
    IN_OUT_BACK,  // overshoots
    IN_ELASTIC,
    OUT_ELASTIC,
    IN_OUT_ELASTIC,
    IN_BOUNCE,
    OUT_BOUNCE,
    IN_OUT_BOUNCE,
};

constexpr member_name<ease> EASE_NAMES[] = {
    {ease::HOLD, "hold"},
    {ease::LINEAR, "linear"},
    {ease::IN_SINE, "in_sine"},
    {ease::OUT_SINE, "out_sine"},
    {ease::IN_OUT_SINE, "in_out_sine"},
    {ease::IN_QUAD, "in_quad"},
    {ease::OUT_QUAD, "out_quad"},
    {ease::IN_OUT_QUAD, "in_out_quad"},
    {ease::IN_CUBIC, "in_cubic"},
    {ease::OUT_CUBIC, "out_cubic"},
    {ease::IN_OUT_CUBIC, "in_out_cubic"},
    {ease::IN_QUART, "in_quart"},
    {ease::OUT_QUART, "out_quart"},
    {ease::IN_OUT_QUART, "in_out_quart"},
    {ease::IN_QUINT, "in_quint"},
    {ease::OUT_QUINT, "out_quint"},
    {ease::IN_OUT_QUINT, "in_out_quint"},
    {ease::IN_EXPO, "in_expo"},
    {ease::OUT_EXPO, "out_expo"},
    {ease::IN_OUT_EXPO, "in_out_expo"},
    {ease::IN_CIRC, "in_circ"},
    {ease::OUT_CIRC, "out_circ"},
    {ease::IN_OUT_CIRC, "in_out_circ"},
    {ease::IN_BACK, "in_back"},
    {ease::OUT_BACK, "out_back"},
    {ease::IN_OUT_BACK, "in_out_back"},
    {ease::IN_ELASTIC, "in_elastic"},
    {ease::OUT_ELASTIC, "out_elastic"},
    {ease::IN_OUT_ELASTIC, "in_out_elastic"},
    {ease::IN_BOUNCE, "in_bounce"},
    {ease::OUT_BOUNCE, "out_bounce"},
    {ease::IN_OUT_BOUNCE, "in_out_bounce"},
};
// clang-format on
constexpr auto names_of(ease) { return std::span(EASE_NAMES); }

constexpr float EASE_OVERSHOOT = 1.70158f;  // gives an overshoot of 10%

// Maps time to progress, both from 0 to 1.
float eased(ease in_ease, float in_part, float in_overshoot = EASE_OVERSHOOT);
