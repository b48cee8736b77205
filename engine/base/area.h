/*
 * Does rectangle arithmetic with y growing upwards, storing a corner and a size and computing the
 * far edges on demand.
 */
#pragma once
#include <algorithm>

#include "engine/base/vec.h"

// An axis-aligned rectangle, given by its lower left corner and its size.
struct area {
    float x = 0, y = 0, width = 0, height = 0;

    // Nothing is clamped here, so corners given in the wrong order produce a negative size.
    static constexpr area from_corners(vec2 in_low, vec2 in_high) {
        return {in_low.x, in_low.y, in_high.x - in_low.x, in_high.y - in_low.y};
    }
    constexpr float right() const { return x + width; }
    constexpr float top() const { return y + height; }
    constexpr vec2 low() const { return {x, y}; }
    constexpr vec2 high() const { return {right(), top()}; }
    constexpr vec2 size() const { return {width, height}; }
    constexpr vec2 center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool operator==(const area&) const = default;

    // Includes the lower and left edges, excludes the upper and right ones.
    constexpr bool contains(vec2 p) const { return x <= p.x && p.x < right() && y <= p.y && p.y < top(); }
    // The comparisons are strict, so areas that merely share an edge don't overlap: 0 to 2 and 2
    // to 4 fail at 2 < 2.
    constexpr bool overlaps(const area& o) const {
        return x < o.right() && o.x < right() && y < o.top() && o.y < top();
    }
    constexpr area grown(float by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
    constexpr area common(const area& o) const {
        vec2 low{std::max(x, o.x), std::max(y, o.y)};
        vec2 high{std::min(right(), o.right()), std::min(top(), o.top())};
        // Keeps the size from going negative when the areas are apart: 0 to 2 and 5 to 7 give low
        // 5 and high 2, which is raised to 5 for a width of 0.
        return from_corners(low, {std::max(low.x, high.x), std::max(low.y, high.y)});
    }
};
