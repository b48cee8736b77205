/*
 * Decides which parts of the screen are drawn again and with which draw calls. Quads become items
 * with pixel bounds, a shader variant and a hash, and some large ones are split to keep costly
 * shaders to their edges. For each grid cell, hash_cells() combines the items' hashes and notes
 * the first item that isn't hidden. find_regions() compares the hashes with the previous ones, and
 * add_batches() fills the regions with what is visible there. The order of the steps matters:
 * loading and batching read the visibility, and batching needs the images' places in the atlas.
 */
#include "engine/render/frame/frame_plan.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <optional>

namespace {

using variant = rasterizer::variant;

constexpr int REGION_PIXELS = 6000;  // what a region costs, in pixels of a cheap variant
constexpr size_t MAX_REGIONS = 16;
constexpr size_t MAX_DRAW_CALLS = 160;  // OpenGL in software keeps 64 KB for each until the frame ends
constexpr int SPLIT_PIXELS = 4000;  // a larger shape or masked quad draws its interior apart from its edge

// The order of the values counts, so two overlapping quads that swap places change their cells'
// hashes.
uint64_t mixed_hash(uint64_t in_hash, uint64_t in_value) {
    in_hash = (in_hash ^ in_value) * 0x9E3779B97F4A7C15;
    return in_hash ^ in_hash >> 29;
}

template <class T>
uint64_t hash_of_bytes(uint64_t in_hash, const T& in_plain) {
    static_assert(sizeof(T) % 4 == 0);
    uint32_t words[sizeof(T) / 4];
    std::memcpy(words, &in_plain, sizeof words);
    for (uint32_t each : words) in_hash = mixed_hash(in_hash, each);
    return in_hash;
}

// Rounds down below zero too, so -0.5 is in pixel -1. The clamp is needed because casting a float
// that doesn't fit an int is undefined.
int pixel_of(float in_place) { return static_cast<int>(std::floor(std::clamp(in_place, -1e6f, 1e6f))); }

area on_screen(const area& in_world, const rasterizer::view& in_view) {
    return area::from_corners((in_world.low() - in_view.seen.low()) * in_view.pixels,
                              (in_world.high() - in_view.seen.low()) * in_view.pixels);
}

// Rounds outwards with a spare pixel on each side: 10.2 to 20.7 gives 9 to 22, the end excluded. A
// box that is too large costs a little time, but one that is too small would leave old pixels
// behind.
pixel_box pixels_touched(const area& in_screen) {
    return {pixel_of(in_screen.x) - 1, pixel_of(in_screen.y) - 1, pixel_of(in_screen.right()) + 2,
            pixel_of(in_screen.top()) + 2};
}

pixel_box pixels_covered(const area& in_screen) {
    constexpr float SLACK = 0.6f;  // a pixel counts by its centre
    return {pixel_of(in_screen.x + SLACK), pixel_of(in_screen.y + SLACK),
            pixel_of(in_screen.right() + 1 - SLACK), pixel_of(in_screen.top() + 1 - SLACK)};
}

area world_bounds(const packed_quad& in_quad, vec2 in_fringe) {
    return transform{in_quad.x_axis, in_quad.y_axis, in_quad.center}.bounds_of(in_quad.drawn_area(in_fringe));
}

bool is_upright(const packed_quad& in_quad) { return in_quad.x_axis.y == 0 && in_quad.y_axis.x == 0; }

pixel_box clip_of(const packed_quad& in_quad) {
    return {in_quad.clip[0], in_quad.clip[1], in_quad.clip[2], in_quad.clip[3]};
}

// Replaces the clip instead of narrowing it, so in_box must lie within the old one. The callers
// pass parts of bounds that add_item() has already cut to it.
packed_quad clipped(packed_quad in_quad, const pixel_box& in_box) {
    const int sides[] = {in_box.left, in_box.bottom, in_box.right, in_box.top};
    std::ranges::transform(sides, in_quad.clip, [](int each) { return static_cast<int16_t>(each); });
    return in_quad;
}

bool is_clipped(const packed_quad& in_quad) { return in_quad.clip[2] != INT16_MAX; }

// Two screen areas together, if the second continues the first to the right or below.
std::optional<area> as_one_rectangle(const area& a, const area& b) {
    auto meet = [](float in_one, float in_other) { return std::abs(in_one - in_other) < 0.01f; };
    const bool is_beside = meet(a.right(), b.x) && meet(a.y, b.y) && meet(a.top(), b.top());
    const bool is_below = meet(a.y, b.top()) && meet(a.x, b.x) && meet(a.right(), b.right());
    if (!is_beside && !is_below) return {};
    return area::from_corners({a.x, b.y}, {b.right(), a.top()});
}

bool has_opaque_fill(const packed_quad& in_quad) {
    return in_quad.fill[3] == 255 && in_quad.fill_below[3] == 255 && in_quad.light == 0;
}

// How often a picture's image can be halved and still has a texel for each pixel, along the side that is
// shrunk more. The other one may get fewer, as with mipmaps.
int level_for(const packed_quad& in_quad, vec2 in_pixels_per_unit) {
    if (!in_quad.shown || in_quad.shown->kind != image::format::COLOR) return 0;
    const vec2 part = in_quad.uv_area().size(), pixels = in_quad.size * in_pixels_per_unit;
    const float texels_per_pixel =
        std::max(std::abs(part.x) * static_cast<float>(in_quad.shown->width) / pixels.x,
                 std::abs(part.y) * static_cast<float>(in_quad.shown->height) / pixels.y);
    constexpr float SLACK = 1.01f;  // the tiles of a picture at exactly half size must all decide alike
    // With enough levels, 5 texels per pixel give level 2, since 5.05 reaches 2 and 4 but not 8.
    int level = 0;
    while (level + 1 < image::LEVELS && texels_per_pixel * SLACK >= static_cast<float>(2 << level)) ++level;
    return level;
}

variant variant_for(const packed_quad& in_quad) {
    // The most demanding needs come first: a masked shape must be FULL although it is a shape too.
    if (in_quad.mask_number > 0 || in_quad.amount < 1 || in_quad.has_looks()) return variant::FULL;
    if (in_quad.is_shape()) return variant::SHAPE;
    if (in_quad.radius > 0 || in_quad.has_gradient()) return variant::MIXED;
    if (in_quad.kind == static_cast<uint16_t>(quad::kind::GLYPH)) return variant::GLYPH;
    return variant::PICTURE;
}

// Turns the quad's uv from its image's into the atlas page's, and returns that page.
batch_list::textures place_image(packed_quad& inout_quad, int in_level, const texture_cache& in_textures) {
    if (!inout_quad.shown) return {};
    const auto [texture, place] = in_textures.place({inout_quad.shown, in_level});
    // If the image takes 0.25 to 0.75 of the page, 0 becomes 0.25 and 1 becomes 0.75.
    const area part = inout_quad.uv_area();
    const vec2 low = place.low() + part.low() * place.size(), high = place.low() + part.high() * place.size();
    inout_quad.set_uv(low.x, low.y, high.x, high.y);
    if (inout_quad.shown->kind == image::format::COVERAGE) return {.glyphs = texture};
    return {.pictures = texture};
}

}  // namespace

