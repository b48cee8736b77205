#pragma once
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/names.h"

class typeface;

// A font family in one weight, with fallback fonts for every language. Files come from content/font/ or the
// system, and are opened only when a text needs them.
class font {
  public:
    enum class weight : int { REGULAR, MEDIUM, BOLD };
    static constexpr member_name<weight> WEIGHT_NAMES[] = {
        {weight::REGULAR, "regular"}, {weight::MEDIUM, "medium"}, {weight::BOLD, "bold"}};
    friend constexpr auto names_of(weight) { return std::span(WEIGHT_NAMES); }

    // Finds "normal/bold" or "serif/regular"; the default weight is regular. Other families have their own
    // files: "Chalk/bold" is content/font/Chalk-Bold.ttf. Never null; it falls back to the normal family.
    static const font* find(std::string_view in_path);
    const font* in_weight(weight in_weight) const;
    const font* in_family(std::string_view in_family) const;  // the same weight in another family

    // Where the system keeps its fonts.
    static constexpr const char* FOLDERS[] = {"/usr/share/fonts/truetype/noto/",
                                              "/usr/share/fonts/opentype/noto/"};
    // The files of the normal family that are neither in content/font/ nor installed.
    static std::vector<std::string> missing_files();

    // Selects the regional glyph forms: "en", "ko", "ja", "zh-hans", "zh-hant" or "th". Call
    // label::refresh_all afterwards.
    static void set_language(std::string_view in_tag);

    // A shaped glyph. Lengths are in em, y up from the baseline.
    struct glyph {
        const typeface* face;  // null if no font is installed
        uint32_t id;
        uint32_t byte;  // byte offset of its cluster in the text
        float advance;
        float x, y;
    };
    // Shapes a word. The result is valid until the next call.
    const std::vector<glyph>& shape(std::string_view in_word) const;
    bool has_glyph(char32_t in_letter) const;  // false also for joiners and other invisible characters

    static constexpr float LINE_HEIGHT = 1.36f;
    static constexpr float CAPITALS = 0.714f;  // their height

  private:
    // The fallback chain. Some entries cover only certain code points, so that others don't open their files.
    struct link {
        std::string name;
        int number = 0;  // the face's index in the file
        char32_t first = 0, last = 0x10ffff;
        mutable const typeface* face = nullptr;
        mutable bool was_tried = false;
    };
    struct text_hash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    font(std::string in_family, weight in_weight);
    void find_files();
    const typeface* open(const link& in_link) const;
    const typeface* face_with(char32_t in_letter) const;  // null if none has it
    const typeface* face_for(char32_t in_letter, const typeface* in_before) const;

    std::string family_;
    weight weight_;
    std::vector<link> chain_;
    mutable std::unordered_map<std::string, std::vector<glyph>, text_hash, std::equal_to<>> words_;
};
