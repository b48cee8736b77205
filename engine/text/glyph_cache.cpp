/*
 * Draws glyphs with FreeType into small images of their own and keeps them in a map. find() rounds
 * a request into a key; on a miss outline_of() loads and shapes the glyph, and rasterize() draws
 * it into memory from the same block as the map. Single glyphs are never removed: clear() drops
 * everything at once, and with it the references and pixels handed out before.
 */
#include "engine/text/glyph_cache.h"

#include <ft2build.h>
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <cstring>
#include <memory_resource>
#include <unordered_map>

#include "engine/text/typeface.h"

namespace {
constexpr size_t BUDGET_BYTES = 4 << 20;
constexpr size_t EXPECTED_GLYPHS = 8192;
constexpr int BORDER = 1;  // transparent pixels around each glyph, for smooth edges when rotated
constexpr float FINE = 4;  // sizes are cached in quarter pixels

// Entries and pixels come from one block, so that a new glyph takes nothing from the heap.
struct glyph_store {
    std::unique_ptr<std::byte[]> block = std::make_unique_for_overwrite<std::byte[]>(BUDGET_BYTES);
    // When the block is full, this resource takes further buffers from the default heap, and
    // release() gives those back.
    std::pmr::monotonic_buffer_resource memory{block.get(), BUDGET_BYTES};
    std::optional<std::pmr::unordered_map<uint64_t, glyph_cache::picture>> pictures;
    size_t bytes = 0;

    glyph_store() { clear(); }
    void clear() {
        // The map has to go first, since its nodes lie in the memory that release() takes back.
        pictures.reset();
        memory.release();
        // The buckets are reserved at once, because a growing map would leave its old bucket array
        // behind as waste in memory that only grows.
        pictures.emplace(EXPECTED_GLYPHS, &memory);
        bytes = 0;
    }
};
glyph_store& cached_glyphs() {
    static auto& store = *new glyph_store;
    return store;
}

// The glyph's outline in 1/64 pixels, relative to its origin.
FT_Glyph outline_of(const glyph_cache::request& in_request) {
    FT_Face face = in_request.face->drawing();
    // At 72 dpi a point is a pixel, so 20.25 pixels become 1296 in FreeType's 1/64 units.
    FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(in_request.size * 64), 72, 72);
    // Light hinting snaps vertically and keeps the advance width.
    if (FT_Load_Glyph(face, in_request.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) return nullptr;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return nullptr;
    FT_Outline& lines = face->glyph->outline;
    if (auto more = static_cast<FT_Pos>(in_request.face->thickness() * in_request.size * 64); more > 0) {
        FT_Outline_Embolden(&lines, more);
        FT_Outline_Translate(&lines, -more / 2, -more / 2);
    }
    FT_Outline_Translate(&lines, in_request.quarters * 16, 0);
    FT_Glyph letter = nullptr;
    // Copies the glyph out of the face's slot, which the next load overwrites. The caller has to
    // free the copy with FT_Done_Glyph.
    if (FT_Get_Glyph(face->glyph, &letter)) return nullptr;
    if (in_request.outline > 0) {
        static FT_Stroker stroker = [&] {
            FT_Stroker made = nullptr;
            FT_Stroker_New(face->glyph->library, &made);
            return made;
        }();
        auto radius = static_cast<FT_Fixed>(in_request.outline * 32);
        FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps only the outer border, so the result is a filled silhouette, and frees the glyph
        // that it replaces.
        FT_Glyph_StrokeBorder(&letter, stroker, false, true);
    }
    return letter;
}

glyph_cache::picture rasterize(FT_Glyph inout_outline, std::pmr::memory_resource& inout_memory) {
    FT_BBox box;
    FT_Glyph_Get_CBox(inout_outline, FT_GLYPH_BBOX_PIXELS, &box);
    if (box.xMax <= box.xMin || box.yMax <= box.yMin) return {};
    box.xMin -= BORDER, box.yMin -= BORDER, box.xMax += BORDER, box.yMax += BORDER;
    const int width = static_cast<int>(box.xMax - box.xMin), height = static_cast<int>(box.yMax - box.yMin);
    // Checked before allocating, since this memory can't take back a single piece.
    if (std::max(width, height) > image::LARGEST_SIDE) return {};

    const auto bytes = static_cast<size_t>(width * height);
    // After a release() the block still holds old pixels, and FreeType writes only where the shape
    // is, so the background needs clearing.
    auto* pixels = static_cast<uint8_t*>(std::memset(inout_memory.allocate(bytes, 1), 0, bytes));
    FT_Outline& lines = reinterpret_cast<FT_OutlineGlyph>(inout_outline)->outline;
    // Moves the box's lower left corner to 0, 0: an xMin of -3 shifts the outline right by 192, or
    // 3 pixels.
    FT_Outline_Translate(&lines, -box.xMin * 64, -box.yMin * 64);
    const FT_Bitmap target{.rows = static_cast<unsigned>(height),
                           .width = static_cast<unsigned>(width),
                           .pitch = width,
                           .buffer = pixels,
                           .num_grays = 256,
                           .pixel_mode = FT_PIXEL_MODE_GRAY};
    FT_Outline_Get_Bitmap(inout_outline->library, &lines, &target);
    // The reader holds only a pointer into the store's memory, so it must not run after clear().
    return {.pixels = {.kind = image::format::COVERAGE,
                       .width = width,
                       .height = height,
                       .read = [pixels](auto out) { std::memcpy(out.data(), pixels, out.size()); }},
            .box = {static_cast<float>(box.xMin), static_cast<float>(box.yMin), static_cast<float>(width),
                    static_cast<float>(height)}};
}
}  // namespace

const glyph_cache::picture& glyph_cache::find(const request& in_request) {
    auto& all = cached_glyphs();
    // Rounds to the nearest quarter: 20.1 becomes 80 and shares its picture with 20, while 20.2
    // becomes 81. The glyph is then drawn at the rounded size, so the first request doesn't decide
    // how it looks.
    auto size = static_cast<uint64_t>(in_request.size * FINE + 0.5f);
    auto outline = static_cast<uint64_t>(std::min(in_request.outline, LARGEST) * FINE + 0.5f);
    uint64_t key = (((in_request.face->number() << 16 | in_request.glyph) << 12 | size) << 10 | outline)
                       << 2 |
                   static_cast<uint64_t>(in_request.quarters);
    auto [known, is_new] = all.pictures->try_emplace(key);
    picture& made = known->second;
    if (!is_new) return made;

    request rounded = in_request;
    rounded.size = static_cast<float>(size) / FINE;
    rounded.outline = static_cast<float>(outline) / FINE;
    if (FT_Glyph glyph = outline_of(rounded)) {
        made = rasterize(glyph, all.memory);
        FT_Done_Glyph(glyph);
    }
    // Blank glyphs count too, since their entries also take memory.
    all.bytes += sizeof made + made.pixels.bytes();
    return made;
}

bool glyph_cache::is_crowded() { return cached_glyphs().bytes > BUDGET_BYTES; }
void glyph_cache::empty() { cached_glyphs().clear(); }
