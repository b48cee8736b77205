/*
 * Reads a file of steps into lines_ and plays them over many frames. step() runs before each
 * frame: it takes lines until one needs frames to show its effect or a wait is pending, and take()
 * carries out a single line. A touch begun there is moved and lifted by move_finger() in later
 * calls, and no further line is read until then. Unmet expectations gather in failures_, while
 * end_early() also skips whatever is left by putting next_ at the end.
 */
#include "engine/host/play_file.h"

#include <charconv>
#include <filesystem>
#include <fstream>

#include "engine/base/clocks.h"
#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "engine/render/canvas.h"
#include "engine/render/renderer.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"

namespace {

constexpr double LONGEST_UNTIL = 10;
constexpr int DRAG_MOVES = 12;  // a fifth of a second

// The first word, or a place, whose quoted parts may hold blanks.
std::string_view take_word(std::string_view& inout_text) {
    while (inout_text.starts_with(' ')) inout_text.remove_prefix(1);
    // Quotes only switch whether a blank ends the word, and they stay in it: from `"Play now"/icon
    // is Go` this takes `"Play now"/icon` and leaves `is Go`.
    bool is_quoted = false;
    size_t end = 0;
    while (end < inout_text.size() && (is_quoted || inout_text[end] != ' ')) {
        if (inout_text[end] == '"') is_quoted = !is_quoted;
        ++end;
    }
    auto word = inout_text.substr(0, end);
    // Skips the blank after the word too. The last word has none, and removing more than the text
    // holds would be undefined.
    inout_text.remove_prefix(std::min(end + 1, inout_text.size()));
    while (inout_text.starts_with(' ')) inout_text.remove_prefix(1);
    return word;
}

// Yields 0 when the text doesn't start with a number, and ignores what follows one. A leading
// blank isn't skipped, so callers pass text that take_word() has trimmed.
double number_in(std::string_view in_text) {
    double number = 0;
    std::from_chars(in_text.data(), in_text.data() + in_text.size(), number);
    return number;
}

// Quotes let a value begin or end with blanks. A lone quote character stays as it is.
std::string unquoted(std::string_view in_text) {
    bool is_quoted = in_text.size() > 1 && in_text.front() == '"' && in_text.back() == '"';
    return std::string(is_quoted ? in_text.substr(1, in_text.size() - 2) : in_text);
}

}  // namespace

bool play_file::open(const std::string& in_file) {
    file_ = in_file;
    std::ifstream stream(in_file);
    if (!stream) {
        log_error("play", "{} can't be read", in_file);
        return false;
    }
    std::string text;
    for (int number = 1; std::getline(stream, text); ++number) {
        if (!read_line(number, text)) {
            log_error("play", "{}:{}: no such step: {}", in_file, number, text);
            return false;
        }
    }
    return true;
}

bool play_file::read_line(int in_number, std::string_view in_text) {
    while (in_text.ends_with(' ') || in_text.ends_with('\r')) in_text.remove_suffix(1);
    // take_word() also moves in_text past the verb, so the code below sees only what follows it.
    line read{in_number, std::string(take_word(in_text)), {}, {}};
    // Blank lines and comments aren't stored, so summary() doesn't count them as steps. The line
    // numbers still match the file, since open() counts them too.
    if (read.verb.empty() || read.verb[0] == '#') return true;
    constexpr std::string_view OF_ONE_VALUE[] = {"key", "type", "wait", "shot", "scene"};
    constexpr std::string_view OF_A_PLACE[] = {"tap", "drag", "hold", "until", "expect"};
    if (std::ranges::count(OF_ONE_VALUE, read.verb)) {
        read.rest = unquoted(in_text);
    } else if (std::ranges::count(OF_A_PLACE, read.verb)) {
        read.subject = take_word(in_text);
        read.rest = in_text;
    } else {
        return false;
    }
    lines_.push_back(std::move(read));
    return true;
}

void play_file::fail(const line& in_line, const std::string& in_why) {
    failures_.push_back(format_text("{}:{}: {}", file_, in_line.number, in_why));
    log_error("play", "{}", failures_.back());
}

void play_file::end_early(const line& in_line, const std::string& in_why) {
    fail(in_line, in_why);
    // With next_ at the end, step() takes no further line, and a later end() adds no second
    // failure.
    next_ = lines_.size();
}

void play_file::end() {
    if (next_ < lines_.size()) end_early(lines_[next_], "the game ended before this step");
}

std::string play_file::summary() const {
    if (is_all_met()) return format_text("{}: played {} steps, every expectation held", file_, lines_.size());
    return format_text("{}: {} expectations failed, the first at {}", file_, failures_.size(),
                       failures_.front());
}

