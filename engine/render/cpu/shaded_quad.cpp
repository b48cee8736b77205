/*
 * Draws the quads that need more than one tint, with float vectors that hold one value for each of
 * four neighbouring pixels. For each group, draw_shaded finds the place in the quad's units,
 * starts from the fill, and lets gradient, texture, edge, turn, looks and masks change that colour
 * in turn before it is blended with the screen. Colours are premultiplied throughout, so fading
 * one means scaling all four parts alike. Four pixels can't branch apart, so choices between them
 * are made by selecting values.
 */
#include <cmath>

#include "engine/render/cpu/placed_quad.h"

// The steps and names of quad_shader's fragment shader.
namespace {

using four = float __attribute__((ext_vector_type(4)));  // a value of the shader, for four pixels
using four_ints = int32_t __attribute__((ext_vector_type(4)));
struct place {
    four x, y;
};
struct colors {
    four r, g, b, a;
    colors operator*(four k) const { return {r * k, g * k, b * k, a * k}; }
};

four least(four a, four b) { return a < b ? a : b; }
four most(four a, four b) { return a > b ? a : b; }
four clamped(four v) { return least(most(v, 0), 1); }
four size_of(four v) { return most(v, -v); }
four mix(four a, four b, four k) { return a + (b - a) * k; }
colors mix(const colors& a, const color& b, four k) {
    return {mix(a.r, b.r, k), mix(a.g, b.g, k), mix(a.b, b.b, k), mix(a.a, b.a, k)};
}
four whole(four v) {
    // The conversion cuts towards zero, which is one too high for negative fractions: -1.25 gives
    // -1, and then -2. So fract stays at 0 or above there too, here 0.75.
    const four cut = __builtin_convertvector(__builtin_convertvector(v, four_ints), four);
    return cut > v ? cut - 1 : cut;
}
four fract(four v) { return v - whole(v); }
four part_of(four_ints in_pixels, int in_shift) {
    // The mask also removes the sign bits that the shift brings in when alpha is 128 or more.
    return __builtin_convertvector(in_pixels >> in_shift & 255, four) * (1.0f / 255);
}

// Takes a place relative to the centre of a corner's circle, and returns the distance to the
// rounded outline, negative inside. With a half width of 10 and a radius of 2, a point at x = 11
// on the middle line has q.x = 3, and lies 3 - 2 = 1 outside.
four edge_distance(const place& q, four radius) {
    const four x = most(q.x, 0), y = most(q.y, 0);
    return least(most(q.x, q.y), 0) + __builtin_elementwise_sqrt(x * x + y * y) - radius;
}

// The same place gives the same value, from 0 up to 1, so the pattern doesn't flicker between
// frames.
four noise_at(const place& at) {
    const four x = fract(at.x * 0.1031f), y = fract(at.y * 0.1031f);
    const four more = x * (y + 33.33f) + y * (x + 33.33f) + x * (x + 33.33f);
    return fract((x + y + more * 2) * (x + more));
}

colors texture_at(const bitmap_filter& in_texture, const place& in_texel) {
    const auto x = __builtin_convertvector(in_texel.x * bitmap_filter::ONE, four_ints);
    const auto y = __builtin_convertvector(in_texel.y * bitmap_filter::ONE, four_ints);
    auto at = [&](int i) {
        return bitmap_filter::place{static_cast<uint32_t>(x[i]), static_cast<uint32_t>(y[i])};
    };
    uint32_t pixels[4] = {};
    // The four places lie on a straight line, so the two ends answer for those between. If either
    // end is outside, all four pixels stay transparent.
    if (in_texture.holds(at(0)) && in_texture.holds(at(3))) {
        store_two(in_texture.at(at(0), at(1)), pixels);
        store_two(in_texture.at(at(2), at(3)), pixels + 2);
    }
    four_ints read;
    std::memcpy(&read, pixels, sizeof read);
    return {part_of(read, 16), part_of(read, 8), part_of(read, 0), part_of(read, 24)};
}

inline void add_edge(const placed_quad& in, const place& at, colors& c) {
    const packed_quad& quad = in.quad;
    const four radius = at.y > 0 ? four(quad.radius) : four(quad.radius_below);
    const place q{size_of(at.x) - quad.size.x / 2 + radius, size_of(at.y) - quad.size.y / 2 + radius};
    const four d = edge_distance(q, radius);
    // A stretched quad has a different scale along each axis, so the nearer side decides which one
    // counts.
    auto across = [&](vec2 in_sides) { return q.x > q.y ? four(in_sides.x) : four(in_sides.y); };
    // With a line of 2 and one pixel to a unit, the share is 0 at d = -3, a half at -2 and 1 at
    // -1: the line lies inside the outline.
    if (quad.line > 0) c = mix(c, in.line_color, clamped((d + quad.line) * across(in.sharpness) + 0.5f));
    // Half covered right on the outline. Without softness, the slope equals the sharpness, and the
    // edge is one pixel wide.
    const four inside = clamped(0.5f - d * across(in.slope));
    c = c * (quad.softness > 0 ? inside * inside * (3 - 2 * inside) : inside);
}

// Clockwise from the top: right of the line upwards, and left of the one to the end.
inline void add_turn(const placed_quad& in, const place& at, colors& c) {
    const float end = in.quad.amount * 6.2831853f;
    const four right = at.x * in.sharpness.x + 0.5f;
    const four left = (at.y * std::sin(end) - at.x * std::cos(end)) * in.sharpness.x + 0.5f;
    // Up to half a turn, a pixel must be on the right side of both lines; beyond that, of either
    // one. At 0.25 this leaves x > 0 and y > 0, the upper right quarter.
    c = c * clamped(in.quad.amount < 0.5f ? least(right, left) : most(right, left));
}

inline void add_looks(const placed_quad& in, const place& at, colors& c) {
    const float gray = static_cast<float>(in.quad.looks[0]) / 255,
                fade = static_cast<float>(in.quad.looks[2]) / 255;
    const four light = c.r * 0.299f + c.g * 0.587f + c.b * 0.114f;
    const auto& [offset, along_x, along_y] = in.quad.shine;
    const four shine = clamped(0.7f - 6 * size_of(offset + along_x * at.x + along_y * at.y));
    auto changed = [&](four part, float in_offset) {
        // The offset is scaled by alpha, so that transparent pixels stay transparent.
        return least(mix(part, light, gray) * in.change.a + c.a * (in_offset + shine), 1);
    };
    c = {changed(c.r, in.change.r), changed(c.g, in.change.g), changed(c.b, in.change.b), c.a};
    const float grain = in.sharpness.y / 3;
    // Noise is taken for whole cells, three pixels high, which vanish at once when their value is
    // below the fade.
    if (fade > 0) c = c * (noise_at({whole(at.x * grain), whole(at.y * grain)}) < fade ? four(0) : four(1));
}

// A gradient goes on in a soft edge, where it may leave the range of a colour.
inline four_ints blended(const colors& c, float in_light, four_ints in_below) {
    // At a light of 1, all of what is below stays and the colour is added to it; at 0, it covers
    // by its alpha.
    const four stays = 1 - clamped(c.a * (1 - in_light));
    auto sum = [&](four part, int in_shift) {
        const four old = __builtin_convertvector(in_below >> in_shift & 255, four);
        return __builtin_convertvector(least(clamped(part) * 255 + old * stays, 255) + 0.5f, four_ints)
               << in_shift;
    };
    return sum(c.r, 16) | sum(c.g, 8) | sum(c.b, 0) | 255 << 24;
}

// At the end of a row, fewer than four pixels belong to it.
inline void copy_four(const void* in, int in_count, void* out) {
    // Past the screen's right edge, memory goes on with the next row, which another thread may be
    // drawing.
    if (in_count >= 4)
        std::memcpy(out, in, 16);
    else
        std::memcpy(out, in, static_cast<size_t>(in_count) * 4);
}

}  // namespace

