/*
 * Converts a painter's quad into the compact record that the shader reads. The constructor moves
 * the quad to world space, multiplies in the tint, packs colours and effects into bytes, and
 * rewrites rings as shapes. The static add builds on it and may replace one large outline with
 * four strips, which differ in uv alone. For pictures and glyphs uv is a part of the image, but
 * for shapes it is a part of the box measured from the lower left, so the kind decides how it must
 * be read.
 */
#include "engine/render/packed_quad.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace {
uint16_t packed_short(float in_part) {
    return static_cast<uint16_t>(std::clamp(in_part, 0.0f, 1.0f) * 65535 + 0.5f);
}
void pack_bytes(color in_color, packed_quad::bytes& out) {
    const uint32_t packed = in_color.packed();
    std::memcpy(out, &packed, sizeof out);
}
// Glow is divided by this to fit a byte that stands for 0 to 1, so a glow of 1 is stored as a
// quarter.
constexpr float MOST_GLOW = 4;
constexpr vec2 SHINE_SLANT{1, 0.35f};
// Marks a quad without a shine. has_shine compares with exactly this value, so it must be stored
// unchanged.
constexpr float NO_SHINE = 1e6f;
}  // namespace

packed_quad::packed_quad(const quad& in_quad, const owner& in_owner)
    : size(in_quad.box.size()),
      radius(in_quad.radius),
      radius_below(in_quad.radius_below >= 0 ? in_quad.radius_below : in_quad.radius),
      line(in_quad.line),
      softness(in_quad.softness),
      light(in_quad.light),
      amount(in_quad.amount),
      shown(in_quad.shown) {
    // Still in the node's space. The shine below needs it there, while the centre needs it in the
    // world.
    vec2 middle = in_quad.place(in_quad.box.center());
    x_axis = in_owner.place.direction(in_quad.place.x_axis);
    y_axis = in_owner.place.direction(in_quad.place.y_axis);
    center = in_owner.place(middle);

    if (in_quad.what == quad::kind::PICTURE || in_quad.what == quad::kind::GLYPH) {
        set_uv(in_quad.uv.x, in_quad.uv.y, in_quad.uv.right(), in_quad.uv.top());
    } else {
        // The whole box. Top is 1 and bottom is 0 because a shape's part is measured upwards.
        set_uv(0, 1, 1, 0);
    }

    const material& look = *in_owner.look;
    pack_bytes(in_quad.fill * in_owner.tint, fill);
    // A negative alpha means that there is no gradient. Both ends then get the same colour, which
    // has_gradient relies on.
    pack_bytes((in_quad.fill_below.a >= 0 ? in_quad.fill_below : in_quad.fill) * in_owner.tint, fill_below);
    pack_bytes(in_quad.line_color * in_owner.tint, line_color);
    pack_bytes(look.tint, tint);
    pack_bytes({look.gray, look.whiten, look.fade, look.glow / MOST_GLOW}, looks);

    shine[0] = NO_SHINE, shine[1] = shine[2] = 0;
    if (look.shine >= 0 && look.shine <= 1) {
        auto along = [](vec2 in) { return in.x * SHINE_SLANT.x + in.y * SHINE_SLANT.y; };
        float length = std::max(along(in_owner.whole.size()), 1e-6f);
        // Projects onto the slanted sweep direction, as a fraction of the whole drawable's extent,
        // so that one highlight crosses all its quads together. In bounds of 100 by 100 the extent
        // is 135, and a quad in the middle lies at 67.5 / 135 = 0.5. With a shine of 0.5 its
        // offset is 0.
        shine[0] = along(middle - in_owner.whole.low()) / length - look.shine;
        shine[1] = along(in_quad.place.x_axis) / length;
        shine[2] = along(in_quad.place.y_axis) / length;
    }
    kind = static_cast<uint16_t>(in_quad.what);
    if (in_quad.what == quad::kind::RING) {  // a ring is the outline of a fully rounded box
        kind = static_cast<uint16_t>(quad::kind::SHAPE);
        // The ring's colour arrives in fill but is drawn as an outline, so it must be copied
        // before fill is cleared.
        std::copy(std::begin(fill), std::end(fill), line_color);
        std::fill(std::begin(fill), std::end(fill), uint8_t{0});
        std::fill(std::begin(fill_below), std::end(fill_below), uint8_t{0});
        radius = radius_below = std::min(size.x, size.y) / 2;
    }
    // Larger radii would make the corners overlap.
    radius = std::min({radius, size.x / 2, size.y / 2});
    radius_below = std::min({radius_below, size.x / 2, size.y / 2});
    // Shifts the index so that -1, for no mask, becomes 0.
    mask_number = static_cast<uint16_t>(in_owner.mask_index + 1);
    camera = static_cast<uint16_t>(in_owner.camera);
}