void frame_plan::plan_changes(const scene& in_scene) {
    collect_items(in_scene);
    hash_cells();
    load_visible_images(in_scene.textures);
    // Each region repeats the draw calls of what it shares with others.
    for (size_t most = MAX_REGIONS; most > 0; most = regions_.size() / 2) {
        // Each retry allows half as many regions as were found: 10 regions with 200 draw calls
        // lead to at most 5. A single region ends the loop whatever it costs, since 1 / 2 is 0.
        find_regions(most);
        add_batches(in_scene.textures);
        if (batches().size() <= MAX_DRAW_CALLS) break;
    }
    previous_hashes_.swap(hashes_);
}

void frame_plan::plan_all(const scene& in_scene) {
    collect_items(in_scene);
    // Needed here for what is hidden; the hashes themselves aren't compared.
    hash_cells();
    load_visible_images(in_scene.textures);
    regions_.assign(1, {screen_});
    add_batches(in_scene.textures);
    invalidate();
}

// ---- quads in screen space

void frame_plan::collect_items(const scene& in_scene) {
    screen_ = {0, 0, static_cast<int>(in_scene.screen.x), static_cast<int>(in_scene.screen.y)};
    items_.clear(), tiled_.clear();
    for (auto& each : in_scene.quads) add_item(each, in_scene);
}

