/*
 * Decides where each visible image lives on the GPU: on the shared page of its format, or in a
 * texture of its own if it is large or the page is full. begin_frame() starts a new count, keep()
 * marks and counts what is visible, place() uploads what is missing, and end_frame() frees room.
 * An image is on a page while its entry holds the page's current generation, so emptying a page is
 * just a change of that number. Marking before placing matters, because place() may free any own
 * texture that isn't marked for this frame.
 */
#include "engine/render/gpu/texture_cache.h"

#include <algorithm>

namespace {
constexpr texture::size SHARED_PAGE_SIZES[] = {{1152, 1152}, {1536, 1536}};  // of each format
constexpr int LARGEST_SHARED_TEXELS = 200 * 200;
constexpr float PAGE_FILL = 0.6f;  // the part of a page that its visible images may need, if it is emptied

texture::size shared_page_size(image::format in_kind) {
    return SHARED_PAGE_SIZES[static_cast<size_t>(in_kind)];
}

image::cache_entry& entry_of(image_level in_image) { return in_image.source.cached[in_image.level]; }

// Coverage goes to the page whatever its size. Colours may take up to 40,000 texels with their
// padding.
bool is_shared(image_level in_image) {
    return in_image.source.kind == image::format::COVERAGE ||
           texture::padded(in_image).texels() <= LARGEST_SHARED_TEXELS;
}
}  // namespace

void texture_cache::begin_frame() {
    ++frame_;
    for (auto& each : pages_) each.visible_texels = 0;
}

void texture_cache::keep(image_level in_image) {
    // An image that is shown several times is counted once a frame.
    if (std::exchange(entry_of(in_image).seen_in, frame_) == frame_) return;
    shared_page& page = page_for(in_image.source.kind);
    if (entry_of(in_image).page_generation != page.generation) {
        if (own_texture* own = find_own(in_image)) {
            // Protects the texture from shrink_to() in this frame. It isn't counted for the page,
            // as it takes no room there.
            own->seen_in = frame_;
            return;
        }
    }
    if (is_shared(in_image)) page.visible_texels += texture::padded(in_image).texels();
}

texture_cache::placement texture_cache::place(image_level in_image) {
    const shared_page& page = page_for(in_image.source.kind);
    if (entry_of(in_image).page_generation != page.generation) {
        const own_texture* own = find_own(in_image);
        // An existing own texture is used even if the page has room again, which saves an upload.
        if (!own && !add_to_page(in_image)) own = &add_own(in_image);
        if (own) return {own->texels.name(), own->texels.uv_of(in_image, 0, 0)};
    }
    return {page.texels.name(), page.texels.uv_of(in_image, entry_of(in_image).x, entry_of(in_image).y)};
}

// A full page is emptied unless that would gain too little. What is still shown returns when it is redrawn.
void texture_cache::end_frame() {
    for (auto kind : {image::format::COLOR, image::format::COVERAGE}) {
        const shared_page& page = page_for(kind);
        // The colour page has 1152 * 1152 = 1,327,104 texels, so it is emptied if under about
        // 796,000 of them are needed. This waits for the end of the frame because placements
        // handed out in it still point into the page.
        if (page.is_full && page.visible_texels < PAGE_FILL * shared_page_size(kind).texels())
            empty_page(kind);
    }
    if (std::exchange(is_unload_due_, false)) shrink_to(0);
}

void texture_cache::release() {
    for (auto& each : pages_) each.texels.release();
    for (auto& each : own_) each.texels.release();
    own_.clear();
    own_bytes_ = 0;
}

uint32_t texture_cache::shared_texture(image::format in_kind) { return page_for(in_kind).texels.name(); }

// ---- shared pages

texture_cache::shared_page& texture_cache::page_for(image::format in_kind) {
    shared_page& page = pages_[static_cast<size_t>(in_kind)];
    // Also true after release(). The page then gets a new generation, so entries from before no
    // longer match.
    if (page.texels.name() == 0) {
        page.texels = texture(in_kind, shared_page_size(in_kind));
        empty_page(in_kind);
    }
    return page;
}

void texture_cache::empty_page(image::format in_kind) {
    shared_page& page = pages_[static_cast<size_t>(in_kind)];
    page.packer.reset(shared_page_size(in_kind).width, shared_page_size(in_kind).height);
    // Both pages draw from one counter that starts at 1, so a new entry's 0 matches neither.
    page.generation = ++last_generation_;
    page.is_full = false;
}

bool texture_cache::add_to_page(image_level in_image) {
    if (!is_shared(in_image)) return false;
    shared_page& page = page_for(in_image.source.kind);
    const auto [width, height] = texture::padded(in_image);
    const auto found = page.packer.add(width, height);
    // Stays set until the page is emptied, but smaller images are still tried and may fit.
    page.is_full |= !found;
    if (!found) return false;
    page.texels.upload(in_image, found->x, found->y);
    entry_of(in_image) = {page.generation, found->x, found->y, frame_};
    return true;
}

// ---- textures of one image

texture_cache::own_texture* texture_cache::find_own(image_level in_image) {
    const auto found = std::ranges::find_if(own_, [&](const own_texture& each) {
        return each.image_id == in_image.source.id && each.level == in_image.level;
    });
    return found == own_.end() ? nullptr : &*found;
}

texture_cache::own_texture& texture_cache::add_own(image_level in_image) {
    const texture::size size = texture::padded(in_image);
    // Makes room before the new texture exists. The largest image needs about 5.5 million bytes of
    // a budget of 18.9 million, so the subtraction can't go below zero.
    shrink_to(BUDGET_BYTES - texture::bytes(in_image.source.kind, size));
    own_texture& made = own_.emplace_back(
        own_texture{in_image.source.id, in_image.level, texture(in_image.source.kind, size), frame_});
    own_bytes_ += made.texels.bytes();
    made.texels.upload(in_image, 0, 0);
    return made;
}

void texture_cache::shrink_to(size_t in_bytes) {
    while (own_bytes_ > in_bytes) {
        const auto oldest = std::ranges::min_element(own_, {}, &own_texture::seen_in);
        // If even the oldest was seen in this frame, so were the others, and the budget is
        // exceeded instead.
        if (oldest->seen_in == frame_) return;
        own_bytes_ -= oldest->texels.bytes();
        oldest->texels.release();
        own_.erase(oldest);
    }
}
