/*
 * Opens font files for both HarfBuzz, which shapes, and FreeType, which reads the outlines. open()
 * gives one typeface for each file, face and thickness, and shares the mapped file and the
 * FreeType faces between them through its static maps. These maps are never destroyed, so the
 * pointers that it returns stay valid until the program ends.
 */
#include "engine/text/typeface.h"

#include <ft2build.h>
#include <hb.h>
#include FT_FREETYPE_H

#include <map>
#include <tuple>

#include "engine/base/log.h"

namespace {
FT_Library drawing_library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

// The face's glyph outline table, in the mapped file.
const char* outline_table_of(hb_face_t* in_face) {
    for (hb_tag_t name : {HB_TAG('C', 'F', 'F', ' '), HB_TAG('g', 'l', 'y', 'f')}) {
        hb_blob_t* table = hb_face_reference_table(in_face, name);
        const char* place = hb_blob_get_data(table, nullptr);
        hb_blob_destroy(table);
        if (place) return place;
    }
    return nullptr;
}
}  // namespace

const typeface* typeface::open(const std::string& in_file, int in_face, float in_thickness) {
    static auto& opened = *new std::map<std::tuple<std::string, int, float>, std::unique_ptr<typeface>>;
    static auto& files = *new std::map<std::string, hb_blob_t*>;
    static auto& drawings = *new std::map<const char*, FT_Face>;

    auto known = opened.find({in_file, in_face, in_thickness});
    if (known != opened.end()) return known->second.get();
    std::unique_ptr<typeface> made(new typeface);
    // A thickened typeface copies the plain one and so shares its font and drawing face.
    if (in_thickness != 0) {
        const typeface* plain = open(in_file, in_face);
        if (!plain) return nullptr;
        *made = *plain;
    } else {
        hb_blob_t*& mapped = files[in_file];
        if (!mapped) mapped = hb_blob_create_from_file(in_file.c_str());
        hb_face_t* face = hb_face_create(mapped, static_cast<unsigned>(in_face));
        // The CJK faces of a collection share their outlines, so they share one FreeType face, which takes a
        // megabyte.
        FT_Face& drawing = drawings[outline_table_of(face)];
        unsigned size = 0;
        auto* bytes = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(mapped, &size));
        // A missing file gives an empty blob, not null, so it shows up here. FreeType reads the
        // bytes in place, so the blob must outlive the face.
        if (!drawing &&
            FT_New_Memory_Face(drawing_library(), bytes, static_cast<FT_Long>(size), in_face, &drawing)) {
            log_error("font", "{} can't be read", in_file);
            hb_face_destroy(face);
            return nullptr;
        }
        made->drawing_ = drawing;
        made->shaping_ = hb_font_create(face);
        made->unit_ = 1.0f / static_cast<float>(hb_face_get_upem(face));
    }
    made->thickness_ = in_thickness;
    // Unique, because entries are never removed.
    made->number_ = opened.size();
    return opened.emplace(std::tuple(in_file, in_face, in_thickness), std::move(made)).first->second.get();
}

bool typeface::has(char32_t in_letter) const {
    hb_codepoint_t glyph;
    return hb_font_get_nominal_glyph(shaping_, in_letter, &glyph);
}
