/*
 * Turns a scene's quads into draw batches, grouped by the screen region that they redraw. Quads
 * become items in screen space, in drawing order, and large shapes become several. hash_cells()
 * sums up for each screen cell what is visible there, and notes the topmost item that hides the
 * rest. plan_changes() compares these hashes with the previous ones to find the regions, while
 * plan_all() takes the whole screen as one. Both need hash_cells() before add_batches(), which
 * skips hidden items by its result.
 */
#include "engine/render/gpu/frame_plan.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace {

using pixel_box = frame_plan::pixel_box;
using variant = quad_shader::variant;

// What a draw call and a region cost, in pixels of a cheap variant.
constexpr int DRAW_CALL_PIXELS = 6000;
constexpr int REGION_PIXELS = 6000;
constexpr size_t MAX_REGIONS = 16;
constexpr int SPLIT_SHAPE_PIXELS = 4000;  // a larger shape draws its interior apart from its edge

// The result depends on the order of the values, so two overlapping quads that swap places change
// their cells. The multiplication carries bits only upwards; the shift brings the high ones back
// down.
uint64_t mixed_hash(uint64_t in_hash, uint64_t in_value) {
    in_hash = (in_hash ^ in_value) * 0x9E3779B97F4A7C15;
    return in_hash ^ in_hash >> 29;
}

template <class T>
uint64_t hash_of_bytes(uint64_t in_hash, const T& in_plain) {
    // T must have no padding bytes either: their content is unspecified, and could make equal
    // values hash differently.
    static_assert(sizeof(T) % 4 == 0);
    uint32_t words[sizeof(T) / 4];
    std::memcpy(words, &in_plain, sizeof words);
    for (uint32_t each : words) in_hash = mixed_hash(in_hash, each);
    return in_hash;
}

// Clamped, because converting a float that int can't hold is undefined. floor() takes -0.5 to -1,
// where the cast alone would give 0.
int pixel_of(float in_place) { return static_cast<int>(std::floor(std::clamp(in_place, -1e6f, 1e6f))); }

area on_screen(const area& in_world, const quad_shader::view& in_view) {
    return area::from_corners((in_world.low() - in_view.seen.low()) * in_view.pixels,
                              (in_world.high() - in_view.seen.low()) * in_view.pixels);
}

pixel_box pixels_touched(const area& in_screen) {
    // Has a spare pixel on each side: 10.3 to 12.7 touches the pixels 10 to 12, and gives 9 up to
    // but without 14.
    return {pixel_of(in_screen.x) - 1, pixel_of(in_screen.y) - 1, pixel_of(in_screen.right()) + 2,
            pixel_of(in_screen.top()) + 2};
}

pixel_box pixels_covered(const area& in_screen) {
    constexpr float SLACK = 0.6f;  // a pixel counts by its centre
    // Demands a tenth of a pixel more than the centre. A left edge at 10.3 includes pixel 10,
    // whose centre is at 10.5, but one at 10.45 starts at pixel 11.
    return {pixel_of(in_screen.x + SLACK), pixel_of(in_screen.y + SLACK),
            pixel_of(in_screen.right() + 1 - SLACK), pixel_of(in_screen.top() + 1 - SLACK)};
}

// The world bounds of what the vertex shader makes of a quad, with so many of its units around a shape's
// outer edges.
area world_bounds(const packed_quad& in_quad, vec2 in_fringe) {
    vec2 low = in_quad.size * -0.5f, high = in_quad.size * 0.5f;
    if (in_quad.is_shape()) {
        area part = in_quad.shape_part();
        // Only sides on the shape's outline get the fringe, not those where its parts meet. This
        // comes before low is moved, as it starts from the corner of the whole shape.
        high = low + in_quad.size * part.high() +
               in_fringe * vec2{part.right() > 0.9999f ? 1.f : 0, part.top() > 0.9999f ? 1.f : 0};
        low += in_quad.size * part.low() - in_fringe * vec2{part.x <= 0 ? 1.f : 0, part.y <= 0 ? 1.f : 0};
    }
    return transform{in_quad.x_axis, in_quad.y_axis, in_quad.center}.bounds_of(area::from_corners(low, high));
}

