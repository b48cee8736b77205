/*
 * Draws the SVG files of a folder, trims them, cuts large ones into tiles and writes an index
 * followed by the packed pixels. Each file passes through draw() and add_in_tiles() into one list,
 * which is sorted before cover_of() and packed() work on its entries. Positions count from the top
 * left of the full picture, for tiles too, so a reader can put the parts back in place. A file
 * that can't be drawn ends the run before the output is opened.
 */
#include "tools/atlas/atlas.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <pugixml.hpp>
#include <sstream>
#include <vector>

namespace {

constexpr int LARGEST = 1016;  // image::LARGEST_SIDE of the engine
// Out of 255. A tile with no pixel below this is made fully opaque.
constexpr uint32_t SEAM_ALPHA = 180;
constexpr int TILE = 504;                 // the game loads only the tiles that are on screen
constexpr float LARGE_DRAWING_SCALE = 1;  // scenery has no fine outlines, and would take much memory

// After trimming, pixels holds columns * rows values, row by row without padding. The full size
// stays as it was, because scale and borders are measured against it.
struct drawing {
    std::string name;
    double width = 0, height = 0;  // in canvas units
    std::string border;
    int full_width = 0, full_height = 0;           // in pixels
    int left = 0, top = 0, columns = 0, rows = 0;  // the non-transparent bounds
    std::vector<uint32_t> pixels;                  // of that part
};

// Swaps red and blue and leaves alpha and green in place: 0xff112233 becomes 0xff332211.
uint32_t red_first(uint32_t in_argb) {
    return (in_argb & 0xff00ff00) | (in_argb >> 16 & 0xff) | (in_argb & 0xff) << 16;
}

// Trims transparent borders, leaving one clear pixel so that edges filter smoothly.
void take_inked_part(drawing& out, const uint32_t* in_pixels, int in_stride) {
    // The bounds start inside out, so the first inked pixel sets all four. Right and bottom lie
    // one past the ink, and right stays 0 if there is none.
    int left = out.full_width, top = out.full_height, right = 0, bottom = 0;
    for (int y = 0; y < out.full_height; ++y) {
        for (int x = 0; x < out.full_width; ++x) {
            // Cairo multiplies colours by alpha, so a fully transparent pixel is 0 as a whole.
            if (in_pixels[y * in_stride + x] == 0) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    }
    // A blank drawing keeps its full size, and so does one with a border, whose widths are
    // measured from the outer edges.
    if (right == 0 || !out.border.empty()) left = top = 0, right = out.full_width, bottom = out.full_height;
    // Ink in columns 10 to 19 gives left 10 and right 20, so columns 9 to 20 are kept, 12 in all.
    // At the edge of the picture there is no clear pixel to add.
    out.left = std::max(left - 1, 0), out.top = std::max(top - 1, 0);
    out.columns = std::min(right + 1, out.full_width) - out.left;
    out.rows = std::min(bottom + 1, out.full_height) - out.top;
    for (int y = 0; y < out.rows; ++y) {
        for (int x = 0; x < out.columns; ++x)
            out.pixels.push_back(red_first(in_pixels[(out.top + y) * in_stride + out.left + x]));
    }
}

bool draw(const std::filesystem::path& in_file, float in_scale, drawing& out) {
    auto fail = [&](const char* in_why) {
        return std::cerr << in_file.string() << ": " << in_why << "\n", false;
    };
    pugi::xml_document document;
    if (auto read = document.load_file(in_file.c_str()); !read) return fail(read.description());
    // The four numbers must be separated by white space. The first two are read only to reach the
    // size.
    std::istringstream view(document.document_element().attribute("viewBox").value());
    double x, y;
    if (!(view >> x >> y >> out.width >> out.height)) return fail("has no viewBox");
    out.name = in_file.stem().string();
    out.border = document.document_element().attribute("data-border").value();
    // A drawing too large for one image falls back to at most one pixel a unit: 600 units at scale
    // 2 would take 1200 pixels and get 600. The minimum keeps a scale below 1 from being raised.
    // What is still too large is tiled later.
    if (std::max(out.width, out.height) * in_scale > LARGEST)
        in_scale = std::min(in_scale, LARGE_DRAWING_SCALE);
    out.full_width = static_cast<int>(std::ceil(out.width * in_scale));
    out.full_height = static_cast<int>(std::ceil(out.height * in_scale));

    GError* error = nullptr;
    RsvgHandle* svg = rsvg_handle_new_from_file(in_file.c_str(), &error);
    cairo_surface_t* surface =
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, out.full_width, out.full_height);
    cairo_t* pen = cairo_create(surface);
    // The viewport has the exact size, not the one rounded up to whole pixels, so the drawing
    // isn't stretched.
    RsvgRectangle all{0, 0, out.width * in_scale, out.height * in_scale};
    bool is_drawn = svg && rsvg_handle_render_document(svg, pen, &all, &error);
    if (is_drawn) {
        // Cairo may hold back drawing operations, so it must flush before the pixels are read
        // directly.
        cairo_surface_flush(surface);
        auto* pixels = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(surface));
        // The stride is in bytes and may include padding, hence the division by 4 to step in
        // pixels.
        take_inked_part(out, pixels, cairo_image_surface_get_stride(surface) / 4);
    } else {
        fail(error ? error->message : "can't be drawn");
    }
    // Success and failure both come through here. The pixels have been copied by now, so the
    // surface can go.
    if (error) g_error_free(error);
    if (svg) g_object_unref(svg);
    cairo_destroy(pen);
    cairo_surface_destroy(surface);
    return is_drawn;
}

