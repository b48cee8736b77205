/*
 * Shapes a text into glyphs once, then breaks them into lines as often as a width or font size has
 * to be tried. write() must come first: it fills the letters and clears the lines. measure()
 * breaks lines for itself and keeps nothing, while place() chooses the size, keeps the lines and
 * turns them from em into canvas units. The caret and the search for a byte read those placed
 * lines, so they need place() after each write(). Bytes count in the text without its markup, and
 * y grows upwards.
 */
#include "engine/text/text_layout.h"

#include <limits>

#include "engine/base/utf8.h"
#include "engine/text/letter_kinds.h"
#include "engine/text/line_breaks.h"
#include "engine/text/markup.h"

namespace {
constexpr float SLACK = 0.001f;  // tolerance, so that a text fits the size that it measured

// Line lengths are in em until they are placed; each start is relative to the block's top.
float block_width(const pooled_vector<text_layout::line>& in_lines) {
    float width = 0;
    for (auto& each : in_lines) width = std::max(width, each.width);
    return width;
}
// Needs at least one line. A single line of scale 1 starts at -(LINE_HEIGHT + CAPITALS) / 2, so
// its height comes to LINE_HEIGHT.
float block_height(const pooled_vector<text_layout::line>& in_lines) {
    auto& last = in_lines.back();
    return (font::LINE_HEIGHT - font::CAPITALS) / 2 * last.scale - last.start.y;
}
// The leading above the first line and below the last may overflow.
float block_height_at_least(const pooled_vector<text_layout::line>& in_lines) {
    // For that single line this leaves exactly 1 em.
    return block_height(in_lines) - (font::LINE_HEIGHT - 1) * in_lines.front().scale;
}
}  // namespace

void text_layout::write(std::string_view in_text, const text_style& in_style) {
    style_ = in_style;
    // Widths are divided by the size to get em, so it must not reach 0.
    style_.size = std::max(style_.size, 1.0f);
    letters_.clear();
    dots_.clear();
    looks_.clear();
    lines_.clear();
    characters_ = 0;

    marked_text marked;
    if (style_.is_plain)
        marked = {std::string(in_text), {{}}};
    else
        marked = marked_text::read(in_text, style_.size);
    end_ = marked.letters.size();
    const font* normal = style_.letters ? style_.letters : font::find("normal");
    auto breaks = find_line_breaks(marked.letters);

    // Shapes word by word, so that most come from the cache.
    size_t from = 0;
    for (size_t i = 0; i < marked.parts.size(); ++i) {
        auto& part = marked.parts[i];
        size_t end = i + 1 < marked.parts.size() ? marked.parts[i + 1].begin : end_;
        const font* letters = part.is_bold ? normal->in_weight(font::weight::BOLD) : normal;
        // Comes before the words, since add_word() gives each glyph the index of the newest look.
        looks_.push_back({part.fill, part.is_colored});
        while (from < end) {
            size_t to = from + 1;
            while (to < end && breaks[to] == line_break::NO) ++to;
            size_t first = letters_.size();
            add_word(std::string_view(marked.letters).substr(from, to - from), from, *letters, part.scale);
            // Only a word's first glyph carries a break; the others keep NO. Where a tag splits a
            // word, breaks[from] is NO as well, so the tag adds no place to break.
            if (first < letters_.size()) letters_[first].before = breaks[from];
            from = to;
        }
    }
    if (style_.ends_in_dots) {
        // The dots are shaped like a last word and then taken out again, so that neither the
        // letters nor the number of characters includes them. They get the last run's look.
        size_t count = letters_.size();
        int characters = characters_;
        add_word("…", end_, *normal, 1);
        dots_.assign(letters_.begin() + static_cast<ptrdiff_t>(count), letters_.end());
        letters_.resize(count);
        characters_ = characters;
    }
}