// Only then do a quad's bounds match the quad itself, so that they may count as hiding what is
// below. A quarter turn fails the test too.
bool is_upright(const packed_quad& in_quad) { return in_quad.x_axis.y == 0 && in_quad.y_axis.x == 0; }

bool has_opaque_fill(const packed_quad& in_quad) {
    return in_quad.fill[3] == 255 && in_quad.fill_below[3] == 255 && in_quad.light == 0;
}

// Whether a picture is shown so small that it reads a mipmap level.
bool is_minified(const packed_quad& in_quad, vec2 in_pixels_per_unit) {
    constexpr float MAX_TEXELS_PER_PIXEL = 1.9f;
    if (!in_quad.shown) return false;
    // A picture 100 texels wide that is shown 50 pixels wide has a limit of 95 and is minified; at
    // 60 pixels the limit is 114, and it isn't.
    const vec2 part = in_quad.uv_area().size(),
               limit = in_quad.size * in_pixels_per_unit * MAX_TEXELS_PER_PIXEL;
    return std::abs(part.x) * static_cast<float>(in_quad.shown->width) > limit.x ||
           std::abs(part.y) * static_cast<float>(in_quad.shown->height) > limit.y;
}

variant variant_for(const packed_quad& in_quad, vec2 in_pixels_per_unit) {
    // cut is a mask's index plus one, and 0 without a mask. The first test that holds wins, so the
    // order matters: a glyph with a gradient gets MIXED, not GLYPH.
    if (in_quad.cut > 0 || in_quad.amount < 1 || in_quad.has_looks()) return variant::FULL;
    if (in_quad.is_shape()) return variant::SHAPE;
    if (in_quad.radius > 0 || in_quad.has_gradient()) return variant::MIXED;
    if (in_quad.kind == static_cast<uint16_t>(quad::kind::GLYPH)) return variant::GLYPH;
    return is_minified(in_quad, in_pixels_per_unit) ? variant::MIXED : variant::PICTURE;
}

// Loads the quad's image, and turns its uv from the image's into the texture's.
quad_shader::textures place_image(packed_quad& inout_quad, texture_cache& inout_textures) {
    if (!inout_quad.shown) return {};
    const auto [texture, place] = inout_textures.place(*inout_quad.shown);
    const area part = inout_quad.uv_area();
    // If the image's place starts at 0.5 and is 0.2 wide, 0.25 in the image becomes 0.55 in the
    // texture.
    const vec2 low = place.low() + part.low() * place.size(), high = place.low() + part.high() * place.size();
    inout_quad.set_uv(low.x, low.y, high.x, high.y);
    if (inout_quad.shown->kind == image::format::COVERAGE) return {.glyphs = texture};
    return {.pictures = texture};
}

bool can_share_draw_call(const quad_shader::textures& a, const quad_shader::textures& b) {
    auto agree = [](uint32_t in_one, uint32_t in_other) {
        // 0 stands for no texture and agrees with any. One batch can thus mix pictures and glyphs,
        // but not pictures from two textures.
        return !in_one || !in_other || in_one == in_other;
    };
    return agree(a.pictures, b.pictures) && agree(a.glyphs, b.glyphs);
}

}  // namespace

// Boxes that don't meet give one whose sides are swapped. Test is_empty() before count(), since
// two negative sides multiply to a positive number.
pixel_box pixel_box::common(const pixel_box& o) const {
    return {std::max(left, o.left), std::max(bottom, o.bottom), std::min(right, o.right),
            std::min(top, o.top)};
}

pixel_box pixel_box::joined(const pixel_box& o) const {
    return {std::min(left, o.left), std::min(bottom, o.bottom), std::max(right, o.right),
            std::max(top, o.top)};
}

void frame_plan::plan_changes(const scene& in_scene) {
    collect_items(in_scene);
    hash_cells();
    find_regions();
    // Goes by the whole screen rather than the changed regions, so that images in unchanged cells
    // are kept too.
    keep_visible_images(in_scene.textures);
    for (auto& each : regions_) add_batches(each, in_scene.textures);
    previous_hashes_.swap(hashes_);
}