bool play_file::step() {
    if (is_down_) {
        move_finger();
        return true;
    }
    while (next_ < lines_.size() && clocks::real_time() >= wait_end_) {
        const line& now = lines_[next_];
        if (now.verb == "until") {
            std::string why;
            if (!check(now, why)) {
                // A negative until_end_ means that no deadline is set yet. The first check that
                // fails sets it, and later frames keep it, so the time runs from when the step was
                // reached.
                if (until_end_ < 0) until_end_ = clocks::real_time() + LONGEST_UNTIL;
                if (clocks::real_time() >= until_end_) end_early(now, "waited in vain: " + why);
                // False right after end_early(), which ends the play; otherwise the same line is
                // checked again before the next frame.
                return next_ < lines_.size();
            }
            until_end_ = -1;
        }
        // Moves on before take(), because a step that can't be taken sets next_ to the end itself.
        ++next_;
        if (!take(now)) return true;  // its effect takes frames
    }
    // A wait after the last line, or the pause after the last release, still gets its frames.
    return next_ < lines_.size() || clocks::real_time() < wait_end_;
}

// Returns true if the next line may follow within the same call of step(), and false if a frame
// has to pass first.
bool play_file::take(const line& in_line) {
    auto& [number, verb, subject, rest] = in_line;
    if (verb == "wait") {
        wait_end_ = clocks::real_time() + number_in(rest);
        return false;
    }
    if (verb == "key") {
        input::key_down(rest);
        input::key_up(rest);
        return false;
    }
    if (verb == "type") {
        input::type(rest);
        return false;
    }
    if (verb == "scene") {
        scenes::load(rest);
        return true;
    }
    if (verb == "shot") {
        std::error_code none;
        // The error code only keeps this from throwing, for instance on a file name without a
        // folder. Whether the picture was written is told by save_png().
        std::filesystem::create_directories(std::filesystem::path(rest).parent_path(), none);
        if (!renderer::save_png(rest)) fail(in_line, "no picture could be written to " + rest);
        return true;
    }
    if (verb == "expect") {
        std::string why;
        if (!check(in_line, why)) fail(in_line, why);
        return true;
    }
    // step() has already waited until the condition held, so nothing is left to do.
    if (verb == "until") return true;

    // What is left are the finger's ways.
    node* where = live_path::first(subject);
    if (!where) {
        end_early(in_line, format_text("there is no {}", subject));
        return true;
    }
    // A tap or a hold keeps both ends equal and is released where it was pressed; only a drag
    // changes to_ below.
    from_ = to_ = live_path::on_screen(*where);
    moves_ = moves_left_ = 0;
    // Zero lies in the past, so without a hold the finger is lifted as soon as its moves are done.
    hold_end_ = 0;
    std::string_view more = rest;
    std::string_view how = take_word(more);
    if (verb == "hold") hold_end_ = clocks::real_time() + number_in(more);
    if (verb == "drag") {
        moves_ = moves_left_ = DRAG_MOVES;
        if (how == "to") {
            node* there = live_path::first(more);
            if (!there) {
                end_early(in_line, format_text("there is no {}", more));
                return true;
            }
            to_ = live_path::on_screen(*there);
        } else {
            // x has to be taken first, as this leaves y in `more`. At 2 pixels per unit, `by 10
            // -50` ends 20 pixels to the right and 100 down.
            double x = number_in(take_word(more)), y = number_in(more);
            to_ = from_ + vec2{static_cast<float>(x), static_cast<float>(y)} * canvas::pixels_per_unit();
        }
    }
    input::touch_down(0, from_);
    is_down_ = true;
    return false;
}

// Does one thing per frame. A drag of 12 moves goes 1/12 of the way in the first call and reaches
// to_ exactly in the twelfth, where the factor is 0; the thirteenth call lifts the finger.
void play_file::move_finger() {
    if (moves_left_ > 0) {
        --moves_left_;
        input::touch_move(
            0, to_ + (from_ - to_) * (static_cast<float>(moves_left_) / static_cast<float>(moves_)));
    } else if (clocks::real_time() >= hold_end_) {
        input::touch_up(0, to_);
        is_down_ = false;
        wait_end_ = clocks::real_time() + 2.0 / 60;  // what it did shows in the next frame
    }
}

// Fills out_why even when the check holds, so it means something only after a false result.
bool play_file::check(const line& in_line, std::string& out_why) const {
    auto found = live_path::all(in_line.subject);
    std::string_view more = in_line.rest;
    std::string_view how = take_word(more);
    std::string wanted = unquoted(more);
    // This and `count` come before the test for an empty result, because both can be met by a path
    // that finds nothing.
    if (how == "gone") {
        out_why = format_text("{} is still there", in_line.subject);
        return found.empty();
    }
    if (how == "count") {
        out_why = format_text("{} counts {}, not {}", in_line.subject, found.size(), wanted);
        return static_cast<double>(found.size()) == number_in(wanted);
    }
    if (found.empty()) {
        out_why = format_text("there is no {}", in_line.subject);
        return false;
    }
    if (how.empty()) return true;
    // If several nodes match, only the first one's text is compared.
    std::string said = live_path::readable_text(*found.front());
    out_why = format_text("{} says \"{}\", not \"{}\"", in_line.subject, said, wanted);
    return how == "has" ? said.find(wanted) != std::string::npos : said == wanted;
}
