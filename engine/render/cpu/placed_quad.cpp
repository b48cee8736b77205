#include "engine/render/cpu/placed_quad.h"

#include <cmath>
#include <limits>

namespace {
// An edge is rounded as a GPU does it, so that neighbours share no pixel and leave none out.
float edge_at(float in_pixels) {
    constexpr float SUBPIXELS = 256, FAR = 1e6f;
    return std::round(std::clamp(in_pixels, -FAR, FAR) * SUBPIXELS) / SUBPIXELS;
}

// The pixels of a row where a coordinate that starts at `in_start` and grows by `in_step` is within the
// range.
std::pair<int, int> columns_within(float in_low, float in_high, float in_start, float in_step) {
    if (std::abs(in_step) < 1e-12f)
        return {0, in_low <= in_start && in_start < in_high ? std::numeric_limits<int>::max() : 0};
    const auto [first, end] = std::minmax({std::ceil(edge_at((in_low - in_start) / in_step)),
                                           std::ceil(edge_at((in_high - in_start) / in_step))});
    return {static_cast<int>(first), static_cast<int>(end)};
}

color times_alpha(const packed_quad::bytes& in, float in_strength) {
    auto part = [&](int i) { return static_cast<float>(in[i]) / 255; };
    const float a = part(3) * in_strength;
    return {part(0) * a, part(1) * a, part(2) * a, a};
}
}  // namespace

placed_quad::placed_quad(const packed_quad& in_quad, const rasterizer::view& in_view,
                         const std::vector<rasterizer::packed_mask>& in_masks)
    : quad(in_quad), is_upright(quad.x_axis.y == 0 && quad.y_axis.x == 0) {
    const transform to_pixels{quad.x_axis * in_view.pixels, quad.y_axis * in_view.pixels,
                              (quad.center - in_view.seen.low()) * in_view.pixels - vec2{0.5f, 0.5f}};
    if (to_pixels.determinant() == 0) return;
    from_pixels = to_pixels.inverse();
    sharpness = to_pixels.scale();
    slope = {1 / (2 * quad.softness + 1 / sharpness.x), 1 / (2 * quad.softness + 1 / sharpness.y)};

    float strength = 1;
    if (quad.is_shape()) {
        const vec2 thin{std::min(quad.size.x * sharpness.x, 1.0f), std::min(quad.size.y * sharpness.y, 1.0f)};
        strength = 4 * thin.x * thin.y / ((1 + thin.x) * (1 + thin.y));  // what is thinner than a pixel fades
    }
    // Padding for the soft edge, half of which lies outside.
    drawn = quad.drawn_area({quad.softness + 1 / sharpness.x, quad.softness + 1 / sharpness.y});
    // A centre on an edge belongs to what is right of it, or below.
    const area around = to_pixels.bounds_of(drawn);
    auto column = [](float in) { return static_cast<int>(std::ceil(edge_at(in))); };
    auto row = [](float in) { return static_cast<int>(std::floor(edge_at(in))) + 1; };
    covered = pixel_box{column(around.x), row(around.y), column(around.right()), row(around.top())}.common(
        {quad.clip[0], quad.clip[1], quad.clip[2], quad.clip[3]});

    fill = times_alpha(quad.fill, strength), fill_below = times_alpha(quad.fill_below, strength);
    line_color = times_alpha(quad.line_color, strength);
    const float whiten = static_cast<float>(quad.looks[1]) / 255, stays = 1 - whiten;
    const float glow = 1 + 4 * static_cast<float>(quad.looks[3]) / 255;
    const color tint = times_alpha(quad.tint, 1);
    change = {(tint.r * stays + whiten) * glow, (tint.g * stays + whiten) * glow,
              (tint.b * stays + whiten) * glow, (1 - tint.a) * stays * glow};

    const float unit = 1 / in_view.pixels;
    const transform to_world{{unit, 0}, {0, unit}, in_view.seen.low() + vec2{unit, unit} / 2};
    for (int mask = quad.mask_number - 1; mask >= 0 && opening_count < 2;) {
        const rasterizer::packed_mask& each = in_masks[static_cast<size_t>(mask)];
        openings[opening_count++] = {each.into * to_world, each.half, each.radius,
                                     in_view.pixels / each.scale};
        mask = static_cast<int>(each.around);
    }
}

// Of a quad that is turned.
std::pair<int, int> placed_quad::columns_in(int in_row) const {
    const vec2 start = from_pixels({0, static_cast<float>(in_row)});
    const auto a = columns_within(drawn.x, drawn.right(), start.x, from_pixels.x_axis.x);
    const auto b = columns_within(drawn.y, drawn.top(), start.y, from_pixels.x_axis.y);
    return {std::max(a.first, b.first), std::min(a.second, b.second)};
}

transform placed_quad::texels_from_pixels(const bitmap& in_texture) const {
    const area part = quad.uv_area();
    const vec2 all{static_cast<float>(in_texture.width), static_cast<float>(in_texture.height)};
    const vec2 scale = part.size() * all * vec2{1 / quad.size.x, 1 / quad.size.y};
    const transform exact =
        transform{{scale.x, 0}, {0, -scale.y}, part.center() * all - vec2{0.5f, 0.5f}} * from_pixels;

    // A quad's uv is rounded. Where a texel falls on each pixel, it does so only nearly.
    const vec2 pixels{static_cast<float>(covered.right - covered.left),
                      static_cast<float>(covered.top - covered.bottom)};
    const vec2 drift = vec2{exact.x_axis.x - 1, exact.y_axis.y + 1} * pixels;
    if (!is_upright || drift.length() > 0.1f) return exact;
    const vec2 middle =
        vec2{static_cast<float>(covered.left), static_cast<float>(covered.bottom)} + pixels / 2;
    constexpr float STEPS = 16;
    const vec2 at = (exact(middle) - middle * vec2{1, -1}) * STEPS;
    return {{1, 0}, {0, -1}, vec2{std::round(at.x), std::round(at.y)} / STEPS};
}