// The newline at a word's end isn't shaped but gets a letter of its own without advance, so that
// it counts as a character and the caret can stand before it.
void text_layout::add_word(std::string_view in_word, size_t in_byte, const font& in_font, float in_scale) {
    bool ends_line = in_word.ends_with('\n');
    for (font::glyph each : in_font.shape(in_word.substr(0, in_word.size() - ends_line))) {
        letter made{each};
        // Must come before in_byte is added below: here the offset still counts from the word's
        // start.
        std::string_view rest = in_word.substr(each.byte);
        made.is_space = is_white_space(take_code_point(rest));
        made.byte += static_cast<uint32_t>(in_byte);
        made.advance *= in_scale;
        made.x *= in_scale;
        made.y *= in_scale;
        made.scale = in_scale;
        made.look = static_cast<int>(looks_.size()) - 1;
        // The glyphs of a cluster share a byte offset, and only the first counts as a character.
        made.is_first = letters_.empty() || letters_.back().byte != made.byte;
        characters_ += made.is_first;
        letters_.push_back(made);
    }
    if (!ends_line) return;
    letter end{{nullptr, 0, static_cast<uint32_t>(in_byte + in_word.size() - 1), 0, 0, 0}};
    end.is_space = end.ends_line = true;
    letters_.push_back(end);
    ++characters_;
}

void text_layout::measure_line(line& inout_line) const {
    inout_line.width = inout_line.scale = 0;
    float pen = 0;
    for (int i = inout_line.first; i < inout_line.last; ++i) {
        auto& each = letters_[static_cast<size_t>(i)];
        pen += each.advance;
        if (!each.is_space) inout_line.width = pen;
        // Leaves out the newline, whose scale is 1, so that a line of 0.75 stays at 0.75. A line
        // without other glyphs gets 1 below and so keeps a height.
        if (!each.ends_line) inout_line.scale = std::max(inout_line.scale, each.scale);
    }
    if (inout_line.scale == 0) inout_line.scale = 1;
}

// Lines up to the next newline, each as long as possible.
pooled_vector<text_layout::line> text_layout::break_paragraph(int in_first, float in_limit,
                                                              bool* out_breaks_words) const {
    pooled_vector<line> lines;
    auto count = static_cast<int>(letters_.size());
    auto at = [this](int i) -> const letter& { return letters_[static_cast<size_t>(i)]; };

    for (bool goes_on = true; goes_on;) {
        goes_on = false;
        line now;
        now.first = lines.empty() ? in_first : lines.back().last;
        int next = now.first;
        int last_gap = -1, last_gap_in_phrase = -1;
        for (float pen = 0; next < count; ++next) {
            if (at(next).ends_line) {
                ++next;
                break;
            }
            // A gap before the line's own first glyph doesn't count: going back to it would leave
            // the line empty, and the loop would never end.
            if (at(next).before > line_break::IN_PHRASE && next > now.first) last_gap = next;
            if (at(next).before == line_break::IN_PHRASE && next > now.first) last_gap_in_phrase = next;
            pen += at(next).advance;
            // Spaces may hang over the limit, and the first glyph stays however wide it is, so
            // that each line makes progress.
            if (pen <= in_limit || at(next).is_space || next == now.first) continue;
            // A word that is too long for any line is broken between its characters.
            int gap = last_gap;
            if (gap < 0) {
                gap = last_gap_in_phrase >= 0 ? last_gap_in_phrase : next;
                while (gap > now.first && !at(gap).is_first) --gap;
                // The line's first cluster alone is too wide: it stays whole and overflows.
                if (gap == now.first) continue;
                if (out_breaks_words) *out_breaks_words = true;
            }
            next = gap;
            goes_on = true;
            break;
        }
        now.last = next;
        measure_line(now);
        lines.push_back(now);
    }
    return lines;
}

// Moves the line breaks of a centred paragraph, so that its lines are even but end where a reader would
// pause.
void text_layout::balance(pooled_vector<line>& inout_paragraph, float in_limit) const {
    // A line costs the square of its width, so that even lines are the cheapest, and:
    constexpr double LINE = 1000;         // more than all else, so that there are no more lines than before
    // MAY is four kinds below MUST and costs 0.48, AFTER_PHRASE two and costs 0.24. For
    // comparison, with a limit of 10, widths of 10 and 2 cost 1.04, and two of 6 cost 0.72.
    constexpr double WORSE_BREAK = 0.12;  // for each kind of line_break that would be better than its own
    if (inout_paragraph.size() == 1) return;
    struct lines_from {
        double cost = std::numeric_limits<double>::infinity();
        size_t first_end = 0;  // of the first line
    };
    const auto first = static_cast<size_t>(inout_paragraph.front().first);
    const auto last = static_cast<size_t>(inout_paragraph.back().last);
    pooled_vector<lines_from> cheapest(last + 1);  // from each letter to the end
    cheapest[last].cost = 0;
    // Goes backwards, so that the cost of the rest is known for each end that a line may have.
    for (size_t from = last; from-- > first;) {
        const line_break before = letters_[from].before;
        // The cost stays infinite, so no line ends before this letter. The first letter is exempt,
        // as the paragraph begins there whatever its kind.
        if (before <= line_break::IN_PHRASE && from > first) continue;
        lines_from& best = cheapest[from];
        float pen = 0, width = 0;
        for (size_t to = from; to < last;) {
            const letter& each = letters_[to++];
            pen += each.advance;
            if (!each.is_space) width = pen;
            if (width > in_limit) break;
            const float fill = width / in_limit;
            const double cost = LINE + fill * fill + cheapest[to].cost;
            if (cost < best.cost) best = {cost, to};
        }
        best.cost += WORSE_BREAK * (static_cast<int>(line_break::MUST) - static_cast<int>(before));
    }
    if (cheapest[first].first_end == 0) return;  // a word is longer than the line
    size_t from = first;
    // The cheapest way has as many lines as break_paragraph() made, which is the fewest possible,
    // so the last of them ends at the paragraph's end.
    for (line& each : inout_paragraph) {
        each.first = static_cast<int>(from);
        each.last = static_cast<int>(from = cheapest[from].first_end);
        measure_line(each);
    }
}

