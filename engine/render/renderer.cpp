/*
 * Turns the scene's drawables into a list of packed quads and has a rasterizer draw it. For each
 * frame, refresh first decides whether anything changed; if so it updates views, fades and masks,
 * and rebuilds the list from cached and repainted quads. render then plans and draws the list, and
 * present brings it to the window. All static methods share one state object, whose rasterizer
 * exists only between start and stop. A change that shows neither in the scenes' move counter nor
 * in the drawing order must be announced with look_again.
 */
#include "engine/render/renderer.h"

#include <png.h>

#include "engine/base/cpu_time.h"
#include "engine/base/heap.h"
#include "engine/render/camera.h"
#include "engine/render/canvas.h"
#include "engine/render/cpu/cpu_rasterizer.h"
#include "engine/render/drawable.h"
#include "engine/render/drawing_order.h"
#include "engine/render/frame/frame_plan.h"
#include "engine/render/frame/mask_list.h"
#include "engine/render/frame/texture_cache.h"
#include "engine/render/gpu/gpu_rasterizer.h"
#include "engine/render/group.h"
#include "engine/render/sprite.h"
#include "engine/scene/scenes.h"

// The packed quads of all drawables are cached in draw order. A frame with changes builds a new list, copying
// the unchanged drawables and repainting the others.
struct renderer::state {
    drawing_order order;
    std::vector<packed_quad> packed, packed_before;
    // Each drawable notes the generation it was last packed in. Its range in the old list is valid
    // only if that was the generation just before.
    uint32_t pack = 1;  // generation of the packed list
    std::vector<quad> painted;

    std::vector<rasterizer::view> views;  // of the cameras
    mask_list masks;

    // The groups that fade as one image, back to front. Their backdrop quads are at the end of the list.
    struct whole {
        int group;
        size_t first, end;  // of the quads
    };
    std::vector<whole> wholes;

    frame_plan plan;
    texture_cache textures;
    std::unique_ptr<rasterizer> pixels;  // null until the start
    vec2 screen = canvas::REFERENCE;
    vec2 window = canvas::REFERENCE;
    area safe = area::from_corners({}, canvas::REFERENCE);
    int draw_calls = 0;
    double drawing_ms = 0;
    uint32_t seen_moves = 0, seen_order = 0;
    bool is_watched = true;
    bool has_new_picture = false;
    bool has_new_look = true;
    // Keeps refresh working while nothing else changes, until place_text has found each text's
    // scale at rest.
    bool has_unsettled_text = false;

    bool refresh();
    void refresh_surroundings();
    void pack_all();
    void pack_backdrops();
    bool is_kept(const drawable& in_drawable, uint32_t in_pack) const;
    void paint(drawable& in_drawable);
    void pack_painted(const packed_quad::owner& in_owner);
    void place_text(drawable& in_drawable, transform& inout_place, float& inout_pixels);
    void render();
    void draw_planned(bool in_clears);
    void draw_with_group_fades();
};

renderer::state& renderer::all() {
    static auto& one = *new state;
    return one;
}

// ---- the screen

bool renderer::start(show_function in_show) {
    heap::keep_freed_memory();
    if (in_show)
        all().pixels = std::make_unique<cpu_rasterizer>(std::move(in_show));
    else
        all().pixels = gpu_rasterizer::make();
    if (!all().pixels) return false;
    all().textures.use(*all().pixels);
    all().masks = {};
    // Forces a full refresh, as the new rasterizer has drawn nothing yet even if the scene stands
    // still.
    all().has_new_look = true;
    return true;
}

void renderer::stop() { all().pixels.reset(); }

void renderer::set_window(vec2 in_pixels) { all().window = in_pixels; }

void renderer::set_screen(vec2 in_pixels) {
    // Also resets the window and the safe area to the full screen, so set_window and set_safe_area
    // must come after this call.
    all().screen = all().window = in_pixels;
    all().safe = {0, 0, in_pixels.x, in_pixels.y};
    look_again();
}

vec2 renderer::screen() { return all().screen; }
void renderer::set_safe_area(const area& in_pixels) { all().safe = in_pixels; }
area renderer::safe_area() { return all().safe; }

