#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/area.h"
#include "engine/text/text_style.h"

// A text in its lines and in its place. Its letters are put together once; another room or size only breaks
// the lines anew.
class text_layout {
  public:
    struct letter : font::glyph {
        float scale;    // by its markup; the glyph's lengths have it already
        int look;       // which of the looks
        bool is_first;  // begins a character; marks and parts of it follow
        bool is_space;
        bool may_begin_line;
        bool ends_line;  // a "\n", which shows nothing
    };
    struct look {
        color fill;
        bool is_colored = false;  // else the style's colour
    };
    struct line {
        int first, last;  // letters from, and up to before
        float width;      // without spaces at its end
        float scale = 1;  // its largest letters
        vec2 start;       // where its first letter stands
        bool ends_in_dots = false;
    };

    void write(std::string_view in_text, const text_style& in_style);
    // Of all lines, at the style's full size. Without a width: as long as they come.
    vec2 measure(float in_width = 0) const;
    // Finds the size, breaks the lines and puts them into the room. One without a width is a place that the
    // lines stand about.
    void place(const area& in_room);

    float size() const { return size_; }
    const std::vector<line>& lines() const { return lines_; }
    const std::vector<letter>& letters() const { return letters_; }
    const std::vector<letter>& dots() const { return dots_; }
    const std::vector<look>& looks() const { return looks_; }

    int characters() const { return characters_; }
    bool is_space(int in_character) const;
    area caret(size_t in_byte) const;
    size_t byte_at(vec2 in_place) const;
    size_t byte_beside(size_t in_byte, int in_steps) const;

  private:
    struct flow {
        std::vector<line> lines;  // widths and starts by the letters' size
        float width = 0, height = 0;
        bool broke_word = false;
    };
    flow break_lines(float in_width) const;
    void add_letters(std::string_view in_text, size_t in_from, size_t in_to, const font& in_font,
                     float in_scale, int in_look);

    text_style style_;
    std::vector<letter> letters_, dots_;
    std::vector<look> looks_;
    std::vector<line> lines_;
    float size_ = 0;
    int characters_ = 0;
};
