#pragma once
#include "engine/base/alignment.h"
#include "engine/base/color.h"
#include "engine/base/edges.h"
#include "engine/text/font.h"

// The style of a text. A plain value: copy it, change it and set it again. Lengths are in canvas units.
struct text_style {
    const font* letters = nullptr;  // null for the default font
    float size = 22;
    float smallest = 0;  // above 0: shrinks down to this until it fits its rectangle
    alignment align = alignment::CENTER;
    bool wraps = true;
    bool ends_in_dots = false;  // truncates with "…" instead of overflowing
    bool is_plain = false;      // shown literally: no markup or keys
    float line_spacing = 1;
    edges padding;  // kept free inside the rectangle

    color fill = color::from_bytes(0x2a1d35);
    float outline = 0;  // stroke width in em, half of it under the glyphs; 0.22 on coloured backgrounds
    color outline_color = color::from_bytes(0x2a1d35);
    vec2 shadow;  // the shadow's offset; 0 0 for none
    color shadow_color = color::from_bytes(0x2a1d35, 0.35f);

    bool operator==(const text_style&) const = default;
};
