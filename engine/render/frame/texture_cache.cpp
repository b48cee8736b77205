#include "engine/render/frame/texture_cache.h"

#include <algorithm>

namespace {
struct pool_plan {
    image::format kind;
    int side;         // of a page. Not a power of two, for which OpenGL in software compiles each shader anew
    int least_pages;  // none is emptied for room before there are so many
    float most_reloaded;  // a page is not emptied if more than this part of it is on screen
};
constexpr pool_plan POOL_PLANS[] = {
    {image::format::COVERAGE, 1536, 1, 0.7f},
    {image::format::COLOR, 1152, 1, 0.7f},
    {image::format::COLOR, image::LARGEST_SIDE + 2 * texture::PADDING, 5, 0.5f}};
constexpr int LARGEST_SMALL_TEXELS = 200 * 200;
constexpr int MANY_PAGES = 8;  // from here on, a fade rather reloads a page than adds one

image::cache_entry& entry_of(image_level in_image) { return in_image.source->cached[in_image.level]; }
int texels_of(image_level in_image) { return texture::padded(in_image).texels(); }
}  // namespace

void texture_cache::use(rasterizer& in_owner) {
    owner_ = &in_owner;
    pages_.clear();
}

void texture_cache::begin_frame(bool in_has_passes) {
    ++frame_;
    has_passes_ = in_has_passes;
    for (page& each : pages_) each.visible_texels_before = std::exchange(each.visible_texels, 0);
}

void texture_cache::load(std::span<image_level> inout_visible) {
    for (image_level each : inout_visible) {
        if (holds(each)) mark_visible(each);
    }
    // Emptying a page can drop visible images, which the next round puts back.
    while (true) {
        auto missing =
            std::ranges::partition(inout_visible, [this](image_level each) { return holds(each); });
        if (missing.empty()) return;
        std::ranges::sort(missing, std::greater(), texels_of);  // the largest first pack best
        for (image_level each : missing) {
            const pool kind = pool_for(each);
            auto takes_it = [&](page& in_page) { return in_page.kind == kind && add_to(in_page, each); };
            if (!holds(each) && std::ranges::none_of(pages_, takes_it)) add_to(make_room(kind), each);
        }
    }
}

texture_cache::placement texture_cache::place(image_level in_image) const {
    const auto& entry = entry_of(in_image);
    const texture& texels = pages_[entry.page].texels;
    return {texels.number(), texels.uv_of(in_image, entry.x, entry.y)};
}

void texture_cache::load_ahead(std::vector<image_level> in_images) {
    ahead_ = std::move(in_images);
    ahead_loaded_ = 0;
}

void texture_cache::end_frame() {
    // Those that were loaded before count as visible, so that their page is not emptied for the next one.
    if (ahead_loaded_ < ahead_.size()) load(std::span(ahead_).first(++ahead_loaded_));
    if (!std::exchange(is_unload_due_, false)) return;
    for (page& each : pages_) {
        if (each.visible_texels == 0) empty(each);
    }
}

size_t texture_cache::large_sprite_bytes() const {
    size_t bytes = 0;
    for (const page& each : pages_) bytes += each.kind == pool::LARGE_SPRITES ? 4 * each.used_texels : 0;
    return bytes;
}

texture_cache::pool texture_cache::pool_for(image_level in_image) {
    if (in_image.source->kind == image::format::COVERAGE) return pool::GLYPHS;
    return texels_of(in_image) <= LARGEST_SMALL_TEXELS ? pool::SMALL_SPRITES : pool::LARGE_SPRITES;
}

bool texture_cache::holds(image_level in_image) const {
    const auto& entry = entry_of(in_image);
    return entry.page < pages_.size() && pages_[entry.page].generation == entry.page_generation;
}

void texture_cache::mark_visible(image_level in_image) {
    auto& entry = entry_of(in_image);
    if (std::exchange(entry.seen_in, frame_) == frame_) return;
    pages_[entry.page].visible_texels += texels_of(in_image);
    pages_[entry.page].seen_in = frame_;
}

bool texture_cache::add_to(page& inout_page, image_level in_image) {
    const auto [width, height] = texture::padded(in_image);
    const auto found = inout_page.packer.add(width, height);
    if (!found) return false;
    inout_page.texels.upload(in_image, found->x, found->y);
    inout_page.used_texels += width * height;
    entry_of(in_image) = {static_cast<uint32_t>(&inout_page - pages_.data()), inout_page.generation, found->x,
                          found->y};
    mark_visible(in_image);
    return true;
}

// Returns an empty page. Each is emptied at most once a frame, so that load() ends.
texture_cache::page& texture_cache::make_room(pool in_pool) {
    const pool_plan& plan = POOL_PLANS[static_cast<size_t>(in_pool)];
    const auto count = std::ranges::count(pages_, in_pool, &page::kind);
    const bool guards_later_passes = has_passes_ && count < MANY_PAGES;
    auto need_of = [&](const page& in_page) {
        return std::pair{
            std::max(in_page.visible_texels, guards_later_passes ? in_page.visible_texels_before : 0),
            in_page.seen_in};
    };
    page* least = nullptr;
    for (page& each : pages_) {
        if (each.kind == in_pool && each.emptied_in != frame_ && (!least || need_of(each) < need_of(*least)))
            least = &each;
    }
    const bool is_cheap =
        least && need_of(*least).first <= static_cast<int>(plan.most_reloaded * plan.side * plan.side);
    if (!is_cheap || count < plan.least_pages) return add_page(in_pool);
    empty(*least);
    return *least;
}

texture_cache::page& texture_cache::add_page(pool in_pool) {
    const pool_plan& plan = POOL_PLANS[static_cast<size_t>(in_pool)];
    pages_.push_back({in_pool, texture(*owner_, plan.kind, {plan.side, plan.side})});
    empty(pages_.back());
    return pages_.back();
}

void texture_cache::empty(page& inout_page) {
    const int side = POOL_PLANS[static_cast<size_t>(inout_page.kind)].side;
    inout_page.packer.reset(side, side);
    inout_page.generation = ++last_generation_;
    inout_page.emptied_in = frame_;
    inout_page.used_texels = inout_page.visible_texels = inout_page.visible_texels_before = 0;
}
