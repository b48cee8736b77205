/*
 * Draws glyphs with FreeType and keeps each result, so that a repeated request costs only a map
 * lookup. find() rounds a request into a key; on a miss make_letter() yields the outline, the
 * shelves give it a place, and FreeType draws straight into that page's pixels. Pictures, shelves
 * and pages are one shared state and have to be reset together. References from find() hold until
 * empty(), which nothing here calls by itself: is_crowded() only reports.
 */
#include "engine/text/glyph_atlas.h"

#include <ft2build.h>
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <unordered_map>

#include "engine/render/atlas_pages.h"
#include "engine/render/page_shelves.h"
#include "engine/text/typeface.h"

namespace {
constexpr int LETTER_PAGE_WIDTH = 2048, LETTER_PAGE_HEIGHT = 1024;
constexpr size_t MOST_LETTER_PAGES = 4;
constexpr int BORDER = 1;  // transparent pixels around each glyph, for smooth edges when rotated
constexpr float FINE = 4;  // sizes are cached in quarter pixels

struct drawn_letters {
    std::unordered_map<uint64_t, glyph_atlas::picture> pictures;
    page_shelves shelves{LETTER_PAGE_WIDTH, LETTER_PAGE_HEIGHT};
    std::vector<int> pages;

    static drawn_letters& all() {
        static auto& made = *new drawn_letters;
        return made;
    }

    // The shelves count pages from 0, and the number just after the last page creates a new one
    // here. A number beyond that would read past the end of the list.
    atlas_pages::page& page(size_t in_place) {
        if (in_place == pages.size()) {
            atlas_pages::page made{
                atlas_pages::format::COVERAGE, LETTER_PAGE_WIDTH, LETTER_PAGE_HEIGHT, {}, 0, 0, true, {}};
            made.pixels.resize(static_cast<size_t>(LETTER_PAGE_WIDTH * LETTER_PAGE_HEIGHT));
            pages.push_back(atlas_pages::add(std::move(made)));
        }
        return *atlas_pages::get(pages[in_place]);
    }
};

// The glyph's outline in 1/64 pixels, relative to its origin.
FT_Glyph make_letter(const glyph_atlas::request& in_request) {
    FT_Face face = in_request.face->drawing();
    FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(in_request.size * 64), 72, 72);
    // Light hinting snaps vertically and keeps the advance width.
    if (FT_Load_Glyph(face, in_request.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) return nullptr;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return nullptr;
    FT_Outline& lines = face->glyph->outline;
    // Emboldening grows the outline to the right and upwards, so half of the growth is taken back
    // to keep it centred. A thickness of 0.05 at 20 pixels gives 64, which is one pixel, and a
    // shift of half a pixel.
    if (auto more = static_cast<FT_Pos>(in_request.face->thickness() * in_request.size * 64); more > 0) {
        FT_Outline_Embolden(&lines, more);
        FT_Outline_Translate(&lines, -more / 2, -more / 2);
    }
    FT_Outline_Translate(&lines, in_request.quarters * 16, 0);
    FT_Glyph letter = nullptr;
    if (FT_Get_Glyph(face->glyph, &letter)) return nullptr;
    if (in_request.outline > 0) {
        static FT_Stroker stroker = [&] {
            FT_Stroker made = nullptr;
            FT_Stroker_New(face->glyph->library, &made);
            return made;
        }();
        // The radius is half the width in 1/64 pixels: a width of 4 gives 128, which is 2 pixels
        // on each side.
        auto radius = static_cast<FT_Fixed>(in_request.outline * 32);
        FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&letter, stroker, false, true);
    }
    return letter;
}
}  // namespace

