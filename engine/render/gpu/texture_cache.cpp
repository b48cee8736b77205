#include "engine/render/gpu/texture_cache.h"

#include <algorithm>

namespace {
constexpr texture::size SHARED_PAGE_SIZES[] = {{1280, 1280}, {1536, 1536}};  // of each format
constexpr int LARGEST_SHARED_TEXELS = 200 * 200;
constexpr float PAGE_FILL = 0.6f;  // the part of a page that its visible images may need, if it is emptied

texture::size shared_page_size(image::format in_kind) {
    return SHARED_PAGE_SIZES[static_cast<size_t>(in_kind)];
}

bool is_shared(const image& in_image) {
    return in_image.kind == image::format::COVERAGE ||
           in_image.width * in_image.height <= LARGEST_SHARED_TEXELS;
}
}  // namespace

void texture_cache::begin_frame() {
    ++frame_;
    for (auto& each : pages_) each.visible_texels = 0;
}

void texture_cache::keep(const image& in_image) {
    if (std::exchange(in_image.cached.seen_in, frame_) == frame_) return;
    shared_page& page = page_for(in_image.kind);
    if (in_image.cached.page_generation != page.generation) {
        if (own_texture* own = find_own(in_image)) {
            own->seen_in = frame_;
            return;
        }
    }
    if (is_shared(in_image)) page.visible_texels += texture::padded(in_image).texels();
}

texture_cache::placement texture_cache::place(const image& in_image) {
    const shared_page& page = page_for(in_image.kind);
    if (in_image.cached.page_generation != page.generation) {
        const own_texture* own = find_own(in_image);
        if (!own && !add_to_page(in_image)) own = &add_own(in_image);
        if (own) return {own->texels.name(), own->texels.uv_of(in_image, 0, 0)};
    }
    return {page.texels.name(), page.texels.uv_of(in_image, in_image.cached.x, in_image.cached.y)};
}

// A full page is emptied unless that would gain too little. What is still shown returns when it is redrawn.
void texture_cache::end_frame() {
    for (auto kind : {image::format::COLOR, image::format::COVERAGE}) {
        const shared_page& page = page_for(kind);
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
    if (page.texels.name() == 0) {
        page.texels = texture(in_kind, shared_page_size(in_kind));
        empty_page(in_kind);
    }
    return page;
}

void texture_cache::empty_page(image::format in_kind) {
    shared_page& page = pages_[static_cast<size_t>(in_kind)];
    page.packer.reset(shared_page_size(in_kind).width, shared_page_size(in_kind).height);
    page.generation = ++last_generation_;
    page.is_full = false;
}

bool texture_cache::add_to_page(const image& in_image) {
    if (!is_shared(in_image)) return false;
    shared_page& page = page_for(in_image.kind);
    const auto [width, height] = texture::padded(in_image);
    const auto found = page.packer.add(width, height);
    page.is_full |= !found;
    if (!found) return false;
    page.texels.upload(in_image, found->x, found->y);
    in_image.cached = {page.generation, found->x, found->y, frame_};
    return true;
}

// ---- textures of one image

texture_cache::own_texture* texture_cache::find_own(const image& in_image) {
    const auto found = std::ranges::find(own_, in_image.id, &own_texture::image_id);
    return found == own_.end() ? nullptr : &*found;
}

texture_cache::own_texture& texture_cache::add_own(const image& in_image) {
    const texture::size size = texture::padded(in_image);
    shrink_to(BUDGET_BYTES - texture::bytes(in_image.kind, size));
    own_texture& made = own_.emplace_back(own_texture{in_image.id, texture(in_image.kind, size), frame_});
    own_bytes_ += made.texels.bytes();
    made.texels.upload(in_image, 0, 0);
    return made;
}

void texture_cache::shrink_to(size_t in_bytes) {
    while (own_bytes_ > in_bytes) {
        const auto oldest = std::ranges::min_element(own_, {}, &own_texture::seen_in);
        if (oldest->seen_in == frame_) return;
        own_bytes_ -= oldest->texels.bytes();
        oldest->texels.release();
        own_.erase(oldest);
    }
}
