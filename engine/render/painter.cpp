/*
 * Breaks drawing requests down into quads and appends them to the caller's list in drawing order.
 * Plain boxes become one quad, a dashed outline becomes a fill plus one quad for each dash, and
 * pictures become one quad for each tile or nine-slice cell. Image parts that aren't held in the
 * pixels are cut away here, with box and uv trimmed to match.
 */
#include "engine/render/painter.h"

#include "engine/render/image.h"

void painter::add(const quad& in_quad) {
    out_.push_back(in_quad);
    if (in_quad.dash <= 0 || in_quad.line <= 0) return;
    // The fill stays as a quad without its outline, and the dashes go on top of it.
    out_.back().line = 0;
    add_dashes(in_quad);
}

// Spaces dashes evenly around the box, with one in the middle of each side. Each is its own quad.
void painter::add_dashes(const quad& in_quad) {
    constexpr float QUARTER_TURN = 1.5707963f;
    // Dashes are centred on the middle of the line, so the path runs half a line width inside the
    // box. The radius is reduced by the same amount below.
    vec2 half = in_quad.box.size() / 2 - vec2{in_quad.line, in_quad.line} / 2;
    if (std::min(half.x, half.y) <= 0) return;
    float radius = std::clamp(in_quad.radius - in_quad.line / 2, 0.0f, std::min(half.x, half.y));
    float arc = radius * QUARTER_TURN;
    vec2 straight = (half - vec2{radius, radius}) * 2;
    float from_side_to_side = (straight.x + straight.y) / 2 + arc;
    float step = from_side_to_side / std::max(1.0f, std::round(from_side_to_side / (2 * in_quad.dash)));
    // Going back from the middle of the first side in whole steps puts a dash exactly there: 40
    // leaves 9.7 in the example.
    float left = std::fmod(straight.x / 2, step);  // distance to the next dash
    for (int side = 0; side < 4; ++side) {
        // Each pass works as if its side were on top and then turns the result, so width and
        // height swap on odd sides.
        vec2 lengths = side % 2 == 0 ? straight : vec2{straight.y, straight.x};
        transform turned =
            transform::made(in_quad.box.center(), {0, 0, -90.0f * static_cast<float>(side)}, {1, 1});
        for (; left < lengths.x + arc; left += step) {
            // Past the straight part, the remaining distance becomes an angle around the corner.
            // Without a radius there is no arc to divide by.
            float turn = radius > 0 ? std::max(0.0f, left - lengths.x) / radius : 0;
            vec2 middle{std::min(left, lengths.x) - lengths.x / 2 + radius * std::sin(turn),
                        lengths.y / 2 + radius * std::cos(turn)};
            quad dash{.box = {-in_quad.dash / 2, -in_quad.line / 2, in_quad.dash, in_quad.line},
                      .place = in_quad.place * turned *
                               transform::made(middle, {0, 0, -turn * 90 / QUARTER_TURN}, {1, 1}),
                      .fill = in_quad.line_color};
            out_.push_back(dash);
        }
        // Carries the rest of the step over to the next side, which keeps the spacing even across
        // corners.
        left -= lengths.x + arc;
    }
}

quad painter::tile_quad(const sprite& in_tile, const area& in_box) {
    return {.what = quad::kind::PICTURE, .box = in_tile.place_in(in_box), .shown = in_tile.pixels};
}

void painter::picture(const sprite& in_sprite, const area& in_box, color in_fill, const transform& in_place) {
    for (const sprite& tile : in_sprite.tiles()) {
        quad& added = out_.emplace_back(tile_quad(tile, in_box));
        added.fill = in_fill;
        added.place = in_place;
    }
}

void painter::sliced_picture(const sprite& in_sprite, const area& in_box, color in_fill) {
    if (in_sprite.border == edges{}) return picture(in_sprite, in_box, in_fill);
    // Each tile is sliced in the same box. Its own held area then limits it to the cells it
    // covers.
    if (!in_sprite.large_tiles.empty()) {
        for (const sprite& tile : in_sprite.large_tiles) sliced_picture(tile, in_box, in_fill);
        return;
    }
    // The nine-slice boundaries along one axis, in the box and in the sprite. Borders that don't fit are
    // scaled down.
    struct cuts {
        float at[4], from[4];
    };
    auto cut = [](float in_from, float in_length, float in_low, float in_high, float in_drawn) {
        // Borders of 30 and 30 in a length of 40 give 2/3, so each is drawn 20 long and the middle
        // vanishes. The cuts in the sprite stay the same. The small minimum avoids dividing by
        // zero when both borders are 0.
        float fits = std::min(1.0f, in_length / std::max(in_low + in_high, 1e-6f));
        return cuts{
            {in_from, in_from + in_low * fits, in_from + in_length - in_high * fits, in_from + in_length},
            {0, in_low / in_drawn, 1 - in_high / in_drawn, 1}};
    };
    const edges& border = in_sprite.border;
    cuts x = cut(in_box.x, in_box.width, border.left, border.right, in_sprite.size.x);
    cuts y = cut(in_box.y, in_box.height, border.bottom, border.top, in_sprite.size.y);
    const area& held = in_sprite.held;
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            // The middle cell of a hollow image has nothing to show.
            if (row == 1 && column == 1 && in_sprite.pixels->is_hollow) continue;
            area drawn =
                area::from_corners({x.from[column], y.from[row]}, {x.from[column + 1], y.from[row + 1]});
            area box = area::from_corners({x.at[column], y.at[row]}, {x.at[column + 1], y.at[row + 1]});
            // The cell's part that the image really holds, in fractions of the full sprite.
            area seen = drawn.common(held);
            // A cell with no size on either side draws nothing. Leaving here also ensures that
            // drawn isn't empty in the division below.
            if (seen.width <= 0 || seen.height <= 0 || box.width <= 0 || box.height <= 0) continue;
            vec2 stretch = box.size() * vec2{1 / drawn.width, 1 / drawn.height};
            vec2 texels{1 / held.width, 1 / held.height};
            // Converts from fractions of the sprite to fractions of the held area, which is what
            // the image's coordinates refer to.
            vec2 low = (seen.low() - held.low()) * texels, size = seen.size() * texels;
            out_.push_back({.what = quad::kind::PICTURE,
                            .box = area::from_corners(box.low() + (seen.low() - drawn.low()) * stretch,
                                                      box.low() + (seen.high() - drawn.low()) * stretch),
                            .fill = in_fill,
                            .shown = in_sprite.pixels,
                            // Texture coordinates start at the top.
                            .uv = {low.x, 1 - low.y - size.y, size.x, size.y}});
        }
    }
}

void painter::box(const area& in_box, color in_fill, float in_radius, float in_line, color in_line_color) {
    out_.push_back(
        {.box = in_box, .fill = in_fill, .radius = in_radius, .line = in_line, .line_color = in_line_color});
}
