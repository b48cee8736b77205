/*
 * Turns words into positioned glyphs, using a chain of fallback fonts for each family and weight.
 * find() creates a font once and keeps it, and find_files() builds its chain from the family,
 * weight and current language. shape() then picks a face for each letter, which opens files as
 * needed, and has HarfBuzz shape each stretch of letters that share a face. Results are cached per
 * font until the language changes or the cache is full.
 */
#include "engine/text/font.h"

#include <hb.h>

#include <filesystem>
#include <map>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/base/utf8.h"
#include "engine/text/letter_kinds.h"
#include "engine/text/typeface.h"

namespace {
struct font_state {
    std::map<std::pair<std::string, font::weight>, std::unique_ptr<font>> known;
    std::string language = "en";
};
font_state& fonts() {
    // Not destroyed at exit, so the font pointers that find() hands out stay valid to the end.
    static auto& state = *new font_state;
    return state;
}

std::string find_font_file(const std::string& in_name) {
    // The ending counts for more than the place: an installed .ttf is taken before an .otf in the
    // game's own content.
    for (const char* ending : {".ttf", ".otf", ".ttc"}) {
        if (std::string own = content::file("font/" + in_name + ending); !own.empty()) return own;
        for (const char* folder : font::FOLDERS) {
            std::error_code none;
            if (std::string file = folder + in_name + ending; std::filesystem::exists(file, none))
                return file;
        }
    }
    return {};
}

// The regional CJK faces are in one font collection, in this order.
int cjk_face(std::string_view in_language) {
    if (in_language.starts_with("ko")) return 1;
    // Must be tested before plain "zh", which it also starts with. Japanese and the languages not
    // named here get face 0.
    if (in_language.starts_with("zh-hant")) return 3;
    return in_language.starts_with("zh") ? 2 : 0;
}

constexpr size_t MOST_WORDS = 4096;  // size of each font's shaping cache
// The medium weight has no file; it is the regular one emboldened by this much.
constexpr float MEDIUM_THICKNESS = 0.02f;
}  // namespace

font::font(std::string in_family, weight in_weight) : family_(std::move(in_family)), weight_(in_weight) {
    find_files();
}

const font* font::find(std::string_view in_path) {
    // Without a slash, rfind() gives npos and min() turns it into the size, so "normal" is all
    // family and keeps the regular weight. In "Chalk/bold" the slash is at 5, which leaves "Chalk"
    // and "bold".
    size_t slash = std::min(in_path.rfind('/'), in_path.size());
    weight strokes = weight::REGULAR;
    if (slash < in_path.size() && !read_name(in_path.substr(slash + 1), strokes))
        log_error("font", "{}: there is no such weight", in_path);
    std::string family(in_path.substr(0, slash));
    auto& known = fonts().known[{family, strokes}];
    if (!known) known.reset(new font(family, strokes));
    return known.get();
}

const font* font::in_weight(weight in_weight) const {
    return in_weight == weight_ ? this : find(format_text("{}/{}", family_, name_of(in_weight)));
}

const font* font::in_family(std::string_view in_family) const {
    return find(format_text("{}/{}", in_family, name_of(weight_)));
}

std::vector<std::string> font::missing_files() {
    std::vector<std::string> missing;
    for (const char* path : {"normal/regular", "normal/bold"}) {
        for (const link& each : find(path)->chain_) {
            // The check for duplicates matters because the regular and bold chains share the
            // symbol font, and a chain can list its CJK file several times.
            if (find_font_file(each.name).empty() && std::ranges::find(missing, each.name) == missing.end())
                missing.push_back(each.name);
        }
    }
    return missing;
}

void font::set_language(std::string_view in_tag) {
    if (in_tag == fonts().language) return;
    fonts().language = in_tag;
    // Fonts are updated in place, so pointers from find() remain usable, but glyphs from shape()
    // do not.
    for (auto& [path, each] : fonts().known) each->find_files();
}

void font::find_files() {
    // Cached glyphs were shaped with the old chain and language.
    words_.clear();
    chain_.clear();
    bool is_serif = family_ == "serif";
    std::string noto = is_serif ? "NotoSerif" : "NotoSans";
    // Medium also takes the regular file; open() thickens it.
    std::string ending = weight_ == weight::BOLD ? "-Bold" : "-Regular";
    std::string cjk = noto + "CJK" + ending;
    std::string_view language = fonts().language;
    int face = cjk_face(language);

    // A family with files of its own comes first and falls back to the sans faces below for
    // letters it lacks.
    if (!is_serif && family_ != "normal") chain_.push_back({family_ + ending});
    if (language.starts_with("zh") || language.starts_with("ja")) {
        // Full-width dashes, quotes and ellipses, to match CJK characters.
        chain_.push_back({cjk, face, 0x2014, 0x2015});
        // These ranges come before the Latin font, which would otherwise supply the narrow forms.
        // The rest of the CJK font comes after it.
        chain_.push_back({cjk, face, 0x201c, 0x2026});
    }
    chain_.push_back({noto + ending});
    chain_.push_back({noto + "Thai" + ending, 0, 0x0e00, 0x0e7f});
    // Starts at U+1100, so a letter below that which the earlier fonts lack doesn't open this
    // file. With "ko", U+AC00 skips the Thai entry and is looked up here in face 1.
    chain_.push_back({cjk, face, 0x1100});
    chain_.push_back({"NotoSansSymbols2-Regular", 0, 0x2000});
}

