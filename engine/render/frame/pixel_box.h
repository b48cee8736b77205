#pragma once
#include <algorithm>

// A rectangle of whole screen pixels, from the lower left.
struct pixel_box {
    int left = 0, bottom = 0, right = 0, top = 0;  // right and top are outside

    int count() const { return (right - left) * (top - bottom); }
    bool is_empty() const { return right <= left || top <= bottom; }
    pixel_box common(const pixel_box& o) const {
        return {std::max(left, o.left), std::max(bottom, o.bottom), std::min(right, o.right),
                std::min(top, o.top)};
    }
    pixel_box joined(const pixel_box& o) const {
        return {std::min(left, o.left), std::min(bottom, o.bottom), std::max(right, o.right),
                std::max(top, o.top)};
    }
};