bool packed_quad::has_looks() const {
    return tint[3] != 0 || has_shine() || (looks[0] | looks[1] | looks[2] | looks[3]) != 0;
}

bool packed_quad::has_shine() const { return shine[0] != NO_SHINE; }

area packed_quad::uv_area() const {
    auto part = [this](int in_side) { return static_cast<float>(uv[in_side]) / 65535; };
    return {part(0), part(1), part(2) - part(0), part(3) - part(1)};
}

// Takes the bottom, uv[3], as the low y, unlike uv_area, which starts at the upper left.
area packed_quad::shape_part() const {
    auto part = [this](int in_side) { return static_cast<float>(uv[in_side]) / 65535; };
    return area::from_corners({part(0), part(3)}, {part(2), part(1)});
}

area packed_quad::drawn_area(vec2 in_fringe) const {
    constexpr vec2 MIDDLE{0.5f, 0.5f};
    if (!is_shape()) return area::from_corners(-MIDDLE * size, MIDDLE * size);
    const area part = shape_part();
    // The fringe is added only where the part touches the box's own edge. Padding the inner edges
    // of the strips from sides would make them overlap. The tolerance on the high edges allows for
    // rounding.
    const vec2 low{part.x <= 0 ? 1.f : 0, part.y <= 0 ? 1.f : 0};
    const vec2 high{part.right() > 0.9999f ? 1.f : 0, part.top() > 0.9999f ? 1.f : 0};
    return area::from_corners((part.low() - MIDDLE) * size - in_fringe * low,
                              (part.high() - MIDDLE) * size + in_fringe * high);
}

// In the order top, left, right, bottom. The top and bottom strips take the full width and the
// others fit between them, so no corner is drawn twice. With y = 0.2 the top strip reaches from 1
// down to 0.8.
std::array<std::array<float, 4>, 4> packed_quad::sides(float x, float y) {
    return {{{0, 1, 1, 1 - y}, {0, 1 - y, x, y}, {1 - x, 1 - y, 1, y}, {0, y, 1, 0}}};
}

void packed_quad::set_uv(float in_left, float in_top, float in_right, float in_bottom) {
    uv[0] = packed_short(in_left), uv[1] = packed_short(in_top);
    uv[2] = packed_short(in_right), uv[3] = packed_short(in_bottom);
}

void packed_quad::add(const quad& in_quad, const owner& in_owner, std::vector<packed_quad>& out) {
    packed_quad made(in_quad, in_owner);
    // The line and its soft edge, or the corners.
    float side = std::max({2 * made.line, made.radius, made.radius_below});
    // Only a shape with a transparent fill and a sharp edge has an empty middle. A ring qualifies
    // too, but its radius is half its shorter side, so the size test below keeps it whole.
    bool is_open = made.is_shape() && made.fill[3] == 0 && made.fill_below[3] == 0 && made.softness == 0;
    // A box of 200 by 100 with a line of 4 and a radius of 18 has strips 18 wide. As 100 is at
    // least 72, it is split, and the strips cover about 48% of it. At a height of 60 it stays one
    // quad.
    if (!is_open || std::min(made.size.x, made.size.y) < 4 * side) return out.push_back(made);
    for (auto& part : sides(side / made.size.x, side / made.size.y)) {
        made.set_uv(part[0], part[1], part[2], part[3]);
        out.push_back(made);
    }
}
