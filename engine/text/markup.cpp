/*
 * Splits a text with tags into bare letters and runs of style, and escapes letters for the way
 * back. The reader goes through the text once, byte by byte; a tag that it understands changes the
 * open styles and starts a run that takes the innermost ones. A tag that it doesn't understand
 * stays in the letters, so reading never fails.
 */
#include "engine/text/markup.h"

#include <charconv>

#include "engine/scene/styles.h"

namespace {
constexpr char AS_IT_STANDS = '\x1b';  // the escape character

class markup_reader {
  public:
    explicit markup_reader(float in_size) : size_(in_size) {}

    marked_text read(std::string_view in_text) {
        for (size_t at = 0; at < in_text.size(); ++at) {
            if (in_text[at] == AS_IT_STANDS && at + 1 < in_text.size()) {
                out_.letters += in_text[++at];
            } else if (size_t end = in_text[at] == '<' ? in_text.find('>', at) : in_text.npos;
                       end != in_text.npos && read_tag(in_text.substr(at + 1, end - at - 1))) {
                begin_part();
                at = end;
            } else {
                out_.letters += in_text[at];
            }
        }
        // Moves the result out, so a reader serves for one text only.
        return std::move(out_);
    }

  private:
    bool read_tag(std::string_view in_tag) {
        if (in_tag == "b" || in_tag == "b=") return ++bold_;
        if (in_tag == "/b") return bold_ = std::max(bold_ - 1, 0), true;
        if (in_tag == "/color") return end(colors_);
        if (in_tag == "/size") return end(scales_);
        if (in_tag.starts_with("color=")) {
            color fill;
            if (!styles::read_color(in_tag.substr(6), fill)) return false;
            return colors_.push_back(fill), true;
        }
        if (!in_tag.starts_with("size=")) return false;
        float number = 0;
        const char* last = in_tag.data() + in_tag.size();
        auto read = std::from_chars(in_tag.data() + 5, last, number);
        bool is_part = read.ptr + 1 == last && *read.ptr == '%';
        if (read.ec != std::errc{} || !(number > 0) || (read.ptr != last && !is_part)) return false;
        // "75%" gives 0.75, and "30" in a text of size 22 gives 30 / 22, about 1.36. Both relate
        // to the text's size, not to an enclosing tag.
        return scales_.push_back(number / (is_part ? 100 : size_)), true;
    }
    template <class T>
    static bool end(pooled_vector<T>& inout_open) {
        // A closing tag with nothing open still counts as a tag, so it vanishes from the letters.
        if (!inout_open.empty()) inout_open.pop_back();
        return true;
    }

    void begin_part() {
        // Reuses a run that has no letters yet, so that a bold tag right before a size tag makes
        // one run.
        if (out_.parts.back().begin < out_.letters.size()) out_.parts.emplace_back();
        auto& part = out_.parts.back();
        part.begin = out_.letters.size();
        part.is_colored = !colors_.empty();
        part.fill = colors_.empty() ? color{} : colors_.back();
        part.is_bold = bold_ > 0;
        part.scale = scales_.empty() ? 1 : scales_.back();
    }

    marked_text out_{{}, {{}}};
    float size_;
    pooled_vector<color> colors_;
    pooled_vector<float> scales_;
    int bold_ = 0;
};
}  // namespace

marked_text marked_text::read(std::string_view in_text, float in_size) {
    return markup_reader(in_size).read(in_text);
}

std::string marked_text::escaped(std::string_view in_letters) {
    std::string text;
    for (char each : in_letters) {
        // A "<" gets the escape character before it, as does a leading "@". Escape characters in
        // the input are dropped.
        if (each == '<' || (each == '@' && text.empty())) text += AS_IT_STANDS;
        if (each != AS_IT_STANDS) text += each;
    }
    return text;
}