const glyph_atlas::picture& glyph_atlas::find(const request& in_request) {
    auto& all = drawn_letters::all();
    auto size = static_cast<uint64_t>(in_request.size * FINE + 0.5f);
    auto outline = static_cast<uint64_t>(std::min(in_request.outline, LARGEST) * FINE + 0.5f);
    // 160 pixels become 640, which fits both the 12 bits of the size and the 10 of the outline.
    // The offset has 2 bits, so it must be 0 to 3. Only the outline is capped here; the size must
    // arrive within LARGEST, or it would run into the glyph's bits.
    uint64_t key = (((in_request.face->number() << 16 | in_request.glyph) << 12 | size) << 10 | outline)
                       << 2 |
                   static_cast<uint64_t>(in_request.quarters);
    auto [known, is_new] = all.pictures.try_emplace(key);
    picture& made = known->second;
    if (!is_new) return made;

    request rounded = in_request;
    rounded.size = static_cast<float>(size) / FINE;
    rounded.outline = static_cast<float>(outline) / FINE;
    FT_Glyph letter = make_letter(rounded);
    // The blank entry stays in the map, so a glyph that failed isn't tried again before empty().
    if (!letter) return made;
    FT_BBox box;
    FT_Glyph_Get_CBox(letter, FT_GLYPH_BBOX_PIXELS, &box);
    int width = static_cast<int>(box.xMax - box.xMin), height = static_cast<int>(box.yMax - box.yMin);
    bool has_place = width + 2 * BORDER <= LETTER_PAGE_WIDTH && height + 2 * BORDER <= LETTER_PAGE_HEIGHT;
    if (width > 0 && height > 0 && has_place) {
        box.xMin -= BORDER, box.yMin -= BORDER;
        width += 2 * BORDER, height += 2 * BORDER;
        auto [number, x, y] = all.shelves.add(width, height);
        atlas_pages::page& page = all.page(number);
        FT_Outline& lines = reinterpret_cast<FT_OutlineGlyph>(letter)->outline;
        FT_Outline_Translate(&lines, -box.xMin * 64, -box.yMin * 64);
        FT_Bitmap pixels{};
        pixels.width = static_cast<unsigned>(width);
        pixels.rows = static_cast<unsigned>(height);
        pixels.pitch = LETTER_PAGE_WIDTH;
        pixels.buffer = page.pixels.data() + y * LETTER_PAGE_WIDTH + x;
        pixels.num_grays = 256;
        pixels.pixel_mode = FT_PIXEL_MODE_GRAY;
        FT_Outline_Get_Bitmap(letter->library, &lines, &pixels);
        // The changed rows end before changed_to. A glyph of 20 rows at row 40 of an unchanged
        // page gives 40 to 60, and one of 12 rows at row 0 then widens that to 0 to 60.
        bool is_clean = page.changed_from >= page.changed_to;
        page.changed_from = is_clean ? y : std::min(page.changed_from, y);
        page.changed_to = is_clean ? y + height : std::max(page.changed_to, y + height);

        auto part = [](int in_pixels, int in_all) {
            return static_cast<float>(in_pixels) / static_cast<float>(in_all);
        };
        made.page = all.pages[number];
        made.uv = {part(x, LETTER_PAGE_WIDTH), part(y, LETTER_PAGE_HEIGHT), part(width, LETTER_PAGE_WIDTH),
                   part(height, LETTER_PAGE_HEIGHT)};
        made.box = {static_cast<float>(box.xMin), static_cast<float>(box.yMin), static_cast<float>(width),
                    static_cast<float>(height)};
    }
    FT_Done_Glyph(letter);
    return made;
}

bool glyph_atlas::is_crowded() { return drawn_letters::all().shelves.pages() > MOST_LETTER_PAGES; }

void glyph_atlas::empty() {
    auto& all = drawn_letters::all();
    // The pages stay registered for reuse. Their pixels must be zero again, because FreeType
    // leaves the pixels around a shape as they were, and old glyphs would show beside new ones.
    for (int number : all.pages) {
        atlas_pages::page& page = *atlas_pages::get(number);
        std::fill(page.pixels.begin(), page.pixels.end(), uint8_t{0});
        page.changed_from = 0;
        page.changed_to = page.height;
    }
    // Pictures and shelves go together: a picture that was kept would point at a place given to
    // another glyph.
    all.pictures.clear();
    all.shelves.clear();
}
