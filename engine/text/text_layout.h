#pragma once
#include <string_view>
#include <vector>

#include "engine/base/area.h"
#include "engine/base/block_pool.h"
#include "engine/text/line_breaks.h"
#include "engine/text/text_style.h"

// Shapes a text once, and breaks and positions its lines for a given box and size.
class text_layout {
  public:
    struct letter : font::glyph {  // its lengths include the markup's size
        float scale = 1;
        int look = 0;
        bool is_first = true;  // the first glyph of a cluster
        bool is_space = false;
        line_break before = line_break::NO;  // whether a line may begin with it
        bool ends_line = false;              // a newline, which draws nothing
    };
    struct look {
        color fill;
        bool is_colored = false;  // otherwise it has the style's colour
    };
    struct line {
        int first = 0, last = 0;  // the range of its glyphs
        vec2 start;               // the first glyph's origin
        float width = 0;          // without trailing spaces
        float scale = 0;          // of the largest glyph
        bool ends_in_dots = false;
    };

    void write(std::string_view in_text, const text_style& in_style);
    // The size that it needs at full font size. A width of 0 means no wrapping.
    vec2 measure(float in_width = 0) const;
    // Chooses the font size, breaks the lines and aligns them in the box. A box without width is an anchor
    // point.
    void place(const area& in_room);

    float size() const { return size_; }
    bool overflows() const { return overflows_; }  // it exceeds its box, breaks a word or was truncated
    const pooled_vector<line>& lines() const { return lines_; }
    const std::vector<letter>& letters() const { return letters_; }
    const std::vector<letter>& dots() const { return dots_; }
    const std::vector<look>& looks() const { return looks_; }

    int characters() const { return characters_; }
    bool is_space(int in_character) const;
    area caret(size_t in_byte) const;
    size_t byte_at(vec2 in_place) const;
    size_t byte_beside(size_t in_byte, int in_steps) const;

  private:
    void add_word(std::string_view in_word, size_t in_byte, const font& in_font, float in_scale);
    pooled_vector<line> break_paragraph(int in_first, float in_limit, bool* out_breaks_words) const;
    void balance(pooled_vector<line>& inout_paragraph, float in_limit) const;
    pooled_vector<line> break_lines(float in_width, bool* out_breaks_words = nullptr) const;
    void measure_line(line& inout_line) const;
    void cut(pooled_vector<line>& inout_lines, vec2 in_room) const;
    size_t byte_of(int in_character) const;

    text_style style_;
    std::vector<letter> letters_, dots_;
    std::vector<look> looks_;
    pooled_vector<line> lines_;
    float size_ = 0;
    bool overflows_ = false;
    int characters_ = 0;
    size_t end_ = 0;  // of the text, in bytes
};