void frame_plan::add_item(packed_quad in_quad, const scene& in_scene) {
    const auto& view = in_scene.views[in_quad.camera];
    // Pixels per local unit along each axis. The minimum avoids a division by zero for a quad that
    // is scaled to nothing.
    const vec2 per_unit{std::max(in_quad.x_axis.length() * view.pixels, 1e-6f),
                        std::max(in_quad.y_axis.length() * view.pixels, 1e-6f)};
    const area world =
        world_bounds(in_quad, {in_quad.softness + 1 / per_unit.x, in_quad.softness + 1 / per_unit.y});
    pixel_box bounds = pixels_touched(on_screen(world, view)).common(screen_).common(clip_of(in_quad));

    // The quad holds only its camera's number, so the view is hashed too. Otherwise a moving
    // camera would repaint nothing.
    uint64_t hash = hash_of_bytes(in_quad.shown ? in_quad.shown->id : 0, view.seen);
    // Mask numbers count from 1, and 0 is none. A mask that leaves the quad whole with a pixel to
    // spare is dropped, which allows a cheaper variant and keeps changes of that mask from
    // repainting the quad.
    if (in_quad.mask_number > 0 &&
        in_scene.masks.leaves_whole(in_quad.mask_number - 1, world.grown(1 / view.pixels)))
        in_quad.mask_number = 0;
    if (in_quad.mask_number > 0)
        bounds =
            bounds.common(pixels_touched(on_screen(in_scene.masks.opening(in_quad.mask_number - 1), view)));
    // Follows the masks outwards, so a change to any of them repaints the quad.
    for (int mask = in_quad.mask_number - 1; mask >= 0;
         mask = static_cast<int>(in_scene.masks.all()[mask].around))
        hash = hash_of_bytes(hash, in_scene.masks.all()[mask]);
    if (bounds.is_empty()) return;
    if (in_quad.mask_number > 0 && is_upright(in_quad)) {
        if (add_split_at_mask(in_quad, bounds, in_scene)) return;
        in_quad = clipped(in_quad, bounds);
    }

    item made{in_quad, variant_for(in_quad),         bounds,
              {},      hash_of_bytes(hash, in_quad), level_for(in_quad, per_unit)};
    // The parts of a split shape pass through here as well. Their shape_part() isn't the whole, so
    // they aren't split again.
    if (made.variant == variant::SHAPE && bounds.count() > SPLIT_PIXELS &&
        in_quad.shape_part() == area{0, 0, 1, 1})
        return add_split_shape(made, in_scene, per_unit);
    if (made.variant == variant::PICTURE && in_quad.shown && in_quad.shown->is_opaque &&
        has_opaque_fill(in_quad)) {
        made.variant = variant::OPAQUE_PICTURE;
        // A rotated picture doesn't fill its pixel box, so it gets the cheaper variant but hides
        // nothing.
        if (is_upright(in_quad)) return add_opaque_picture(made, on_screen(world, view));
    }
    items_.push_back(made);
}

// The tiles of a large picture hide as one, also in the cells where they meet.
void frame_plan::add_opaque_picture(item in_item, const area& in_screen) {
    in_item.solid = pixels_covered(in_screen).common(in_item.bounds);
    items_.push_back(in_item);
    // The joined areas ignore clips, so a clipped picture hides only its own pixels.
    if (is_clipped(in_item.quad)) return;
    tiled_.push_back({in_screen, items_.size() - 1});
    // Joins the last two areas while they form a rectangle. With tiles A and B above C and D, A
    // and B become AB, C waits, D completes CD, and AB with CD makes the whole.
    for (; tiled_.size() > 1; tiled_.pop_back()) {
        tiled_area& earlier = tiled_[tiled_.size() - 2];
        const auto both = as_one_rectangle(earlier.on_screen, tiled_.back().on_screen);
        if (!both) return;
        earlier.on_screen = *both;
        // The first tile gets the joined area because a solid item hides those before it. On the
        // last tile it would hide the others.
        items_[earlier.first_item].solid = pixels_covered(*both).common(screen_);
    }
}

