#pragma once

// A distance for each side of a rectangle.
struct edges {
    float left = 0, top = 0, right = 0, bottom = 0;

    constexpr float horizontal() const { return left + right; }
    constexpr float vertical() const { return top + bottom; }
    constexpr bool operator==(const edges&) const = default;
};