void renderer::set_lowest_layer(int in_layer) {
    if (std::exchange(all().order.lowest_layer, in_layer) != in_layer) sort_again();
}

int renderer::draw_calls() { return all().draw_calls; }
// Call it only between start and stop, as it uses the rasterizer directly.
void renderer::wait_for_gpu() { all().pixels->finish(); }
double renderer::take_drawing_ms() { return std::exchange(all().drawing_ms, 0); }

void renderer::load_ahead(const sprite& in_sprite) {
    std::vector<image_level> images;
    for (const sprite& each : in_sprite.tiles()) images.push_back({each.pixels, 0});
    all().textures.load_ahead(std::move(images));
}

size_t renderer::texture_bytes() { return all().textures.large_sprite_bytes(); }
void renderer::unload_unused() { all().textures.unload_unused(); }
void renderer::look_again() { all().has_new_look = true; }

void renderer::redraw_all() {
    // Makes the next plan start afresh instead of building on the last frame. The cached quads
    // stay valid and are still copied.
    all().plan.invalidate();
    look_again();
}

void renderer::sort_again() {
    all().order.sort_again();
    look_again();
}

const std::vector<drawable*>& renderer::in_drawing_order() {
    // Sorting here doesn't hide a new order from the next frame, because refresh compares the
    // order's number with the one that it saw itself.
    all().order.refresh();
    return all().order.drawables;
}

// ---- a frame

void renderer::draw() {
    state& now = all();
    now.has_new_picture = now.pixels && now.refresh();
    // While unwatched, the quads are still brought up to date and has_new_picture stays correct;
    // only the drawing is saved.
    if (!now.has_new_picture || !now.is_watched) return;
    now.render();
    const double start_ms = thread_cpu_ms();
    now.pixels->present(now.window);
    // CPU time of this thread, summed over frames until take_drawing_ms sets it back to 0.
    now.drawing_ms += thread_cpu_ms() - start_ms;
}

bool renderer::has_new_picture() { return all().has_new_picture; }
void renderer::set_watched(bool in_is) { all().is_watched = in_is; }

void renderer::state::render() {
    // Must come before the planning, since plan_changes would otherwise rely on pixels that are
    // gone.
    if (!pixels->begin_frame(views, screen)) plan.invalidate();
    draw_calls = 0;
    textures.begin_frame(!wholes.empty());
    // Only a frame without fading groups can be planned as changes to the last one. With them, the
    // screen is drawn in several passes, each planned in full.
    if (wholes.empty()) {
        plan.plan_changes({packed, views, masks, screen, textures});
        draw_planned(true);
    } else {
        draw_with_group_fades();
    }
    textures.end_frame();
}

void renderer::state::draw_planned(bool in_clears) {
    const double start_ms = thread_cpu_ms();
    pixels->draw(plan, in_clears);
    draw_calls += static_cast<int>(plan.batches().size());
    drawing_ms += thread_cpu_ms() - start_ms;
}

// A group that fades as one picture is drawn opaque, and what was below it is blended back over it.
void renderer::state::draw_with_group_fades() {
    bool is_first = true;
    auto draw = [&](size_t in_first, size_t in_end) {
        plan.plan_all(
            {std::span(packed).subspan(in_first, in_end - in_first), views, masks, screen, textures});
        // Only the first pass may clear the screen; the later ones draw over what is there.
        draw_planned(std::exchange(is_first, false));
    };
    // Leaves out the backdrop quads, one for each entry of wholes. With 12 quads and groups at 3
    // to 5 and 7 to 9, the end is 10: the passes draw 0 to 3, 3 to 5, quad 10, 5 to 7, 7 to 9,
    // quad 11, and 9 to 10.
    size_t end = packed.size() - wholes.size(), at = 0;
    for (size_t i = 0; i < wholes.size(); ++i) {
        draw(at, wholes[i].first);
        // Taken before the group is drawn, so that the copy holds just what lies below it.
        pixels->copy_screen();
        draw(wholes[i].first, wholes[i].end);
        draw(end + i, end + i + 1);
        at = wholes[i].end;
    }
    draw(at, end);
}

