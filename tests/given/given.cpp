/*
 * Keeps the set-ups by name and runs one from a line of text. Registrations fill a map during
 * static initialisation, and a play file's `given` step or a direct call then looks up the line's
 * first word. The other words go to the set-up in an object that records which were read and
 * whether a read failed, and that record is checked once the set-up returns.
 */
#include "tests/given/given.h"

#include <algorithm>
#include <map>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "engine/host/play/play_file.h"

namespace {
auto& given_set_ups() {
    // Being local, the map is built on first use, so registrations in other files can run in any
    // order.
    static std::map<std::string_view, bool (*)(given_words&)> set_ups;
    return set_ups;
}

const bool IS_GIVEN_STEP_REGISTERED =
    play_file::add_step("given", [](play_words& in_words) -> play_file::action {
        // The set-up runs when the action is called, not when the step is read.
        return [line = in_words.rest()](play_file&) { return given(line); };
    });
}  // namespace

given_registration::given_registration(std::string_view in_name, bool (*in_set_up)(given_words&)) {
    // A name that is already taken keeps its first set-up, as emplace does not overwrite.
    given_set_ups().emplace(in_name, in_set_up);
}

bool given(std::string_view in_line) {
    auto all = split(in_line, " ");
    // Repeated spaces would otherwise leave empty words that shift the positions.
    std::erase(all, "");
    auto found = all.empty() ? given_set_ups().end() : given_set_ups().find(all.front());
    if (found == given_set_ups().end()) {
        log_error("given", "unknown set-up: {}", in_line);
        return false;
    }
    given_words words({all.begin() + 1, all.end()});
    bool is_done = found->second(words);
    // This comes first, so a set-up that gives up before reading all its words is reported here,
    // not as failed.
    if (!words.is_valid())
        log_error("given", "missing, unreadable or unused word in: {}", in_line);
    else if (!is_done)
        log_error("given", "failed: {}", in_line);
    return is_done && words.is_valid();
}

given_words::given_words(std::vector<std::string> in_words)
    : words_(std::move(in_words)), is_read_(words_.size()) {}

std::string given_words::text(int in_position) {
    if (in_position < 0 || in_position >= count()) {
        // The set-up carries on with an empty text, and the error surfaces in is_valid.
        has_error_ = true;
        return {};
    }
    is_read_[in_position] = true;
    return words_[in_position];
}

int given_words::integer(int in_position) {
    int number = 0;
    if (!read_number(text(in_position), number)) has_error_ = true;
    return number;
}

int given_words::position_of(std::string_view in_word) {
    // Only the first match is marked, so a repeated name stays unread and fails the line.
    auto found = std::ranges::find(words_, in_word);
    if (found == words_.end()) return -1;
    int position = static_cast<int>(found - words_.begin());
    is_read_[position] = true;
    return position;
}

std::string given_words::text(std::string_view in_name, std::string_view in_default) {
    int position = position_of(in_name);
    // In `202 lv 10` the name is at 1 and its value at 2. A name without a value is an error, not
    // the default.
    return position < 0 ? std::string(in_default) : text(position + 1);
}

int given_words::integer(std::string_view in_name, int in_default) {
    int position = position_of(in_name);
    return position < 0 ? in_default : integer(position + 1);
}

bool given_words::has(std::string_view in_flag) { return position_of(in_flag) >= 0; }

bool given_words::is_first_of(int in_position, std::string_view in_first, std::string_view in_second) {
    const std::string word = text(in_position);
    if (word != in_first && word != in_second) has_error_ = true;
    return word == in_first;
}

bool given_words::is_valid() const { return !has_error_ && std::ranges::count(is_read_, false) == 0; }