void placed_quad::draw_shaded(const bitmap& in_texture, const pixel_box& in_part,
                              bitmap& inout_screen) const {
    const bool has_edge =
        quad.variant != rasterizer::variant::GRADIENT && (quad.is_shape() || quad.radius > 0);
    const bool has_gradient = quad.has_gradient(), has_looks = quad.has_looks();
    const transform texels = quad.is_shape() ? transform{} : texels_from_pixels(in_texture);
    const bitmap_filter texture(in_texture);
    const placed_quad me = *this;  // which the loop's stores can't change, so that it stays in registers
    for_rows(in_part, inout_screen, [&](int in_x, int in_y, int in_count, uint32_t* inout_pixels) {
        const float row = static_cast<float>(in_y), last = static_cast<float>(in_x + in_count - 1);
        auto place_in = [row](const transform& in, four x) {
            return place{in.x_axis.x * x + (in.y_axis.x * row + in.origin.x),
                         in.x_axis.y * x + (in.y_axis.y * row + in.origin.y)};
        };
        for (int i = 0; i < in_count; i += 4) {
            const four column = four{0, 1, 2, 3} + static_cast<float>(in_x + i);
            const place at = place_in(me.from_pixels, column);
            colors c{me.fill.r, me.fill.g, me.fill.b, me.fill.a};
            if (has_gradient) {
                // The share is 0 at the top edge, where at.y is half the height, and 1 at the
                // bottom.
                c = mix(c, me.fill_below, 0.5f - at.y * (1 / me.quad.size.y));
                // At most half a step of a colour byte either way, scaled by alpha, which breaks
                // up visible bands.
                const four dither = c.a * (fract(column * 0.7548777f + row * 0.5698403f) - 0.5f) / 255;
                if (me.quad.is_shape()) c.r += dither, c.g += dither, c.b += dither;
            }
            if (!me.quad.is_shape()) {
                // Places past the end of the row repeat its last pixel. Otherwise they could fall
                // outside the texture, and texture_at would drop the whole group.
                const colors texel = texture_at(texture, place_in(texels, least(column, last)));
                c = {c.r * texel.r, c.g * texel.g, c.b * texel.b, c.a * texel.a};
            }
            if (has_edge) add_edge(me, at, c);
            if (me.quad.amount < 1) add_turn(me, at, c);
            if (has_looks) add_looks(me, at, c);
            for (int mask = 0; mask < me.opening_count; ++mask) {
                const auto& [into, half, radius, sharpness] = me.openings[mask];
                const place in = place_in(into, column);
                const place q{size_of(in.x) - half.x + radius, size_of(in.y) - half.y + radius};
                // Each opening scales what the one before left, so a pixel shows only where it is
                // inside both.
                c = c * clamped(0.5f - edge_distance(q, radius) * sharpness);
            }
            four_ints pixels{};
            copy_four(inout_pixels + i, in_count - i, &pixels);
            pixels = blended(c, me.quad.light, pixels);
            copy_four(&pixels, in_count - i, inout_pixels + i);
        }
    });
}
