/*
 * Draws frame plans into a bitmap in memory, on the calling thread and up to three helpers.
 * begin_frame sets the views and the size, copy_screen may then ask for a copy, and draw wakes
 * helpers and joins them in draw_bands, where each thread takes the next 64 rows until none are
 * left. No two threads write the same row, so the pixels need no lock. The plan, views and masks
 * stay unchanged until draw has heard from each woken helper.
 */
#include "engine/render/cpu/cpu_rasterizer.h"

#include "engine/render/cpu/placed_quad.h"
#include "engine/render/frame/frame_plan.h"

namespace {
// From red first to blue first, or back.
uint32_t swapped(uint32_t in) { return (in & 0xff00ff00) | (in >> 16 & 255) | (in & 255) << 16; }
}  // namespace

// Texture 0 exists from the start as the copy of the screen, so add_texture hands out numbers from
// 1.
cpu_rasterizer::cpu_rasterizer(renderer::show_function in_show) : show_(std::move(in_show)), textures_(1) {
    const size_t helpers = std::thread::hardware_concurrency() >= 8 ? 3 : 1;
    while (helpers_.size() < helpers) {
        // A deque leaves its elements in place as it grows, so the reference that the thread holds
        // stays valid.
        helper& added = helpers_.emplace_back();
        added.thread = std::thread([this, &added] {
            while (added.has_started.acquire(), plan_) draw_bands(), has_ended_.release();
        });
    }
}

cpu_rasterizer::~cpu_rasterizer() {
    // Must come before the releases: a helper that wakes looks at the plan, and would go on
    // drawing if it were still set.
    plan_ = nullptr;
    for (auto& each : helpers_) each.has_started.release();
    for (auto& each : helpers_) each.thread.join();
}

uint32_t cpu_rasterizer::add_texture(image::format, int in_width, int in_height) {
    textures_.emplace_back(in_width, in_height);
    return static_cast<uint32_t>(textures_.size() - 1);
}

// A glyph becomes a white picture, so that both are drawn alike.
void cpu_rasterizer::upload(uint32_t in_texture, const patch& in_patch) {
    const auto& [kind, left, top, width, height, texels] = in_patch;
    const auto* colors = reinterpret_cast<const uint32_t*>(texels);
    for (int y = 0; y < height; ++y) {
        uint32_t* to = textures_[in_texture].pixels.get() + (top + y) * textures_[in_texture].width + left;
        // A glyph's coverage goes into all four bytes: 0x80 becomes 0x80808080, half-covered white
        // with premultiplied alpha.
        for (int i = y * width; i < (y + 1) * width; ++i)
            *to++ = kind == image::format::COLOR ? swapped(colors[i]) : texels[i] * 0x01010101u;
    }
}

bool cpu_rasterizer::begin_frame(const std::vector<view>& in_views, vec2 in_screen) {
    views_ = in_views;
    const int width = static_cast<int>(in_screen.x), height = static_cast<int>(in_screen.y);
    // True tells that the earlier pixels are still there.
    if (width == screen_.width && height == screen_.height) return true;
    screen_ = bitmap(width, height);
    return false;
}

void cpu_rasterizer::draw(const frame_plan& in_plan, bool in_clears) {
    // Set before any release, which makes these values visible to the helper that acquires.
    plan_ = &in_plan, clears_ = in_clears, next_row_ = 0;
    const int woken = count_helpers(in_plan);
    for (int i = 0; i < woken; ++i) helpers_[static_cast<size_t>(i)].has_started.release();
    draw_bands();
    // Each woken helper releases once, so after this none still reads the caller's plan.
    for (int i = 0; i < woken; ++i) has_ended_.acquire();
    copies_ = false;
}

// Waking a thread costs processor time, which small frames don't repay.
int cpu_rasterizer::count_helpers(const frame_plan& in_plan) const {
    constexpr int PIXELS_ALONE = 60'000, PIXELS_PER_HELPER = 800'000;
    int redrawn = 0, shaded = 0;  // without and with overdraw
    for (auto& each : in_plan.regions()) redrawn += each.box.count();
    for (auto& each : in_plan.batches()) shaded += each.pixels;
    const int pixels = std::min(redrawn, shaded);
    if (pixels < PIXELS_ALONE) return 0;
    // With three helpers, 2,000,000 pixels wake two; 100,000 come to 0 and are raised to one.
    return std::clamp(pixels / PIXELS_PER_HELPER, 1, static_cast<int>(helpers_.size()));
}

// For all threads. A band stays in the cache while all of its quads are drawn.
void cpu_rasterizer::draw_bands() {
    constexpr int ROWS = 64;
    for (int row; (row = next_row_.fetch_add(ROWS)) < screen_.height;) {
        if (copies_) {
            // Bands count from below, but memory starts at the top: with 100 rows, the band at 64
            // is memory rows 0 to 35.
            const int first = std::max(screen_.height - row - ROWS, 0) * screen_.width;  // from the top
            const int end = (screen_.height - row) * screen_.width;
            std::copy_n(screen_.pixels.get() + first, end - first, textures_[0].pixels.get() + first);
        }
        for (auto& [box, first, end] : plan_->regions()) {
            const pixel_box part = box.common({0, row, screen_.width, row + ROWS});
            if (part.is_empty()) continue;
            for (int y = part.bottom; y < part.top && clears_; ++y)
                std::fill_n(row_from_below(y) + part.left, part.right - part.left, 0xff000000);
            for (auto& batch : std::span(plan_->batches()).subspan(first, end - first)) {
                if (!batch.bounds.common(part).is_empty()) draw_batch(batch, part);
            }
        }
    }
}

void cpu_rasterizer::draw_batch(const batch_list::batch& in_batch, const pixel_box& in_part) {
    for (auto& quad : std::span(plan_->quads()).subspan(in_batch.first, in_batch.count)) {
        const placed_quad placed(quad, views_[quad.camera], masks_);
        if (placed.covered.common(in_part).is_empty()) continue;
        const bool is_glyph = quad.kind == static_cast<uint16_t>(quad::kind::GLYPH);
        const bitmap& texture = textures_[is_glyph ? in_batch.sampled.glyphs : in_batch.sampled.pictures];
        placed.is_tinted() ? placed.draw_tinted(texture, in_part, screen_)
                           : placed.draw_shaded(texture, in_part, screen_);
    }
}

void cpu_rasterizer::copy_screen() {
    bitmap& copy = textures_[0];
    if (copy.width != screen_.width || copy.height != screen_.height)
        copy = bitmap(screen_.width, screen_.height);
    // Only a request: draw_bands copies each band during the next draw, which then resets it.
    copies_ = true;
}

void cpu_rasterizer::read(int in_x, int in_y, int in_width, int in_height, std::span<uint8_t> out) {
    auto* to = reinterpret_cast<uint32_t*>(out.data());
    // The lowest row comes first in the output, which needs four bytes for each pixel.
    for (int y = in_y; y < in_y + in_height; ++y)
        to = std::transform(row_from_below(y) + in_x, row_from_below(y) + in_x + in_width, to, swapped);
}