// Returns false if nothing changed.
bool renderer::state::refresh() {
    order.refresh();
    bool has_new_order = std::exchange(seen_order, order.number) != order.number;
    bool is_same = !has_new_order && !has_new_look && !has_unsettled_text && seen_moves == scenes::moves();
    if (is_same) return false;
    seen_moves = scenes::moves();
    // Reset before the packing, in which place_text may set the text flag again for the next
    // frame.
    has_new_look = has_unsettled_text = false;
    // The order matters: packing reads the views, alphas and masks worked out here, and the
    // backdrops need the finished list of groups and must stand at its end.
    refresh_surroundings();
    pack_all();
    pack_backdrops();
    return true;
}

void renderer::state::pack_all() {
    // The last list becomes the source to copy from, and the memory of both is reused.
    std::swap(packed, packed_before);
    packed.clear();
    wholes.clear();
    uint32_t before = pack++;
    for (drawable* each : order.drawables) {
        auto& kept = each->kept_;
        auto first = static_cast<uint32_t>(packed.size());
        if (is_kept(*each, before)) {
            auto from = packed_before.begin() + kept.first;
            packed.insert(packed.end(), from, from + kept.count);
        } else {
            paint(*each);
        }
        kept.pack = pack;
        kept.first = first;
        kept.count = static_cast<uint32_t>(packed.size()) - first;
        int group = order.around[static_cast<size_t>(kept.surroundings)].whole;
        // A drawable without quads neither opens a range nor breaks one.
        if (group < 0 || kept.count == 0) continue;
        // Quads of others in between split a group. If its quads are 0 to 2 and 5 to 7, it gets
        // two ranges, each with its own backdrop, so that the drawing order is kept.
        if (wholes.empty() || wholes.back().group != group || wholes.back().end != first)
            wholes.push_back({group, first, first});
        wholes.back().end = packed.size();
    }
}

void renderer::state::pack_backdrops() {
    const material plain;
    // A picture without an image shows the copied screen, here over all that the first camera
    // sees.
    quad all{.what = quad::kind::PICTURE, .box = views[0].seen};
    for (auto& each : wholes) {
        // A group at alpha 0.3 is drawn opaque and then covered with the copy at 0.7, which leaves
        // 0.3 of the group over 0.7 of what was below.
        all.fill.a = 1 - order.around[static_cast<size_t>(each.group)].fades->alpha();
        packed.emplace_back(all, packed_quad::owner{{}, {}, &plain, 0, -1, {}});
    }
}

bool renderer::state::is_kept(const drawable& in_drawable, uint32_t in_pack) const {
    const auto& kept = in_drawable.kept_;
    const auto& around = order.around[static_cast<size_t>(kept.surroundings)];
    if (kept.pack != in_pack || kept.moves != in_drawable.body().moves() || kept.is_unsettled) return false;
    // These values are packed into the quads, so a cached quad is wrong as soon as one of them
    // differs.
    if (kept.alpha != around.alpha || kept.camera != around.camera || kept.mask_index != around.mask_index)
        return false;
    // pack_painted leaves out quads outside the opening, so a changed mask may need quads that the
    // cache doesn't have.
    if (around.mask_index >= 0 && masks.is_new(around.mask_index)) return false;
    // A new view repaints only text, whose glyph size and rounded origin depend on the view's
    // pixels.
    return !views[static_cast<size_t>(around.camera)].is_new || !in_drawable.is_text();
}