// A drawing that is larger than an image becomes several entries of the same name. Empty tiles are left out.
void add_in_tiles(const drawing& in_whole, std::vector<drawing>& out) {
    if (std::max(in_whole.columns, in_whole.rows) <= LARGEST) return out.push_back(in_whole);
    for (int top = 0; top < in_whole.rows; top += TILE) {
        for (int left = 0; left < in_whole.columns; left += TILE) {
            // A tile inherits the full size and the border of the whole; only its position, size
            // and pixels are its own. The last tile of a row or column takes what remains: 1200
            // columns become 504, 504 and 192.
            drawing tile{in_whole.name,
                         in_whole.width,
                         in_whole.height,
                         in_whole.border,
                         in_whole.full_width,
                         in_whole.full_height,
                         in_whole.left + left,
                         in_whole.top + top,
                         std::min(TILE, in_whole.columns - left),
                         std::min(TILE, in_whole.rows - top)};
            for (int y = 0; y < tile.rows; ++y) {
                auto row = in_whole.pixels.begin() + (top + y) * in_whole.columns + left;
                tile.pixels.insert(tile.pixels.end(), row, row + tile.columns);
            }
            // Where shapes meet, antialiasing leaves faint seams. Closing them lets the renderer skip what
            // lies below.
            if (std::ranges::all_of(tile.pixels, [](uint32_t each) { return each >> 24 >= SEAM_ALPHA; }))
                for (uint32_t& each : tile.pixels) each |= 0xff000000;
            if (std::ranges::any_of(tile.pixels, [](uint32_t each) { return each != 0; }))
                out.push_back(std::move(tile));
        }
    }
}

bool has_empty_middle(const drawing& in_drawing) {
    double left, top, right, bottom;
    // Without four readable numbers there is no middle to speak of, so such a drawing never gets
    // COVER 2.
    if (!(std::istringstream(in_drawing.border) >> left >> top >> right >> bottom)) return false;
    const double scale = in_drawing.full_width / in_drawing.width;
    for (int y = 0; y < in_drawing.rows; ++y) {
        for (int x = 0; x < in_drawing.columns; ++x) {
            // Tests the centre of each pixel, converted to canvas units: at 2 pixels a unit,
            // column 10 lies at 10.5 / 2 = 5.25. Only the pixels of this entry are tested, so a
            // tile that lies outside the middle passes.
            const double across = (in_drawing.left + x + 0.5) / scale,
                         down = (in_drawing.top + y + 0.5) / scale;
            const bool is_in_middle = across >= left && across <= in_drawing.width - right && down >= top &&
                                      down <= in_drawing.height - bottom;
            if (is_in_middle && in_drawing.pixels[static_cast<size_t>(y * in_drawing.columns + x)] != 0)
                return false;
        }
    }
    return true;
}