// Only the strips along a mask's edge need the shader that tests masks. False if splitting isn't worth it.
bool frame_plan::add_split_at_mask(const packed_quad& in_quad, const pixel_box& in_bounds,
                                   const scene& in_scene) {
    const area interior =
        on_screen(in_scene.masks.interior(in_quad.mask_number - 1), in_scene.views[in_quad.camera]);
    const pixel_box inner = pixels_covered(interior.grown(-1)).common(in_bounds);
    // Looks need the FULL variant even without a mask, so a split would save nothing.
    if (inner.is_empty() || inner.count() <= SPLIT_PIXELS || in_quad.has_looks()) return false;

    packed_quad unmasked = clipped(in_quad, inner);
    unmasked.mask_number = 0;
    add_item(unmasked, in_scene);
    const auto [left, bottom, right, top] = in_bounds;
    // The strips don't overlap, or translucent quads would be blended twice. Bounds of 0 to 100
    // around an inner box of 10 to 90 give two strips of 100 x 10 and two of 10 x 80. None reaches
    // into the inner box, so add_item() doesn't split them again.
    for (const pixel_box& strip : {pixel_box{left, inner.top, right, top},
                                   {left, bottom, right, inner.bottom},
                                   {left, inner.bottom, inner.left, inner.top},
                                   {inner.right, inner.bottom, right, inner.top}}) {
        if (!strip.is_empty()) add_item(clipped(in_quad, strip), in_scene);
    }
    return true;
}

void frame_plan::add_split_shape(const item& in_whole, const scene& in_scene, vec2 in_pixels_per_unit) {
    const packed_quad& shape = in_whole.quad;
    // Beyond the outline, the soft edge and the part of a corner that bulges inwards, a shape is just its
    // fill.
    constexpr float ANTIALIAS_PIXELS = 2;
    const float edge =
        shape.line + shape.softness + packed_quad::CORNER_BULGE * std::max(shape.radius, shape.radius_below);
    // The edge as a share of each side: 18 units at 1 pixel per unit take (18 + 2) / 200 = 0.1 of
    // a width of 200.
    const float x = (edge + ANTIALIAS_PIXELS / in_pixels_per_unit.x) / shape.size.x;
    const float y = (edge + ANTIALIAS_PIXELS / in_pixels_per_unit.y) / shape.size.y;
    // Above 0.35, less than 30% of that side would be interior, so the shape stays whole.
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
    // The whole shape's hash serves here, since it covers everything that the interior is made
    // from.
    item interior{part, kind, pixels_touched(inside).common(in_whole.bounds), {}, in_whole.hash};
    // Doesn't go by the variant, as an opaque gradient hides what is below it too.
    if (has_opaque_fill(part) && is_upright(part))
        interior.solid = pixels_covered(inside).common(interior.bounds);
    if (!interior.bounds.is_empty()) items_.push_back(interior);
}

// ---- what changed

void frame_plan::hash_cells() {
    // Rounds outwards, while hidden_cells() rounds inwards: a box from 1 to CELL + 1 touches cells
    // 0 and 1 but hides neither.
    auto touched_cells = [](const pixel_box& in) {
        return pixel_box{in.left / CELL, in.bottom / CELL, (in.right + CELL - 1) / CELL,
                         (in.top + CELL - 1) / CELL};
    };
    auto hidden_cells = [this](const pixel_box& in) {  // the last column and row may be cut off by the screen
        auto end = [](int in_side, int in_screen) {
            return (in_side + (in_side < in_screen ? 0 : CELL - 1)) / CELL;
        };
        return pixel_box{(in.left + CELL - 1) / CELL, (in.bottom + CELL - 1) / CELL,
                         end(in.right, screen_.right), end(in.top, screen_.top)};
    };
    auto for_cells_in = [this](const pixel_box& in_cells, auto in_call) {
        for (int row = in_cells.bottom; row < in_cells.top; ++row) {
            for (int column = in_cells.left; column < in_cells.right; ++column)
                in_call(row * columns_ + column);
        }
    };

    columns_ = (screen_.right + CELL - 1) / CELL;
    const int cells = columns_ * ((screen_.top + CELL - 1) / CELL);
    hashes_.assign(cells, 0);
    first_visible_.assign(cells, 0);
    for (uint32_t i = 0; i < items_.size(); ++i) {
        const item& each = items_[i];
        // Restarts the cell at this item, so changes beneath a solid one repaint nothing. This has
        // to come before the item's own hash is mixed in, or that would be lost.
        for_cells_in(hidden_cells(each.solid),
                     [&](int in_cell) { hashes_[in_cell] = 0, first_visible_[in_cell] = i; });
        for_cells_in(touched_cells(each.bounds),
                     [&](int in_cell) { hashes_[in_cell] = mixed_hash(hashes_[in_cell], each.hash); });
    }
}

