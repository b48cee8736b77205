/*
 * Splits a text into lines and each line into words, which are views into that text rather than
 * copies; every next() replaces the words of the line before.
 */
#include "engine/motion/word_lines.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/base/texts.h"

bool word_lines::next() {
    words_.clear();
    while (words_.empty() && !rest_.empty()) {
        std::string_view line = take_until(rest_, '\n');
        ++line_;
        for (size_t at = 0; at < line.size();) {
            size_t stop = line[at] == ',' ? at + 1 : std::min(line.find_first_of(" \t\r,", at), line.size());
            std::string_view word = line.substr(at, stop - at);
            // Only a lone # starts a comment, so "#fff" stays a word.
            if (word == "#") break;
            if (!word.empty()) words_.push_back(word);
            // An empty word means that a separator stands here, which is stepped over.
            at = word.empty() ? at + 1 : stop;
        }
    }
    return !words_.empty();
}

std::string_view word_lines::operator[](size_t in_place) const {
    return in_place < words_.size() ? words_[in_place] : std::string_view();
}

void word_lines::report_error(std::string_view in_what) const {
    log_error("motion", "{}:{}: {}", file_, line_, in_what);
}