void frame_plan::plan_all(const scene& in_scene) {
    collect_items(in_scene);
    // Needed for first_visible_ only; the hashes are not kept.
    hash_cells();
    add_batches(regions_.emplace_back(region{screen_}), in_scene.textures);
    // previous_hashes_ doesn't describe what this frame leaves on the target, so the next
    // plan_changes() must not compare with it.
    invalidate();
}

// ---- quads in screen space

void frame_plan::collect_items(const scene& in_scene) {
    screen_ = {0, 0, static_cast<int>(in_scene.screen.x), static_cast<int>(in_scene.screen.y)};
    items_.clear(), quads_.clear(), batches_.clear(), regions_.clear();
    for (auto& each : in_scene.quads) add_item(each, in_scene);
}

void frame_plan::add_item(packed_quad in_quad, const scene& in_scene) {
    const auto& view = in_scene.views[in_quad.camera];
    // The lower limit avoids a division by zero for a quad that is scaled to nothing.
    const vec2 per_unit{std::max(in_quad.x_axis.length() * view.pixels, 1e-6f),
                        std::max(in_quad.y_axis.length() * view.pixels, 1e-6f)};
    const area world =
        world_bounds(in_quad, {in_quad.softness + 1 / per_unit.x, in_quad.softness + 1 / per_unit.y});
    pixel_box bounds = pixels_touched(on_screen(world, view)).common(screen_);

    // The view is part of the hash, so a camera that moves changes every cell that its quads
    // touch.
    uint64_t hash = hash_of_bytes(in_quad.shown ? in_quad.shown->id : 0, view.seen);
    // A mask that cuts nothing, with a pixel to spare, is dropped before the hash and the variant
    // are made. The quad then needn't be FULL for its sake, and isn't redrawn when that mask
    // moves.
    if (in_quad.cut > 0 && in_scene.masks.leaves_whole(in_quad.cut - 1, world.grown(1 / view.pixels)))
        in_quad.cut = 0;
    if (in_quad.cut > 0)
        bounds = bounds.common(pixels_touched(on_screen(in_scene.masks.opening(in_quad.cut - 1), view)));
    // The quad holds only an index, so the contents of its masks are hashed as well. Otherwise a
    // mask could move without changing any cell.
    for (int mask = in_quad.cut - 1; mask >= 0; mask = static_cast<int>(in_scene.masks.all()[mask].around))
        hash = hash_of_bytes(hash, in_scene.masks.all()[mask]);
    if (bounds.is_empty()) return;

    item made{in_quad, variant_for(in_quad, per_unit), bounds, {}, hash_of_bytes(hash, in_quad)};
    // The parts come back through add_item(), and the test for the whole shape keeps them from
    // being split again.
    if (made.variant == variant::SHAPE && bounds.count() > SPLIT_SHAPE_PIXELS &&
        in_quad.shape_part() == area{0, 0, 1, 1})
        return add_split_shape(made, in_scene, per_unit);
    if (made.variant == variant::PICTURE && in_quad.shown && in_quad.shown->is_opaque &&
        has_opaque_fill(in_quad)) {
        made.variant = variant::OPAQUE_PICTURE;
        // For a rotated picture, solid stays empty and hides nothing, though it is drawn with the
        // opaque variant.
        if (is_upright(in_quad)) made.solid = pixels_covered(on_screen(world, view)).common(screen_);
    }
    items_.push_back(made);
}

