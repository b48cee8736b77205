/*
 * Plain value types for 2D and 3D arithmetic on floats. The binary operators work component by
 * component or with one factor and return new values; vec2's compound ones store that result back.
 */
#pragma once
#include <cmath>

// A point, size or direction. y points up everywhere.
struct vec2 {
    float x = 0, y = 0;

    constexpr vec2 operator+(vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr vec2 operator-(vec2 o) const { return {x - o.x, y - o.y}; }
    // Multiplies by component, not as a dot product: {2, 3} * {4, 5} is {8, 15}.
    constexpr vec2 operator*(vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr vec2 operator*(float k) const { return {x * k, y * k}; }
    constexpr vec2 operator/(float k) const { return {x / k, y / k}; }
    constexpr vec2 operator-() const { return {-x, -y}; }
    constexpr vec2& operator+=(vec2 o) { return *this = *this + o; }
    constexpr vec2& operator-=(vec2 o) { return *this = *this - o; }
    constexpr vec2& operator*=(float k) { return *this = *this * k; }
    // Compares the floats exactly, so two results that differ only by rounding are unequal.
    constexpr bool operator==(const vec2&) const = default;
    float length() const { return std::hypot(x, y); }
};

struct vec3 {
    float x = 0, y = 0, z = 0;

    constexpr vec3 operator+(vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr vec3 operator-(vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
    constexpr bool operator==(const vec3&) const = default;
    // Drops z without any perspective division.
    constexpr vec2 flat() const { return {x, y}; }
};