pooled_vector<text_layout::line> text_layout::break_lines(float in_width, bool* out_breaks_words) const {
    const float limit = in_width > 0 ? in_width + SLACK : std::numeric_limits<float>::infinity();
    const bool is_centered = space_before(style_.align).x == 0.5f;
    pooled_vector<line> lines;
    auto ends_paragraph = [&] {
        const line& last = lines.back();
        return last.last > last.first && letters_[static_cast<size_t>(last.last - 1)].ends_line;
    };
    // A text that ends in a newline goes round once more and gets an empty last line.
    do {
        auto paragraph = break_paragraph(lines.empty() ? 0 : lines.back().last, limit, out_breaks_words);
        // Comes before the positions, since other breaks can change a line's scale and thus its
        // distance from the next.
        if (is_centered) balance(paragraph, limit);
        for (line& each : paragraph) {
            float center = -font::LINE_HEIGHT / 2 * each.scale;  // of the capitals
            if (!lines.empty()) {
                auto& above = lines.back();
                // With scales 1 and 2 and a spacing of 1, the centres are 1.5 * LINE_HEIGHT apart.
                center = above.start.y + font::CAPITALS / 2 * above.scale -
                         font::LINE_HEIGHT / 2 * (above.scale + each.scale) * style_.line_spacing;
            }
            each.start.y = center - font::CAPITALS / 2 * each.scale;
            lines.push_back(each);
        }
    } while (ends_paragraph());
    return lines;
}

vec2 text_layout::measure(float in_width) const {
    // At least 1, since 0 would switch wrapping off when the padding takes the whole width.
    float inside = in_width > 0 && style_.wraps ? std::max(in_width - style_.padding.horizontal(), 1.0f) : 0;
    auto lines = break_lines(inside / style_.size);
    return vec2{block_width(lines), block_height(lines)} * style_.size +
           vec2{style_.padding.horizontal(), style_.padding.vertical()};
}

void text_layout::place(const area& in_room) {
    bool is_point = in_room.width <= 0;
    area room = in_room;
    if (!is_point) {
        auto& free = style_.padding;
        room = area::from_corners(in_room.low() + vec2{free.left, free.bottom},
                                  in_room.high() - vec2{free.right, free.top});
    }
    bool breaks_words = false;
    auto break_at = [&](float in_size) {
        size_ = in_size;
        breaks_words = false;
        lines_ =
            break_lines(is_point || !style_.wraps ? 0 : std::max(room.width, 1.0f) / in_size, &breaks_words);
    };
    auto fits = [&] {
        // A broken word counts as not fitting, so the text shrinks before it splits one.
        return !breaks_words && block_width(lines_) * size_ <= room.width + SLACK * size_ &&
               block_height_at_least(lines_) * size_ <= room.height + SLACK * size_;
    };
    break_at(style_.size);
    if (!is_point && style_.smallest > 0 && !fits()) {
        // Searches in steps of one unit, taking it that if a size fits, smaller ones do too. From
        // 22 down to 12, enough starts at 10 and the first try is 5 steps, or size 17.
        int too_few = 0, enough = static_cast<int>(std::ceil(style_.size - style_.smallest));
        auto smaller = [&](int in_steps) {
            return std::max(style_.size - static_cast<float>(in_steps), style_.smallest);
        };
        while (enough - too_few > 1) {
            int steps = (too_few + enough) / 2;
            break_at(smaller(steps));
            (fits() ? enough : too_few) = steps;
        }
        // Needed because the last size tried may not be the chosen one. If no try fitted, this is
        // the smallest size, which may not fit either.
        break_at(smaller(enough));
    }
    // Comes before cut(), which would hide that the text was too large.
    overflows_ = !is_point && !fits();
    if (!is_point && style_.ends_in_dots) cut(lines_, room.size() / size_);

    vec2 before = space_before(style_.align);
    // With a share of 0.5, a text that is too high has negative free room and sticks out equally
    // above and below. Likewise, a room of width 0 centres each line on its point.
    float top = room.top() - (room.height - block_height(lines_) * size_) * before.y;
    for (auto& each : lines_) {
        each.width *= size_;
        each.start = {room.x + (room.width - each.width) * before.x, top + each.start.y * size_};
    }
}

