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
}  // namespace

const typeface* typeface::open(const std::string& in_file, int in_face, float in_thickness) {
    static auto& opened = *new std::map<std::tuple<std::string, int, float>, std::unique_ptr<typeface>>;
    auto& known = opened[{in_file, in_face, in_thickness}];
    if (known) return known.get();

    std::unique_ptr<typeface> made(new typeface);
    made->thickness_ = in_thickness;
    made->number_ = opened.size();
    if (in_thickness != 0) {
        const typeface* plain = open(in_file, in_face);
        if (!plain) return nullptr;
        made->shaping_ = plain->shaping_;
        made->drawing_ = plain->drawing_;
        made->unit_ = plain->unit_;
    } else {
        hb_blob_t* mapped = hb_blob_create_from_file(in_file.c_str());
        unsigned size = 0;
        auto* bytes = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(mapped, &size));
        if (FT_New_Memory_Face(drawing_library(), bytes, static_cast<FT_Long>(size), in_face,
                               &made->drawing_)) {
            log_error("font", "{} can't be read", in_file);
            hb_blob_destroy(mapped);
            return nullptr;
        }
        hb_face_t* face = hb_face_create(mapped, static_cast<unsigned>(in_face));
        made->shaping_ = hb_font_create(face);
        made->unit_ = 1.0f / static_cast<float>(hb_face_get_upem(face));
    }
    known = std::move(made);
    return known.get();
}

bool typeface::has(char32_t in_letter) const {
    hb_codepoint_t glyph;
    return hb_font_get_nominal_glyph(shaping_, in_letter, &glyph);
}
