#pragma once
#include <array>
#include <cstdint>
#include <cstring>
#include <memory>

// An atlas page, or the screen. Its colours are premultiplied and blue first, as a window takes them, and its
// rows are from the top.
struct bitmap {
    bitmap() = default;
    // What is never written takes no memory. A filter also reads the next row, and a pixel more.
    bitmap(int in_width, int in_height)
        : width(in_width), height(in_height), pixels(new uint32_t[size() + static_cast<size_t>(width) + 1]) {}

    size_t size() const { return static_cast<size_t>(width * height); }

    int width = 0, height = 0;
    std::unique_ptr<uint32_t[]> pixels;
};

// The channels of two pixels.
using channels = uint16_t __attribute__((ext_vector_type(8)));
using channel_bytes = uint8_t __attribute__((ext_vector_type(8)));

inline channels load_two(const uint32_t* in_pixels) {
    channel_bytes read;
    std::memcpy(&read, in_pixels, sizeof read);
    return __builtin_convertvector(read, channels);
}

inline void store_two(channels in, uint32_t* out) {
    const channel_bytes made = __builtin_convertvector(in, channel_bytes);
    std::memcpy(out, &made, sizeof made);
}

// Reads a bitmap between four pixels. A place has 16 binary digits behind the point; what overflows on the
// way to it comes back.
class bitmap_filter {
  public:
    struct place {
        uint32_t x, y;
    };
    static constexpr uint32_t ONE = 1 << 16;

    explicit bitmap_filter(const bitmap& in)
        : pixels_(in.pixels.get()),
          width_(static_cast<size_t>(in.width)),
          height_(static_cast<size_t>(in.height)) {}

    // Whether it has all four pixels. The place may lie far outside if a quad is thinner than a pixel.
    bool holds(place at) const { return (at.x >> 16) + 1 < width_ && (at.y >> 16) + 1 < height_; }
    const uint32_t* upper_left(place at) const { return pixels_ + (at.y >> 16) * width_ + (at.x >> 16); }
    channels at(place a, place b) const {
        const channels of_a = columns(a), of_b = columns(b);
        return (__builtin_shufflevector(of_a, of_b, 0, 1, 2, 3, 8, 9, 10, 11) +
                __builtin_shufflevector(of_a, of_b, 4, 5, 6, 7, 12, 13, 14, 15) + 255) >>
               8;
    }

  private:
    // The left and the right pixel, each between the upper and the lower row, times its share of 256.
    channels columns(place at) const {
        const channels upper = load_two(upper_left(at)), lower = load_two(upper_left(at) + width_);
        return (((upper << 8) + (lower - upper) * static_cast<uint16_t>(at.y >> 8 & 255)) >> 8) *
               SHARES[at.x >> 8 & 255];
    }
    static constexpr auto SHARES = [] {
        std::array<channels, 256> shares{};
        for (uint16_t i = 0; i < 256; ++i) {
            const auto left = static_cast<uint16_t>(256 - i);
            shares[i] = channels{left, left, left, left, i, i, i, i};
        }
        return shares;
    }();

    const uint32_t* pixels_;
    size_t width_, height_;
};
