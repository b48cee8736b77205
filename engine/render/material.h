#pragma once
#include <span>
#include <string_view>

#include "engine/base/color.h"

// The shader effects applied to a drawable. A plain value: copy it, change it and set it again.
struct material {
    float gray = 0;          // desaturation, 0 to 1
    float whiten = 0;        // a hit flashes white
    color tint{1, 1, 1, 0};  // an overlay colour, blended by its alpha
    color rim{1, 1, 1, 0};   // an outer outline, shown by its alpha
    float glow = 0;          // extra brightness: 1 doubles it
    float fade = 0;          // a grainy dissolve
    float shine = -1;        // position of a highlight sweep, 0 to 1; none outside that range

    bool operator==(const material&) const = default;

    // Access by name, for clips and templates: "gray", or a channel such as "tint_r" or "rim_a". False for an
    // unknown name.
    bool set(std::string_view in_name, float in_value);
    bool get(std::string_view in_name, float& out) const;
    static std::span<const std::string_view> names();

    static const material NORMAL, GRAY;
};
