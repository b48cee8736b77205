#pragma once
#include "engine/base/area.h"

// A 2D affine transform. `a * b` applies b first.
struct transform {
    vec2 x_axis{1, 0}, y_axis{0, 1}, origin{0, 0};

    // Angles are in degrees. A rotation about x or y is projected flat, like a flipping card.
    static transform made(vec2 in_position, vec3 in_angles, vec2 in_scale);

    constexpr vec2 operator()(vec2 p) const { return direction(p) + origin; }
    constexpr vec2 direction(vec2 d) const { return x_axis * d.x + y_axis * d.y; }
    constexpr transform operator*(const transform& o) const {
        return {direction(o.x_axis), direction(o.y_axis), (*this)(o.origin)};
    }
    constexpr bool operator==(const transform&) const = default;
    constexpr float determinant() const { return x_axis.x * y_axis.y - x_axis.y * y_axis.x; }
    // A singular transform (scale 0) inverts to one that maps everything to the origin.
    transform inverse() const;
    vec2 scale() const { return {x_axis.length(), y_axis.length()}; }
    area bounds_of(const area& in_area) const;
};
