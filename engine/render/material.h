#pragma once
#include <span>
#include <string_view>

#include "engine/base/color.h"

// How a drawable is changed on its way to the screen. A plain value: copy it, change it, give it back. Things
// of different materials still share a draw call.
struct material {
    float gray = 0;          // 0 to 1: nothing, all
    float whiten = 0;        // a hit flashes white
    color tint{1, 1, 1, 0};  // painted over, by its alpha
    color rim{1, 1, 1, 0};   // a line around all of it, outside, by its alpha
    float glow = 0;          // brighter than its colours: 1 doubles them
    float fade = 0;          // dissolves in grains
    float shine = -1;        // place of a bright stripe that crosses it, 0 to 1; outside: none

    bool operator==(const material&) const = default;

    // By the names above, as animations and templates use them ("gray"); the parts of the colours are
    // "tint_r", "tint_g", "tint_b" and "tint_a", and the same of "rim". False for an unknown name.
    bool set(std::string_view in_name, float in_value);
    bool get(std::string_view in_name, float& out) const;
    static std::span<const std::string_view> names();

    static const material NORMAL, GRAY;
};
