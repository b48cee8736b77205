/*
 * Mirrors the pages of atlas_pages on the GPU, as layers of one texture array for colours and one
 * for coverage. refresh() gives new pages a layer, growing the arrays if needed, uploads changed
 * rows and patches, and renews the smaller mipmaps. known_[i] belongs to page number i + 1, and
 * place() relies on that. After refresh() returns true, places fetched earlier may be out of date.
 */
#include "engine/render/gpu/page_textures.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace {
constexpr int SHRUNK_LEVELS = 2;  // small figures are sampled from the half and quarter mipmaps

struct texel_format {
    GLenum inside, outside;
    int levels;
};
// Indexed by atlas_pages::format, like stacks_, and bind() uses the same index as the texture
// unit. Colour has 1 + 2 = 3 levels, coverage just one.
constexpr texel_format TEXEL_FORMATS[] = {{GL_RGBA8, GL_RGBA, 1 + SHRUNK_LEVELS}, {GL_R8, GL_RED, 1}};

// Copies between layers go through two frame buffers.
struct copy_buffers {
    GLuint from = 0, to = 0;
    // clear() and copy() attach to whatever frame buffers are bound, so an object of this type
    // must be alive around them.
    copy_buffers() {
        glGenFramebuffers(1, &from);
        glGenFramebuffers(1, &to);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    }
    // Goes back to frame buffer 0 and not to the one bound before, so a caller that draws
    // elsewhere must bind its target again.
    ~copy_buffers() {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glDeleteFramebuffers(1, &from);
        glDeleteFramebuffers(1, &to);
    }
    // New texture storage has undefined contents; zeros keep stray texels from being filtered in
    // beside a page smaller than its layer.
    static void clear(GLuint in_texture, int in_level, int in_layer) {
        constexpr float NOTHING[4] = {};
        glFramebufferTextureLayer(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, in_texture, in_level, in_layer);
        glClearBufferfv(GL_COLOR, 0, NOTHING);
    }
    // Rows of one level, into the same or a smaller one.
    static void copy(GLuint in_from, int in_from_level, GLuint in_to, int in_to_level, int in_layer,
                     int in_width, int in_top, int in_bottom) {
        // Each level halves both sides: from level 0 to 1, rows 8 to 16 land in rows 4 to 8, and
        // the linear filter averages blocks of 2 by 2 texels.
        int by = in_to_level - in_from_level;
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, in_from, in_from_level,
                                  in_layer);
        glFramebufferTextureLayer(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, in_to, in_to_level, in_layer);
        glBlitFramebuffer(0, in_top, in_width, in_bottom, 0, in_top >> by, in_width >> by, in_bottom >> by,
                          GL_COLOR_BUFFER_BIT, by == 0 ? GL_NEAREST : GL_LINEAR);
    }
};
}  // namespace

bool page_textures::holds_needed_page(atlas_pages::format in_kind) const {
    for (size_t i = 0; i < known_.size(); ++i) {
        if (known_[i].kind == in_kind && !atlas_pages::get(static_cast<int>(i) + 1)->is_discarded)
            return true;
    }
    return false;
}

// The storage of an array cannot be resized, so a larger array takes over the used layers and the
// old one is deleted. No side shrinks, as each is the maximum of old and new.
void page_textures::make_room(atlas_pages::format in_kind, int in_width, int in_height, int in_layers) {
    stack& old = stacks_[static_cast<int>(in_kind)];
    if (in_width <= old.width && in_height <= old.height && in_layers <= old.layers) return;
    const texel_format& format = TEXEL_FORMATS[static_cast<int>(in_kind)];
    stack made{0, std::max(in_width, old.width), std::max(in_height, old.height),
               std::max(in_layers, old.layers), old.used};
    // Without anything to copy, the two arrays need not be in memory together.
    if (!holds_needed_page(in_kind)) {
        glDeleteTextures(1, &old.texture);
        old.texture = 0;
    }
    glGenTextures(1, &made.texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, made.texture);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, format.levels, format.inside, made.width, made.height, made.layers);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER,
                    format.levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    copy_buffers through;
    for (int layer = 0; layer < made.layers; ++layer) {
        for (int level = 0; level < format.levels; ++level) {
            through.clear(made.texture, level, layer);
            if (old.texture && layer < old.used)
                through.copy(old.texture, level, made.texture, level, layer, old.width >> level, 0,
                             old.height >> level);
        }
    }
    glDeleteTextures(1, &old.texture);
    // The texels stay where they were, but their fraction of the layer may change: 256 of 512 is
    // 0.5, and after growing to 1024 it is 0.5 * 512 / 1024 = 0.25.
    for (auto& each : known_) {
        if (each.kind != in_kind) continue;
        each.part = each.part * vec2{static_cast<float>(old.width) / static_cast<float>(made.width),
                                     static_cast<float>(old.height) / static_cast<float>(made.height)};
    }
    old = made;
}

void page_textures::shrink(const stack& in_stack, int in_layer, int in_top, int in_bottom) const {
    copy_buffers through;
    constexpr int WHOLE = (1 << SHRUNK_LEVELS) - 1;  // rows that become one
    // Widens the range to multiples of 4, so that level 2 gets whole rows too: rows 5 to 10 become
    // 4 to 12, then 2 to 6 in level 1 and 1 to 3 in level 2. Level 2 is made from level 1, so the
    // levels go in order.
    int top = in_top & ~WHOLE, bottom = std::min((in_bottom + WHOLE) & ~WHOLE, in_stack.height);
    for (int level = 0; level < SHRUNK_LEVELS; ++level)
        through.copy(in_stack.texture, level, in_stack.texture, level + 1, in_layer, in_stack.width >> level,
                     top >> level, bottom >> level);
}