// Covers the changed cells with a few rectangles. They may overlap, since each is cleared before it is drawn.
void frame_plan::find_regions(size_t in_most) {
    regions_.clear();
    if (previous_hashes_.size() != hashes_.size()) return regions_.push_back({screen_});

    // The extra pixels of a joined box. Two of 100 x 100 with a gap of 50 between them waste 250 *
    // 100 - 20000 = 5000, less than a region costs, so they are joined. Overlapping boxes can give
    // a negative waste.
    auto waste = [](const pixel_box& a, const pixel_box& b) {
        return a.joined(b).count() - a.count() - b.count();
    };
    auto add = [&](pixel_box in_box) {
        // A joined box may now be close to another region, so the search starts again with it.
        // Once there are in_most regions, it joins the best one whatever the waste.
        while (!regions_.empty()) {
            auto best =
                std::ranges::min_element(regions_, {}, [&](auto& each) { return waste(each.box, in_box); });
            if (waste(best->box, in_box) > REGION_PIXELS && regions_.size() < in_most) break;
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
            // Changed cells side by side form one box. has_changed() is false past the last
            // column, which ends the run.
            const int first = column;
            while (has_changed(column)) ++column;
            if (column > first)
                add(pixel_box{first * CELL, row * CELL, column * CELL, (row + 1) * CELL}.common(screen_));
        }
    }
    // Regions that overlap are counted twice, as they are also drawn twice. If all this costs more
    // than the full screen, that is drawn instead.
    int pixels = 0;
    for (auto& each : regions_) pixels += each.box.count() + REGION_PIXELS;
    if (pixels > screen_.count()) regions_.assign(1, {screen_});
}

// ---- draw calls

bool frame_plan::is_visible_in(size_t in_item, const pixel_box& in_box) const {
    // An item is hidden only if each cell of the box starts at a later item. The box must lie on
    // the screen, or the index would leave the grid.
    for (int row = in_box.bottom / CELL; row * CELL < in_box.top; ++row) {
        for (int column = in_box.left / CELL; column * CELL < in_box.right; ++column) {
            if (first_visible_[row * columns_ + column] <= in_item) return true;
        }
    }
    return false;
}

void frame_plan::load_visible_images(texture_cache& inout_textures) {
    visible_images_.clear();
    for (size_t i = 0; i < items_.size(); ++i) {
        const item& each = items_[i];
        // Goes by the item's whole bounds, since the regions aren't known yet.
        if (each.quad.shown && is_visible_in(i, each.bounds))
            visible_images_.push_back({each.quad.shown, each.level});
    }
    inout_textures.load(visible_images_);
}

void frame_plan::add_batches(const texture_cache& in_textures) {
    batches_.clear();
    for (region& changed : regions_) {
        changed.first_batch = batches().size();
        // Keeps batches from spanning two regions, so each region owns the range from first_batch
        // to end_batch.
        batches_.begin_region();
        for (size_t i = 0; i < items_.size(); ++i) {
            const item& each = items_[i];
            const pixel_box drawn = each.bounds.common(changed.box);
            if (drawn.is_empty() || !is_visible_in(i, drawn)) continue;
            // A copy, because place_image() rewrites the uv, and the item is used again for other
            // regions and retries.
            packed_quad placed = each.quad;
            const auto textures = place_image(placed, each.level, in_textures);
            placed.variant = each.variant;
            batches_.add(placed, {each.variant, textures, drawn, drawn.count()});
        }
        changed.end_batch = batches().size();
    }
    // Waits for the last region, since a batch's place among the quads depends on the counts of
    // those before it.
    batches_.finish();
}
