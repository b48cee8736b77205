/*
 * Holds a colour as four floats and scales by 255 to convert from and to bytes; channels may leave
 * the range 0 to 1 in between, as clamping happens in byte().
 */
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

struct color {
    float r = 1, g = 1, b = 1, a = 1;

    // Bits above the lower 24 are ignored. 0xFF8000 gives 1, about 0.502 and 0.
    static constexpr color from_bytes(uint32_t in_rrggbb, float in_alpha = 1) {
        return {static_cast<float>(in_rrggbb >> 16 & 255) / 255,
                static_cast<float>(in_rrggbb >> 8 & 255) / 255, static_cast<float>(in_rrggbb & 255) / 255,
                in_alpha};
    }
    // Parses "#RRGGBB" or "#RRGGBBAA". Returns false for anything else and leaves the colour unchanged.
    static bool read(std::string_view in_text, color& inout_color);
    std::string text() const;  // "#RRGGBBAA"

    constexpr color with_alpha(float in_alpha) const { return {r, g, b, in_alpha}; }
    // A k of 0 gives this colour and 1 gives o; values outside that range extrapolate.
    constexpr color mixed(color o, float k) const {
        return {r + (o.r - r) * k, g + (o.g - g) * k, b + (o.b - b) * k, a + (o.a - a) * k};
    }
    constexpr color operator*(color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr bool operator==(const color&) const = default;

    // RGBA bytes in the GPU's order.
    constexpr uint32_t packed() const { return byte(r) | byte(g) << 8 | byte(b) << 16 | byte(a) << 24; }

  private:
    static constexpr uint32_t byte(float v) {
        // The cast truncates, so adding 0.5 rounds to the nearest byte: 0.5 becomes 127.5 + 0.5 =
        // 128.
        return static_cast<uint32_t>((v < 0 ? 0 : v > 1 ? 1 : v) * 255 + 0.5f);
    }
};