// The COVER field of the index.
int cover_of(const drawing& in_drawing) {
    if (std::ranges::all_of(in_drawing.pixels, [](uint32_t each) { return each >> 24 == 0xff; })) return 1;
    return has_empty_middle(in_drawing) ? 2 : 0;
}

// Run-length encoding: flat colours shrink to an eighth, and decoding is faster than reading raw pixels.
std::vector<uint32_t> packed(const std::vector<uint32_t>& in_pixels) {
    std::vector<uint32_t> words;
    size_t end = in_pixels.size();
    // Finds the index just past the run of equal pixels that starts at the given one.
    auto same_from = [&](size_t at) {
        size_t next = at + 1;
        while (next < end && in_pixels[next] == in_pixels[at]) ++next;
        return next;
    };
    for (size_t at = 0; at < end;) {
        size_t next = same_from(at);
        // A run takes two words, so two equal pixels would gain nothing over staying in a block of
        // single ones.
        if (next - at >= 3) {
            words.push_back(static_cast<uint32_t>(next - at) << 1 | 1);
            words.push_back(in_pixels[at]);
        } else {
            // Extends the block over short runs until one of three or more begins. A A B C C C C
            // becomes 6 A A B, then 9 C: 3 pixels as 2 * 3, and 4 repeats as 2 * 4 + 1.
            while (next < end) {
                size_t same = same_from(next);
                if (same - next >= 3) break;
                next = same;
            }
            words.push_back(static_cast<uint32_t>(next - at) << 1);
            words.insert(words.end(), in_pixels.begin() + static_cast<ptrdiff_t>(at),
                         in_pixels.begin() + static_cast<ptrdiff_t>(next));
        }
        at = next;
    }
    return words;
}

}  // namespace

bool write_atlas(const std::string& in_folder, const std::string& in_file, float in_pixels_a_unit) {
    std::vector<drawing> drawings;
    for (auto& each : std::filesystem::directory_iterator(in_folder)) {
        if (each.path().extension() != ".svg") continue;
        drawing whole;
        if (!draw(each.path(), in_pixels_a_unit, whole)) return false;
        add_in_tiles(whole, drawings);
    }
    // A directory is listed in no particular order. Sorting makes the output repeatable and puts
    // the tiles of a drawing together, row by row.
    std::ranges::sort(drawings, {}, [](auto& each) { return std::tie(each.name, each.top, each.left); });

    std::filesystem::create_directories(std::filesystem::path(in_file).parent_path());
    std::ofstream file(in_file, std::ios::binary);
    std::vector<std::vector<uint32_t>> words;
    for (auto& d : drawings) {
        // Packing comes before the index line, which states the number of words. The words wait in
        // memory until the whole index is written.
        words.push_back(packed(d.pixels));
        file << "drawing " << d.name << ' ' << words.back().size() << ' ' << d.columns << ' ' << d.rows << ' '
             << d.width << ' ' << d.height << ' ' << d.left << ' ' << d.top << ' ' << d.full_width << ' '
             << d.full_height << ' ' << cover_of(d) << ' ' << (d.border.empty() ? "0 0 0 0" : d.border)
             << '\n';
    }
    file << "\n";
    // The pixels follow in index order, so adding up the word counts of earlier entries gives the
    // place of each. Words have the byte order of this machine.
    for (auto& each : words)
        file.write(reinterpret_cast<const char*>(each.data()), static_cast<std::streamsize>(each.size() * 4));
    // Flushing brings out late write errors. A file that couldn't be opened also ends up as false
    // here.
    return bool(file.flush());
}