void renderer::state::refresh_surroundings() {
    views.resize(order.cameras.size());
    for (size_t i = 0; i < views.size(); ++i) {
        area seen = camera::view_of(order.cameras[i]);
        // Screen pixels for one unit of the world: a screen 1080 high that shows 10 units has 108.
        float pixels = screen.y / seen.height;
        // Compared with the view of the last frame, which is still in place until the assignment.
        views[i] = {seen, pixels, !(seen == views[i].seen) || pixels != views[i].pixels};
    }
    masks.begin_frame();
    for (auto& each : order.around) {
        if (each.above >= 0) {
            // Takes over values worked out earlier in this loop, so an entry must come after the
            // one above it.
            const auto& above = order.around[static_cast<size_t>(each.above)];
            each.alpha = above.alpha, each.pixels = above.pixels, each.mask_index = above.mask_index;
            each.whole = above.whole;
        }
        const auto& view = views[static_cast<size_t>(each.camera)];
        if (each.shows) each.pixels = each.shows->body().world().scale().y * view.pixels;
        if (each.fades) {
            float alpha = each.fades->alpha();
            // A group inside a fading group just multiplies its alpha, as does one at exactly 0 or
            // 1, where no blending with a backdrop is needed.
            bool is_one = each.fades->is_whole() && each.whole < 0 && alpha > 0 && alpha < 1;
            if (is_one)
                each.whole = static_cast<int>(&each - order.around.data());
            else
                each.alpha *= alpha;
        }
        // The inherited mask is passed on as the one around the new mask, so nested masks form a
        // chain.
        if (each.clips) each.mask_index = masks.add(*each.clips, each.mask_index);
    }
    if (masks.has_changed()) pixels->set_masks(masks.all());
}

