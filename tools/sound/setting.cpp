/*
 * Splits one line into a keyword, positional values and name=value pairs, then turns them into
 * numbers or pitches on request. A lookup by name marks the pair it finds as used, and a failed
 * conversion prints a message and clears the validity flag. So check() belongs after the caller's
 * last lookup: it reports the pairs that are still unmarked.
 */
#include "tools/sound/setting.h"

#include <charconv>
#include <iostream>
#include <sstream>

setting::setting(std::string in_location, std::string_view in_line) : location_(std::move(in_location)) {
    std::istringstream line{std::string(in_line)};
    line >> word_;
    if (word_.starts_with('#')) word_.clear();
    if (word_.empty()) return;
    for (std::string each; line >> each;) {
        // The first '=' splits, so "a=b=c" has the name "a" and the value "b=c".
        size_t equals = each.find('=');
        if (equals == each.npos)
            values_.push_back(each);
        else
            named_.push_back({each.substr(0, equals), each.substr(equals + 1)});
    }
}

std::string setting::text(size_t in_position) const {
    return in_position < values_.size() ? values_[in_position] : std::string();
}

double setting::number(size_t in_position, double in_default) {
    return in_position < values_.size() ? read(values_[in_position]) : in_default;
}

double setting::number(std::string_view in_name, double in_default) {
    auto* found = find(in_name);
    return found ? read(*found) : in_default;
}

double setting::pitch(std::string_view in_name, double in_default) {
    auto* found = find(in_name);
    if (!found) return in_default;
    double pitch = read_pitch(*found);
    if (pitch < 0) fail(*found + " is not a note");
    return pitch;
}

const std::string* setting::find(std::string_view in_name) {
    for (auto& each : named_) {
        // A repeated name finds its first pair; the second stays unused, and check() reports it.
        if (each.name == in_name) return each.is_used = true, &each.value;
    }
    return nullptr;
}

double setting::read(const std::string& in_text) {
    double number = 0;
    auto [end, error] = std::from_chars(in_text.data(), in_text.data() + in_text.size(), number);
    // from_chars stops at the first character it can't use, so the end is compared too: "12ms"
    // parses as 12 but fails.
    if (error != std::errc() || end != in_text.data() + in_text.size()) fail(in_text + " is not a number");
    return number;
}

bool setting::fail(std::string_view in_message) {
    std::cerr << location_ << ": " << in_message << "\n";
    return is_valid_ = false;
}

bool setting::check() {
    for (auto& each : named_) {
        if (!each.is_used) fail(word_ + " has no option " + each.name);
    }
    return is_valid_;
}

double read_pitch(std::string_view in_text) {
    constexpr int STEPS[] = {9, 11, 0, 2, 4, 5, 7};  // from a to g, in the octave that begins with c
    if (in_text.size() < 2 || in_text[0] < 'a' || in_text[0] > 'g') return -1;
    int pitch = STEPS[in_text[0] - 'a'];
    size_t at = 1;
    if (in_text[at] == '#')
        ++pitch, ++at;
    else if (in_text[at] == 'b')
        --pitch, ++at;
    // For "a#" the size test ends the condition before in_text[2] is read.
    if (at + 1 != in_text.size() || in_text[at] < '0' || in_text[at] > '9') return -1;
    // "f#5" gives 5 + 1 + 12 * 6 = 78. The lowest note, "cb0", gives 11, so a negative result
    // can't be a note.
    return pitch + 12 * (in_text[at] - '0' + 1);
}
