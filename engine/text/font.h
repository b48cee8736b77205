#pragma once
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/names.h"

class typeface;

// Letters of one family in one weight, for every language: what its own file lacks, the families behind it
// have. Files come from content/font/ or from the system's fonts, and only those that a text needs are
// opened.
class font {
  public:
    enum class weight : int { REGULAR, MEDIUM, BOLD };
    static constexpr member_name<weight> WEIGHT_NAMES[] = {
        {weight::REGULAR, "regular"}, {weight::MEDIUM, "medium"}, {weight::BOLD, "bold"}};
    friend constexpr auto names_of(weight) { return std::span(WEIGHT_NAMES); }

    // "normal/bold", "serif/regular"; without a weight: regular. Any other family has files of its own:
    // "Chalk/bold" is content/font/Chalk-Bold.ttf. Never null; what a missing file lacks is shown in normal
    // letters.
    static const font* find(std::string_view in_path);
    const font* in_weight(weight in_weight) const;
    const font* in_family(std::string_view in_family) const;  // as strong as these

    // What the player reads: "en", "ko", "ja", "zh-hans", "zh-hant", "th". The same Chinese character looks
    // different in each. Texts that stand already are written anew by label::refresh_all.
    static void set_language(std::string_view in_tag);

    // Lengths by the size of the letters, y upwards from the line they stand on.
    struct glyph {
        const typeface* face;  // null when no font at all is there
        uint32_t id;
        uint32_t byte;  // of the letter in the text; a letter's marks have the same
        float advance;
        float x, y;
    };
    // The letters of a word as they stand beside each other. Valid until the next call.
    const std::vector<glyph>& shape(std::string_view in_word) const;

    static constexpr float LINE_HEIGHT = 1.36f;
    static constexpr float CAPITALS = 0.714f;  // their height

  private:
    // The files that are asked in turn. Some only for certain letters, so that others don't open them.
    struct link {
        std::string name;
        int number = 0;  // of the face in the file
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
    const typeface* face_for(char32_t in_letter, const typeface* in_before) const;

    std::string family_;
    weight weight_;
    std::vector<link> chain_;
    mutable std::unordered_map<std::string, std::vector<glyph>, text_hash, std::equal_to<>> words_;
};