const typeface* font::open(const link& in_link) const {
    // Marked as tried before the search, so a missing file is searched for and logged once per
    // entry, not for each letter.
    if (!std::exchange(in_link.was_tried, true)) {
        std::string file = find_font_file(in_link.name);
        if (file.empty())
            log_error("font", "missing font {}", in_link.name);
        else
            in_link.face =
                typeface::open(file, in_link.number, weight_ == weight::MEDIUM ? MEDIUM_THICKNESS : 0);
    }
    return in_link.face;
}

bool font::has_glyph(char32_t in_letter) const {
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), in_letter);
    return category != HB_UNICODE_GENERAL_CATEGORY_FORMAT && face_with(in_letter);
}

const typeface* font::face_with(char32_t in_letter) const {
    for (auto& each : chain_) {
        if (in_letter < each.first || in_letter > each.last) continue;
        // Opens files in chain order until one has the letter, so the order of the chain decides
        // both the look and which files are loaded.
        const typeface* face = open(each);
        if (face && face->has(in_letter)) return face;
    }
    return nullptr;
}

const typeface* font::face_for(char32_t in_letter, const typeface* in_before) const {
    // A mark or joiner stays with the letter before it, since shaping can combine them just within
    // one face.
    if (in_before && continues_letter(in_letter)) return in_before;
    if (const typeface* face = face_with(in_letter)) return face;
    for (auto& each : chain_) {  // a missing glyph shows as a box
        // Entries that start at 0 are the general fonts; those limited to a range are passed over.
        if (each.first == 0 && open(each)) return each.face;
    }
    return nullptr;
}

const std::vector<font::glyph>& font::shape(std::string_view in_word) const {
    // Numbers seldom repeat: caching them would allocate for each one and evict the words.
    static auto& number = *new std::vector<glyph>;
    const bool is_number = in_word.find_first_of("0123456789") != in_word.npos;
    if (is_number) {
        number.clear();
    } else {
        if (auto known = words_.find(in_word); known != words_.end()) return known->second;
        // The whole cache goes at once, and with it the vectors that earlier calls returned. This
        // is why a result is valid just until the next call.
        if (words_.size() >= MOST_WORDS) words_.clear();
    }
    auto& glyphs = is_number ? number : words_[std::string(in_word)];

    auto shape_part = [&](const typeface* in_face, size_t in_from, size_t in_to) {
        if (!in_face) {
            // With no font at all, each code point still gets an empty glyph half an em wide, so
            // the text keeps a width and byte offsets. For "ab" the offsets are 2 - 2 = 0 and 2 -
            // 1 = 1.
            for (std::string_view rest = in_word.substr(in_from, in_to - in_from); !rest.empty();
                 take_code_point(rest))
                glyphs.push_back({nullptr, 0, static_cast<uint32_t>(in_to - rest.size()), 0.5f, 0, 0});
            return;
        }
        static hb_buffer_t* buffer = hb_buffer_create();
        hb_buffer_clear_contents(buffer);
        // Passes the whole word along with the range, so HarfBuzz sees the neighbouring letters
        // and counts clusters from the start of the word, as glyph::byte requires.
        hb_buffer_add_utf8(buffer, in_word.data(), static_cast<int>(in_word.size()),
                           static_cast<unsigned>(in_from), static_cast<int>(in_to - in_from));
        hb_buffer_guess_segment_properties(buffer);
        // Overrides the guessed direction, so it has to follow the guess.
        hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
        // Lets a font choose its regional forms for the language.
        hb_buffer_set_language(buffer, hb_language_from_string(fonts().language.c_str(), -1));
        // Ligatures would break the typing effect and editing.
        constexpr hb_feature_t APART[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, ~0u},
                                          {HB_TAG('c', 'l', 'i', 'g'), 0, 0, ~0u}};
        hb_shape(in_face->shaping(), buffer, APART, 2);
        unsigned count = 0;
        auto* shaped = hb_buffer_get_glyph_infos(buffer, &count);
        auto* places = hb_buffer_get_glyph_positions(buffer, nullptr);
        auto length = [&](int in_units) { return static_cast<float>(in_units) * in_face->unit(); };
        for (unsigned i = 0; i < count; ++i) {
            glyphs.push_back({in_face, shaped[i].codepoint, shaped[i].cluster, length(places[i].x_advance),
                              length(places[i].x_offset), length(places[i].y_offset)});
        }
    };

    const typeface* face = nullptr;
    size_t from = 0;
    for (std::string_view rest = in_word; !rest.empty();) {
        size_t here = in_word.size() - rest.size();
        const typeface* next = face_for(take_code_point(rest), face);
        // Shapes the finished stretch when the face changes; at the first letter it is still
        // empty. If a one-byte letter is followed by a three-byte Thai one in another face, bytes
        // 0 to 1 are shaped here and bytes 1 to 4 after the loop.
        if (next != face && here > from) shape_part(face, std::exchange(from, here), here);
        face = next;
    }
    shape_part(face, from, in_word.size());
    return glyphs;
}