void frame_plan::add_split_shape(const item& in_whole, const scene& in_scene, vec2 in_pixels_per_unit) {
    const packed_quad& shape = in_whole.quad;
    // Beyond the outline, the soft edge and the part of a corner that bulges inwards, a shape is just its
    // fill.
    constexpr float CORNER_BULGE = 0.3f, ANTIALIAS_PIXELS = 2;
    const float edge =
        shape.line + shape.softness + CORNER_BULGE * std::max(shape.radius, shape.radius_below);
    // x and y are fractions of the shape's size. At one pixel per unit, a 200 x 100 shape with a
    // line of 2, no softness and a radius of 20 has an edge of 2 + 6 = 8, so x is 0.05 and y is
    // 0.1. The interior is then 90% x 80% of the shape.
    const float x = (edge + ANTIALIAS_PIXELS / in_pixels_per_unit.x) / shape.size.x;
    const float y = (edge + ANTIALIAS_PIXELS / in_pixels_per_unit.y) / shape.size.y;
    // With a wide edge, little interior is left to gain from. Below 1e-4, 1 - x would exceed
    // 0.9999, which world_bounds() takes for the outline itself.
    if (std::max(x, y) > 0.35f || std::min(x, y) < 1e-4f) return items_.push_back(in_whole);

    packed_quad part = shape;
    for (auto& side : packed_quad::sides(x, y)) {
        part.set_uv(side[0], side[1], side[2], side[3]);
        add_item(part, in_scene);
    }
    part.set_uv(x, 1 - y, 1 - x, y);
    const area inside = on_screen(world_bounds(part, {}), in_scene.views[part.camera]);
    const variant kind = part.has_gradient()     ? variant::GRADIENT
                         : has_opaque_fill(part) ? variant::OPAQUE_FILL
                                                 : variant::FILL;
    // It shares the whole shape's hash, so a change to the outline alone redraws these cells too.
    // Masks play no part, since a shape that is cut is FULL and isn't split.
    item interior{part, kind, pixels_touched(inside).common(screen_), {}, in_whole.hash};
    if (has_opaque_fill(part) && is_upright(part)) interior.solid = pixels_covered(inside).common(screen_);
    if (!interior.bounds.is_empty()) items_.push_back(interior);
}

// ---- what changed

void frame_plan::hash_cells() {
    // Rounds up, so the last column and row may reach beyond the screen. The std::min() calls
    // below let an item that ends at the screen's edge hide them nevertheless.
    columns_ = (screen_.right + CELL - 1) / CELL;
    const int cells = columns_ * ((screen_.top + CELL - 1) / CELL);
    hashes_.assign(cells, 0);
    first_visible_.assign(cells, 0);
    for (uint32_t i = 0; i < items_.size(); ++i) {
        const item& each = items_[i];
        for (int row = each.bounds.bottom / CELL; row * CELL < each.bounds.top; ++row) {
            const bool hides_row =
                each.solid.bottom <= row * CELL && each.solid.top >= std::min((row + 1) * CELL, screen_.top);
            for (int column = each.bounds.left / CELL; column * CELL < each.bounds.right; ++column) {
                const int cell = row * columns_ + column;
                // Items come from the bottom up. One that fills the cell restarts its hash, so
                // changes beneath it no longer cause a redraw. Its own hash is then mixed in like
                // any other.
                if (hides_row && each.solid.left <= column * CELL &&
                    each.solid.right >= std::min((column + 1) * CELL, screen_.right))
                    hashes_[cell] = 0, first_visible_[cell] = i;
                hashes_[cell] = mixed_hash(hashes_[cell], each.hash);
            }
        }
    }
}

