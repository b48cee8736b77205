/*
 * Draws quads whose colour needs little work for each pixel, with integers and two pixels at a
 * time. is_tinted decides which quads qualify, and draw_tinted must be called only for those. It
 * takes one of three ways: a gradient has one colour for each row, a plain fill sends white
 * through the tint, and a picture sends its texels through it. Results either replace the screen's
 * pixels or are blended with them, and for_twos keeps an odd last pixel from touching its
 * neighbour.
 */
#include <cmath>

#include "engine/render/cpu/placed_quad.h"

namespace {
using variant = rasterizer::variant;

void blend_two(channels in, uint32_t* inout) {
    const channel_bytes above = __builtin_convertvector(in, channel_bytes);
    // Tests the colours too, not only alpha: a glowing quad can have an alpha of 0 and still add
    // light.
    if (__builtin_bit_cast(uint64_t, above) == 0) return;
    const channels stays = 255 - __builtin_shufflevector(in, in, 3, 3, 3, 3, 7, 7, 7, 7);
    // At most 255 * 255 + 128 = 65153, which fits 16 bits.
    const channels below = load_two(inout) * stays + 128;  // times 255
    // Divides by 255 with rounding and without a division: 200 * 127 + 128 = 25528, plus its high
    // byte 99 is 25627, and its high byte is 100. The sum saturates because added light can exceed
    // 255.
    const channel_bytes sum = __builtin_elementwise_add_sat(
        above, __builtin_convertvector((below + (below >> 8)) >> 8, channel_bytes));
    std::memcpy(inout, &sum, sizeof sum);
}

// The high halves of 32-bit products.
channels product(channels a, channels b) {
    using products = uint32_t __attribute__((ext_vector_type(8)));
    // Widened first, as 16 bits would keep only the low halves.
    return __builtin_convertvector(
        __builtin_convertvector(a, products) * __builtin_convertvector(b, products) >> 16, channels);
}

// The same factors for two pixels.
channels twice(float b, float g, float r, float a) {
    auto part = [](float in) { return static_cast<uint16_t>(std::lround(in)); };
    return {part(b), part(g), part(r), part(a), part(b), part(g), part(r), part(a)};
}

// What a quad makes of a colour: a multiple of it, and an offset by its alpha.
class tint {
  public:
    explicit tint(const placed_quad& in) : has_offset_(in.quad.has_looks()) {
        const color& c = in.fill;
        const color& change = in.change;
        // Light takes away from alpha alone. Then blend_two keeps more of what is below, and at a
        // light of 1 it only adds.
        multiplier_ = fixed(c.b * change.a, c.g * change.a, c.r * change.a, c.a * (1 - in.quad.light));
        offset_ = fixed(c.a * change.b, c.a * change.g, c.a * change.r, 0);
        // Premultiplied colours can't exceed their alpha, so three parts of 1 mean an alpha of 1
        // as well.
        is_white_ = !has_offset_ && in.quad.light == 0 && std::min({c.r, c.g, c.b}) == 1;
    }
    bool is_white() const { return is_white_; }
    channels of(channels in) const {
        if (is_white_) return in;
        const channels multiple = times(in, multiplier_);
        if (!has_offset_) return multiple;
        const channels alphas = __builtin_shufflevector(in, in, 3, 3, 3, 3, 7, 7, 7, 7);
        // Glow goes up to 5, so each part can reach about 1275. Their sum still fits 16 bits, but
        // has to be cut to a byte's range.
        return __builtin_elementwise_min(multiple + times(alphas, offset_), channels(255));
    }

  private:
    static constexpr int BITS = 13, CARRY = BITS - 8;  // behind the point of a factor, and of a product

    static channels fixed(float b, float g, float r, float a) {
        constexpr float ONE = 1 << BITS;
        return twice(b * ONE, g * ONE, r * ONE, a * ONE);
    }
    static channels times(channels in, channels in_factor) {
        // With a factor of 1, which is 8192, 128 becomes 32768, the product's high half 4096, and
        // (4096 + 16) >> 5 is 128 again. Factors must stay below 8 to fit 16 bits.
        return (product(in << 8, in_factor) + (1 << (CARRY - 1))) >> CARRY;
    }

    channels multiplier_, offset_;
    bool has_offset_, is_white_;
};

// Calls in_draw(i, j, pixels) for each two of a row's pixels, which are neighbours, or the same at its end.
void for_twos(int in_count, uint32_t* inout_pixels, auto in_draw) {
    for (int i = 0; i + 1 < in_count; i += 2) in_draw(i, i + 1, inout_pixels + i);
    if (in_count % 2 == 0) return;
    // The odd pixel is drawn in a spare pair, of which only the first is copied back. Five pixels
    // make the pairs 0-1, 2-3 and 4-4.
    uint32_t last[2] = {inout_pixels[in_count - 1]};
    in_draw(in_count - 1, in_count - 1, last);
    inout_pixels[in_count - 1] = last[0];
}

// Within a row, only the dither of a gradient changes. Sums have 8 binary digits behind the point.
void draw_gradient_row(const color& in_color, float in_light, int in_x, int in_y, int in_count,
                       uint32_t* inout_pixels) {
    constexpr float ONE = 255 * 256;
    // Centres the dither on the half that rounding needs. At full alpha it adds 0 to 255, so a
    // level of 100.25 becomes 101 in about a quarter of the pixels, and white ends at 65535
    // without overflow.
    const float dither = in_color.a * 256, half = 128 - dither / 2;
    const channels above =
        twice(in_color.b * ONE + half, in_color.g * ONE + half, in_color.r * ONE + half, ONE);
    const float stays = (1 - in_color.a * (1 - in_light)) * 65535;
    // Alpha takes nothing from below and no dither, so it is always written as 255.
    const channels below = twice(stays, stays, stays, 0), grain = twice(dither, dither, dither, 0);
    constexpr uint32_t RIGHT = 49472, UP = 37345;  // of 65536: how the dither differs from pixel to pixel
    const uint32_t start = static_cast<uint32_t>(in_x) * RIGHT + static_cast<uint32_t>(in_y) * UP;
    for_twos(in_count, inout_pixels, [=](uint32_t i, uint32_t j, uint32_t* inout) {
        // Dropping the upper bits keeps just the fraction, as fract does in draw_shaded, whose
        // steps are nearly the same.
        const auto a = static_cast<uint16_t>(start + i * RIGHT), b = static_cast<uint16_t>(start + j * RIGHT);
        const channels colored = above + product(channels{a, a, a, a, b, b, b, b}, grain);
        store_two(__builtin_elementwise_add_sat(colored, product(load_two(inout) << 8, below)) >> 8, inout);
    });
}
}  // namespace