bool page_textures::refresh() {
    if (atlas_pages::count() < static_cast<int>(known_.size())) {  // begun anew
        known_.clear();
        for (auto& each : stacks_) each.used = 0;
    }
    // Grows the texture array once for all new pages.
    bool has_moved = false;
    auto first_new = known_.size();
    for (auto kind : {atlas_pages::format::COLOR, atlas_pages::format::COVERAGE}) {
        auto& into = stacks_[static_cast<int>(kind)];
        int width = 0, height = 0, layers = into.used;
        for (int number = static_cast<int>(first_new) + 1; number <= atlas_pages::count(); ++number) {
            const auto& each = *atlas_pages::get(number);
            if (each.kind != kind) continue;
            width = std::max(width, each.width), height = std::max(height, each.height), ++layers;
        }
        if (layers == into.used) continue;
        // Set even if the array was large enough, since the new pages get places they did not
        // have.
        has_moved = true;
        make_room(kind, width, height, layers);
    }
    // Runs after both arrays have their final size, since the parts are fractions of it. Going by
    // number keeps known_ in page order.
    for (int number = static_cast<int>(first_new) + 1; number <= atlas_pages::count(); ++number) {
        const auto& each = *atlas_pages::get(number);
        auto& into = stacks_[static_cast<int>(each.kind)];
        known_.push_back({each.kind,
                          into.used++,
                          {static_cast<float>(each.width) / static_cast<float>(into.width),
                           static_cast<float>(each.height) / static_cast<float>(into.height)}});
    }

    for (size_t i = 0; i < known_.size(); ++i) {
        auto& page = *atlas_pages::get(static_cast<int>(i) + 1);
        if (page.changed_from >= page.changed_to && page.patches.empty()) continue;
        const auto& into = stacks_[static_cast<int>(page.kind)];
        const auto& format = TEXEL_FORMATS[static_cast<int>(page.kind)];
        glBindTexture(GL_TEXTURE_2D_ARRAY, into.texture);
        ++uploads_;
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        auto upload = [&](const atlas_pages::patch& in_where, const uint8_t* in_pixels) {
            glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, in_where.x, in_where.y, known_[i].layer, in_where.width,
                            in_where.height, 1, format.outside, GL_UNSIGNED_BYTE, in_pixels);
        };
        size_t row = static_cast<size_t>(page.width) * (page.kind == atlas_pages::format::COLOR ? 4 : 1);
        int top = page.height, bottom = 0;
        // The pixels may have been freed by an earlier call, and then just the patches go up. The
        // minimum of 1 keeps an empty vector from passing when changed_to is 0.
        if (page.pixels.size() >= std::max<size_t>(row * static_cast<size_t>(page.changed_to), 1)) {
            top = page.changed_from, bottom = page.changed_to;
            upload({0, top, page.width, bottom - top, {}},
                   page.pixels.data() + row * static_cast<size_t>(top));
        }
        // After the rows, so that a patch wins where both cover a texel.
        for (auto& each : page.patches) {
            upload(each, each.pixels());
            top = std::min(top, each.y), bottom = std::max(bottom, each.y + each.height);
        }
        if (format.levels > 1 && top < bottom) shrink(into, known_[i].layer, top, bottom);
        page.changed_from = page.changed_to = 0;
        if (top < bottom) page.is_discarded = false;
        page.patches.clear();
        // Assigning a new vector frees the memory, which clear() would not. From then on the
        // texels are just on the GPU, until forget() reads colour pages back.
        if (!page.is_growing) page.pixels = std::vector<uint8_t>();
    }
    return has_moved;
}

packed_quad::page_place page_textures::place(int in_page) const {
    // Page 0 wraps around to the largest size_t and so gets the empty place, like a page that
    // refresh() has not seen.
    auto index = static_cast<size_t>(in_page) - 1;
    return index < known_.size() ? packed_quad::page_place{known_[index].layer, known_[index].part}
                                 : packed_quad::page_place{};
}

void page_textures::bind() const {
    for (GLuint i = 0; i < 2; ++i) {
        glActiveTexture(GL_TEXTURE0 + i);
        glBindTexture(GL_TEXTURE_2D_ARRAY, stacks_[i].texture);
    }
    glActiveTexture(GL_TEXTURE0);
}

void page_textures::forget() {
    // Reads back what only the GPU holds, for the next window.
    if (!known_.empty()) {
        copy_buffers through;
        for (size_t i = 0; i < known_.size(); ++i) {
            auto* page = atlas_pages::get(static_cast<int>(i) + 1);
            if (!page) break;
            if (page->pixels.empty() && !page->is_discarded && page->kind == atlas_pages::format::COLOR) {
                page->pixels.resize(static_cast<size_t>(page->width) * static_cast<size_t>(page->height) * 4);
                glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, stacks_[0].texture, 0,
                                          known_[i].layer);
                glReadPixels(0, 0, page->width, page->height, GL_RGBA, GL_UNSIGNED_BYTE, page->pixels.data());
            }
            page->changed_from = 0, page->changed_to = page->height;
        }
    }
    // The context must still be current. Afterwards the object is as new, with uploads_ back at 0.
    for (auto& each : stacks_) glDeleteTextures(1, &each.texture);
    *this = {};
}