void renderer::state::paint(drawable& in_drawable) {
    node& body = in_drawable.body();
    auto& kept = in_drawable.kept_;
    // What is_kept compares is noted before the early return below, so a hidden drawable is cached
    // too, with no quads.
    kept.moves = body.moves();
    kept.is_unsettled = false;
    const auto& around = order.around[static_cast<size_t>(kept.surroundings)];
    kept.alpha = around.alpha, kept.camera = around.camera, kept.mask_index = around.mask_index;
    color tint = in_drawable.tint_;
    tint.a *= in_drawable.fade_ * around.alpha;
    transform place = body.world();
    // The shift is in the drawable's own space and so turns and scales with it.
    place.origin += place.direction(in_drawable.shift_);
    if (tint.a <= 0 || place.determinant() == 0) return;

    float pixels = place.scale().y * views[static_cast<size_t>(around.camera)].pixels;
    // Text may replace the pixel size by the one its glyphs were made for, and its place by one on
    // whole pixels.
    if (in_drawable.is_text()) place_text(in_drawable, place, pixels);
    painted.clear();
    painter p(painted, pixels);
    in_drawable.paint(p);

    packed_quad::owner owner{place, tint, &in_drawable.look_, around.camera, around.mask_index, {}};
    // The shine runs over the drawable as a whole, so it needs the bounds of all its quads
    // together.
    if (in_drawable.look_.shine >= 0 && !painted.empty()) {
        vec2 low = painted.front().box.low(), high = painted.front().box.high();
        for (auto& each : painted) {
            low = {std::min(low.x, each.box.x), std::min(low.y, each.box.y)};
            high = {std::max(high.x, each.box.right()), std::max(high.y, each.box.top())};
        }
        owner.whole = area::from_corners(low, high);
    }
    if (const color& rim = in_drawable.look_.rim; rim.a > 0) {
        // Draws the rim as eight offset single-colour copies behind it.
        constexpr float RIM = 4;  // canvas units
        const auto& view = views[static_cast<size_t>(around.camera)];
        // Converts canvas units to the drawable's own, so that its scale doesn't change the rim.
        // With 2 pixels to a canvas unit, the width is 4 if the drawable also has 2 to a unit, and
        // 2 if it has 4: 8 pixels on the screen in both cases.
        float width =
            RIM * (around.pixels > 0 ? around.pixels : view.pixels / CANVAS_UNITS_OF_WORLD) / pixels;
        material flat{.tint = rim.with_alpha(1)};
        auto behind = owner;
        behind.look = &flat;
        // The rim's alpha goes into the tint, on top of the drawable's own fading, while the flat
        // material stays opaque.
        behind.tint.a *= rim.a;
        // 0.7 is about the sine of 45 degrees, so the diagonal copies lie as far out as the
        // straight ones.
        for (vec2 way :
             {vec2{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {.7f, .7f}, {-.7f, .7f}, {.7f, -.7f}, {-.7f, -.7f}}) {
            behind.place.origin = place.origin + place.direction(way * width);
            pack_painted(behind);
        }
    }
    // Packed last, so that the drawable covers the middle of its rim.
    pack_painted(owner);
}

// Packs the painted quads that are not clipped away.
void renderer::state::pack_painted(const packed_quad::owner& in_owner) {
    for (auto& each : painted) {
        if (each.box.width <= 0 || each.box.height <= 0 || each.amount <= 0) continue;
        if (in_owner.mask_index >= 0) {
            const area& open = masks.opening(in_owner.mask_index);
            // Grown by the softness, because a soft edge reaches beyond the box and may still show
            // inside the opening.
            area covered = (in_owner.place * each.place).bounds_of(each.box.grown(each.softness));
            if (open.width <= 0 || open.height <= 0 || !covered.overlaps(open)) continue;
        }
        packed_quad::add(each, in_owner, packed);
    }
}

void renderer::state::place_text(drawable& in_drawable, transform& inout_place, float& inout_pixels) {
    auto& kept = in_drawable.kept_;
    const auto& around = order.around[static_cast<size_t>(kept.surroundings)];
    // While the scale is changing, glyphs keep the size that they were rasterised for; text that scales up
    // from nothing starts at its canvas's size.
    bool stands_still = std::exchange(kept.last_pixels, inout_pixels) == inout_pixels;
    if (stands_still) kept.pixels = inout_pixels;
    if (kept.pixels == 0) kept.pixels = std::max(inout_pixels, around.pixels);
    kept.is_unsettled = kept.pixels != inout_pixels;
    has_unsettled_text |= kept.is_unsettled;
    inout_pixels = kept.pixels;

    // Only upright text is rounded to whole pixels; for turned text the origin stays exact.
    if (inout_place.x_axis.y != 0 || inout_place.y_axis.x != 0) return;
    const auto& view = views[static_cast<size_t>(around.camera)];
    vec2 at = (inout_place.origin - view.seen.low()) * view.pixels;
    // At 100 pixels to a unit, and a view that starts at 0, an origin of 1.234 is pixel 123.4 and
    // moves to 1.23.
    inout_place.origin = view.seen.low() + vec2{std::round(at.x), std::round(at.y)} / view.pixels;
}

// ---- screenshots

std::vector<uint8_t> renderer::read_pixels(int in_x, int in_y, int in_width, int in_height) {
    std::vector<uint8_t> read(static_cast<size_t>(in_width) * static_cast<size_t>(in_height) * 4);
    state& now = all();
    if (!now.pixels) return read;
    // The result is ignored: the picture is rendered even if nothing changed, since the caller
    // wants its pixels now.
    now.refresh();
    now.render();
    look_again();  // the next frame still has to be presented
    now.pixels->read(in_x, in_y, in_width, in_height, read);
    return read;
}

// Takes y from below and cuts off fractions. The alpha is given as 1, whatever the screen holds.
color renderer::pixel(vec2 in_screen) {
    auto read = read_pixels(static_cast<int>(in_screen.x), static_cast<int>(in_screen.y), 1, 1);
    auto part = [&](size_t i) { return static_cast<float>(read[i]) / 255; };
    return {part(0), part(1), part(2), 1};
}

bool renderer::save_png(const std::string& in_file) {
    if (!all().pixels) return false;
    int width = static_cast<int>(all().screen.x), height = static_cast<int>(all().screen.y);
    auto pixels = read_pixels(0, 0, width, height);
    // Makes each pixel opaque, so that alpha left by the blending doesn't show as holes in the
    // file.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    png_image image{};
    // libpng refuses an image whose version isn't set, and reports failures in the message logged
    // below.
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<uint32_t>(width), image.height = static_cast<uint32_t>(height);
    image.format = PNG_FORMAT_RGBA;
    // The rows are from below, and those of a PNG from the top.
    if (png_image_write_to_file(&image, in_file.c_str(), 0, pixels.data(), -width * 4, nullptr)) return true;
    log_error("renderer", "{} can't be written: {}", in_file, image.message);
    return false;
}