bool placed_quad::is_tinted() const {
    if (quad.variant == variant::FULL) {
        // Gray, fade and shine can't be put into one multiple and offset. Whitening and glow can,
        // so they don't rule a quad out.
        const bool has_tint = quad.looks[0] == 0 && quad.looks[2] == 0 && !quad.has_shine();
        return has_tint && !quad.is_shape() && opening_count == 0 && quad.amount == 1 && quad.radius == 0 &&
               !quad.has_gradient();
    }
    // In a turned quad, the gradient would change along a row too.
    if (quad.variant == variant::GRADIENT) return is_upright;
    return quad.variant != variant::SHAPE && quad.variant != variant::MIXED;
}

void placed_quad::draw_tinted(const bitmap& in_texture, const pixel_box& in_part,
                              bitmap& inout_screen) const {
    const bool is_opaque = quad.variant == variant::OPAQUE_FILL || quad.variant == variant::OPAQUE_PICTURE;
    const tint tinted(*this);
    // `in_source` returns the colours of two of the row's pixels, which are neighbours or the same.
    auto draw_row = [is_opaque, tinted](int in_count, uint32_t* inout_pixels, auto in_source) {
        auto draw_two = [&](int i, int j, uint32_t* inout) {
            const channels two = tinted.of(in_source(i, j));
            is_opaque ? store_two(two, inout) : blend_two(two, inout);
        };
        for_twos(in_count, inout_pixels, draw_two);
    };
    if (quad.variant == variant::GRADIENT) {
        return for_rows(in_part, inout_screen, [&](int in_x, int in_y, int in_count, uint32_t* inout_pixels) {
            // Any column will do, as y is the same along a row of an upright quad.
            const float y = from_pixels({0, static_cast<float>(in_y)}).y;
            const color row = fill.mixed(fill_below, 0.5f - y / quad.size.y);
            draw_gradient_row(row, quad.light, in_x, in_y, in_count, inout_pixels);
        });
    }
    if (quad.is_shape()) {
        return for_rows(in_part, inout_screen, [&](int, int, int in_count, uint32_t* inout_pixels) {
            draw_row(in_count, inout_pixels, [](int, int) { return channels(255); });
        });
    }

    constexpr uint32_t ONE = bitmap_filter::ONE;
    using place = bitmap_filter::place;
    auto fixed = [](vec2 in) {
        // Negative numbers wrap around, and so do the sums below, so that a place comes out right
        // whenever its true value is not negative.
        return place{static_cast<uint32_t>(std::lround(in.x * ONE)),
                     static_cast<uint32_t>(std::lround(in.y * ONE))};
    };
    const transform texels = texels_from_pixels(in_texture);
    const place start = fixed(texels.origin), right = fixed(texels.x_axis), up = fixed(texels.y_axis);
    const bitmap_filter filter(in_texture);
    for_rows(in_part, inout_screen, [&](uint32_t x, uint32_t y, int in_count, uint32_t* inout_pixels) {
        const place first{start.x + right.x * x + up.x * y, start.y + right.y * x + up.y * y};
        auto draw_filtered = [&](auto in_down) {  // what a pixel adds to y
            auto at = [=](uint32_t i) { return place{first.x + right.x * i, first.y + in_down * i}; };
            // A row is a straight line in the texture, so its ends answer for all of it. If either
            // is outside, the row is left undrawn.
            if (!filter.holds(first) || !filter.holds(at(static_cast<uint32_t>(in_count) - 1))) return;
            draw_row(in_count, inout_pixels, [=](int i, int j) { return filter.at(at(i), at(j)); });
        };
        // One texel for each pixel, with no fraction: filtering would change nothing, so
        // neighbours are read straight from memory. texels_from_pixels snaps nearly equal scales
        // to exactly 1, which lets them pass this test.
        if (right.x == ONE && right.y == 0 && up.y == 0 - ONE && (first.x | first.y) % ONE == 0) {
            const uint32_t* copied = filter.upper_left(first);
            if (is_opaque && tinted.is_white()) {
                std::copy_n(copied, in_count, inout_pixels);
                return;
            }
            draw_row(in_count, inout_pixels, [=](int i, int) { return load_two(copied + i); });
        } else if (right.y == 0) {
            // The zero is part of the type, so the compiler can drop the steps in y from the loop.
            draw_filtered(std::integral_constant<uint32_t, 0>());
        } else {
            draw_filtered(right.y);
        }
    });
}