// Covers the changed cells with a few rectangles. They may overlap, since each is cleared before it is drawn.
void frame_plan::find_regions() {
    // The sizes differ if there is no previous frame to compare with, or if the number of cells
    // has changed.
    if (previous_hashes_.size() != hashes_.size()) return regions_.push_back({screen_});

    auto waste = [](const pixel_box& a, const pixel_box& b) {
        return a.joined(b).count() - a.count() - b.count();
    };
    auto add = [&](pixel_box in_box) {
        while (!regions_.empty()) {
            auto best =
                std::ranges::min_element(regions_, {}, [&](auto& each) { return waste(each.box, in_box); });
            // Two 32 x 32 boxes in a row with 160 pixels between them waste 5120 and are merged;
            // with 224 between them they waste 7168 and stay apart. A merged box is tried again,
            // as it may now be close to another. At MAX_REGIONS it merges at any cost, so there
            // are never more.
            if (waste(best->box, in_box) > REGION_PIXELS && regions_.size() < MAX_REGIONS) break;
            in_box = in_box.joined(best->box);
            regions_.erase(best);
        }
        regions_.push_back({in_box});
    };
    for (int row = 0; row * CELL < screen_.top; ++row) {
        auto has_changed = [&](int in_column) {
            return in_column < columns_ &&
                   hashes_[row * columns_ + in_column] != previous_hashes_[row * columns_ + in_column];
        };
        for (int column = 0; column < columns_; ++column) {
            // Neighbours that changed are added as one run. The column that ends it is unchanged,
            // so the loop's own ++column may skip it.
            const int first = column;
            while (has_changed(column)) ++column;
            if (column > first)
                add(pixel_box{first * CELL, row * CELL, column * CELL, (row + 1) * CELL}.common(screen_));
        }
    }
    int pixels = 0;
    for (auto& each : regions_) pixels += each.box.count() + REGION_PIXELS;
    // Five regions of 95000 pixels count as 505000, more than a screen of 1000 x 500, which is
    // then redrawn whole. If nothing changed, the sum is 0 and there are no regions.
    if (pixels > screen_.count()) regions_.assign(1, {screen_});
}

// ---- draw calls

bool frame_plan::is_visible_in(size_t in_item, const pixel_box& in_box) const {
    for (int row = in_box.bottom / CELL; row * CELL < in_box.top; ++row) {
        for (int column = in_box.left / CELL; column * CELL < in_box.right; ++column) {
            // Equality counts, or the hiding item itself would be skipped. The answer is exact
            // only to a cell: an item that others hide in part, or jointly, still counts as
            // visible.
            if (first_visible_[row * columns_ + column] <= in_item) return true;
        }
    }
    return false;
}

void frame_plan::keep_visible_images(texture_cache& inout_textures) const {
    for (size_t i = 0; i < items_.size(); ++i) {
        const image* shown = items_[i].quad.shown;
        if (shown && is_visible_in(i, items_[i].bounds)) inout_textures.keep(*shown);
    }
}

// A quad joins the batch before it if their textures agree, and a variant that draws both costs less than
// another draw call.
void frame_plan::add_batches(region& inout_region, texture_cache& inout_textures) {
    inout_region.first_batch = batches_.size();
    int batch_pixels = 0;
    for (size_t i = 0; i < items_.size(); ++i) {
        const item& each = items_[i];
        const pixel_box drawn = each.bounds.common(inout_region.box);
        if (drawn.is_empty() || !is_visible_in(i, drawn)) continue;

        // A copy, because place_image() rewrites the uv, and the same item may be placed again for
        // the next region.
        packed_quad placed = each.quad;
        const auto textures = place_image(placed, inout_textures);
        // Only the last batch is tried, since joining an earlier one would draw the quad beneath
        // those in between. It must belong to this region, as each region has its own range of
        // batches.
        bool joins = batches_.size() > inout_region.first_batch &&
                     can_share_draw_call(batches_.back().textures, textures);
        if (joins) {
            const variant before = batches_.back().variant,
                          both = quad_shader::covering(before, each.variant);
            auto extra = [both](variant in_own, int in_pixels) {
                return (quad_shader::cost(both) - quad_shader::cost(in_own)) * in_pixels;
            };
            // Both sides may get dearer: the pixels already in the batch and the new ones. If only
            // the batch does, by 1 per pixel, it may have up to 6000 pixels.
            joins = extra(before, batch_pixels) + extra(each.variant, drawn.count()) <= DRAW_CALL_PIXELS;
            if (joins) batches_.back().variant = both;
        }
        if (!joins) batches_.push_back({each.variant, {}, quads_.size(), 0}), batch_pixels = 0;
        // Set only if the quad has one, so that a quad without a texture doesn't clear the
        // batch's.
        if (textures.pictures) batches_.back().textures.pictures = textures.pictures;
        if (textures.glyphs) batches_.back().textures.glyphs = textures.glyphs;
        quads_.push_back(placed);
        batches_.back().end = quads_.size();
        batch_pixels += drawn.count();
    }
    inout_region.end_batch = batches_.size();
}
