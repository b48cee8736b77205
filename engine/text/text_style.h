#pragma once
#include "engine/base/alignment.h"
#include "engine/base/color.h"
#include "engine/base/edges.h"
#include "engine/text/font.h"

// How a text is written. A plain value: copy it, change it, give it back. Lengths are in the canvas's units.
struct text_style {
    const font* letters = nullptr;  // null: the normal ones
    float size = 22;
    float smallest = 0;  // above 0: shrinks down to this until it fits its rectangle
    alignment align = alignment::CENTER;
    bool wraps = true;
    bool ends_in_dots = false;  // what does not fit is cut and ends in "…"; else it stands out
    bool is_plain = false;      // shown as it stands: neither markup nor keys
    float line_spacing = 1;
    edges padding;  // kept free inside the rectangle

    color fill = color::from_bytes(0x2a1d35);
    float outline = 0;  // width by the text's size; half of it lies under the letters. 0.22 on colour
    color outline_color = color::from_bytes(0x2a1d35);
    vec2 shadow;  // how far it falls; 0 0: none
    color shadow_color = color::from_bytes(0x2a1d35, 0.35f);

    bool operator==(const text_style&) const = default;
};
