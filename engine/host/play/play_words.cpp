/*
 * Splits a line at blanks outside quotes and hands out the words in order. Errors only clear a
 * flag, so parsers can read on and the caller tests is_valid() once at the end.
 */
#include "engine/host/play/play_words.h"

#include "engine/base/numbers.h"

namespace {
// Needs a quote at both ends: `"Buy now"` loses them, `"Buy now"/price` keeps them.
std::string without_quotes(std::string in_text) {
    bool is_quoted = in_text.size() > 1 && in_text.front() == '"' && in_text.back() == '"';
    return is_quoted ? in_text.substr(1, in_text.size() - 2) : in_text;
}
}  // namespace

play_words::play_words(std::string_view in_line) {
    bool is_quoted = false, is_in_word = false;
    for (char each : in_line) {
        if (each == '"') is_quoted = !is_quoted;
        // The carriage return counts as a blank for files with Windows line ends.
        bool is_blank = !is_quoted && (each == ' ' || each == '\t' || each == '\r');
        if (!is_blank && !is_in_word) words_.emplace_back();
        if (!is_blank) words_.back() += each;
        is_in_word = !is_blank;
    }
    is_valid_ = !is_quoted;
}

std::string_view play_words::peek() const { return is_at_end() ? std::string_view() : words_[next_]; }

bool play_words::skip(std::string_view in_word) {
    if (peek() != in_word) return false;
    ++next_;
    return true;
}

void play_words::require(std::string_view in_word) {
    if (!skip(in_word)) invalidate();
}

std::string play_words::word() {
    if (!is_at_end()) return words_[next_++];
    invalidate();
    return {};
}

std::string play_words::text() { return without_quotes(word()); }

double play_words::number() {
    double number = 0;
    if (!read_number(word(), number)) invalidate();
    return number;
}

std::string play_words::rest() {
    // Joins with one blank each, and needs at least one word.
    std::string all = word();
    while (!is_at_end()) all += " " + word();
    return without_quotes(all);
}
