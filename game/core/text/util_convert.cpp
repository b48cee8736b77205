/*
 * Converts text to numbers, strings and flags, with a fallback for text that can't be used. The
 * versions that take a list fetch one entry and hand it to the version for a single text. An index
 * outside the list yields an empty text, so a missing entry and an empty one give the same result.
 */
#include "game/core/text/util_convert.h"

#include "engine/base/letters.h"
#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "game/core/numbers/decimal.h"

namespace {

// The default is a local copy that doubles as the target, so this relies on read_number leaving it
// alone when it fails.
template <class T>
T convert_number(std::string_view in_text, T in_default) {
    read_number(in_text, in_default);
    return in_default;
}

std::string_view convert_text_at(const text_list& in_texts, int in_index) {
    bool is_there = in_index >= 0 && in_index < static_cast<int>(in_texts.size());
    // The view points at the list's own text, so use it while the list exists; the callers below
    // convert it at once.
    return is_there ? std::string_view(in_texts[in_index]) : std::string_view();
}

}  // namespace

int convert_to_int(std::string_view in_text, int in_default) { return convert_number(in_text, in_default); }
int64_t convert_to_long(std::string_view in_text, int64_t in_default) {
    return convert_number(in_text, in_default);
}
float convert_to_float(std::string_view in_text, float in_default) {
    return convert_number(in_text, in_default);
}
double convert_to_double(std::string_view in_text, double in_default) {
    return convert_number(in_text, in_default);
}
decimal convert_to_decimal(std::string_view in_text, const decimal& in_default) {
    decimal number = in_default;
    // The result can be ignored, because read leaves number at the default if it fails.
    decimal::read(in_text, number);
    return number;
}
std::string convert_to_string(std::string_view in_text, std::string_view in_default) {
    return std::string(in_text.empty() ? in_default : in_text);
}
// Only the number 1 is true. Words such as "TRUE" are not numbers, fall back to -1 and give false;
// read_flag is for those.
bool convert_to_bool(std::string_view in_text) { return convert_to_int(in_text, -1) == 1; }

// Rounds before the cast, which alone would cut 3.5 to 3: 2.5 gives 2 and 3.5 gives 4.
int64_t convert_to_long(float in_value) { return static_cast<int64_t>(rounded_even(in_value)); }

bool read_flag(std::string_view in_text, bool& inout_flag) {
    std::string word = upper_case(trimmed(in_text));
    // Case and outer blanks don't matter, but any other word, "1" included, leaves the flag
    // unchanged.
    if (word != "TRUE" && word != "FALSE") return false;
    inout_flag = word == "TRUE";
    return true;
}

int convert_to_int(const text_list& in_texts, int in_index, int in_default) {
    return convert_to_int(convert_text_at(in_texts, in_index), in_default);
}
int64_t convert_to_long(const text_list& in_texts, int in_index, int64_t in_default) {
    return convert_to_long(convert_text_at(in_texts, in_index), in_default);
}
float convert_to_float(const text_list& in_texts, int in_index, float in_default) {
    return convert_to_float(convert_text_at(in_texts, in_index), in_default);
}
std::string convert_to_string(const text_list& in_texts, int in_index, std::string_view in_default) {
    return convert_to_string(convert_text_at(in_texts, in_index), in_default);
}
bool convert_to_bool(const text_list& in_texts, int in_index) {
    return convert_to_bool(convert_text_at(in_texts, in_index));
}