// Works in em, so it must run before place() scales the lines. In a room of 10 with dots of 1, a
// line of 12 loses clusters until at most 9 are left.
void text_layout::cut(pooled_vector<line>& inout_lines, vec2 in_room) const {
    float dots = 0;
    for (auto& each : dots_) dots += each.advance;
    bool is_too_high = false;
    while (inout_lines.size() > 1 && block_height_at_least(inout_lines) > in_room.y + SLACK) {
        inout_lines.pop_back();
        is_too_high = true;
    }
    for (auto& each : inout_lines) {
        bool is_cut = is_too_high && &each == &inout_lines.back();
        if (each.width <= in_room.x + SLACK && !is_cut) continue;
        each.ends_in_dots = true;
        auto last = [&]() -> const letter& { return letters_[static_cast<size_t>(each.last - 1)]; };
        // Spaces go too, so that the dots follow a letter directly. A line may lose all its glyphs
        // and show only the dots.
        while (each.last > each.first && (each.width + dots > in_room.x + SLACK || last().is_space)) {
            while (!last().is_first) --each.last;
            --each.last;
            measure_line(each);
        }
        each.width += dots;
    }
}

// Counts down at the first glyph of each cluster only. A number out of range gives false.
bool text_layout::is_space(int in_character) const {
    for (auto& each : letters_) {
        if (each.is_first && in_character-- == 0) return each.is_space;
    }
    return false;
}

// A negative number gives the first character, and one past the last gives the text's end.
size_t text_layout::byte_of(int in_character) const {
    for (auto& each : letters_) {
        if (each.is_first && in_character-- <= 0) return each.byte;
    }
    return end_;
}

// Counts the characters that begin before in_byte. After three letters of one byte each, -1 step
// from byte 3 leads to character 2, at byte 2.
size_t text_layout::byte_beside(size_t in_byte, int in_steps) const {
    int character = 0;
    for (auto& each : letters_) character += each.is_first && each.byte < in_byte;
    return byte_of(character + in_steps);
}

area text_layout::caret(size_t in_byte) const {
    for (auto& line : lines_) {
        float x = line.start.x;
        area here{x, line.start.y - 0.25f * size_, 0, 1.2f * size_};
        for (int i = line.first; i < line.last; ++i) {
            auto& each = letters_[static_cast<size_t>(i)];
            // The byte at which a wrapped line begins isn't reached in the line above, so its
            // caret stands at the start of the lower line.
            if (each.byte >= in_byte) return here;
            here.x = x += each.advance * size_;
        }
        if (&line == &lines_.back()) return here;
    }
    return {};
}

size_t text_layout::byte_at(vec2 in_place) const {
    for (auto& line : lines_) {
        bool is_last = &line == &lines_.back();
        // Skips lines whose lower edge is above the place. Places above the first line belong to
        // it, and those below the last to the last.
        if (!is_last && in_place.y < line.start.y + (font::CAPITALS - font::LINE_HEIGHT) / 2 * size_)
            continue;
        float x = line.start.x;
        for (int i = line.first; i < line.last; ++i) {
            auto& each = letters_[static_cast<size_t>(i)];
            // To the right of a wrapped line, the space at its end is the answer, since the byte
            // after it would put the caret on the next line.
            bool is_at_end = i + 1 == line.last && !is_last && each.is_space;
            if (each.is_first && (is_at_end || in_place.x < x + each.advance * size_ / 2)) return each.byte;
            x += each.advance * size_;
        }
        return is_last ? end_ : letters_[static_cast<size_t>(line.last)].byte;
    }
    return end_;
}
