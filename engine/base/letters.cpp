/*
 * Classifies code points and maps them to upper case, mostly by binary search in range tables. The
 * text overload decodes each code point, maps it and encodes it again.
 */
#include "engine/base/letters.h"

#include <algorithm>
#include <iterator>

#include "engine/base/utf8.h"

namespace {

struct letter_range {
    char32_t first, last;
};
// Every step-th code point of a range, with the offset to its upper case.
struct capital_run {
    char32_t first, last, step;
    int32_t away;
};

#include "engine/base/letter_tables.inc"

template <class T, size_t N>
const T* find_range(const T (&in_ranges)[N], char32_t in_code) {
    // Finds the first range that ends at or after the code, so ranges must be sorted and must not
    // overlap; a code in a gap fails the check on first.
    auto found = std::lower_bound(in_ranges, in_ranges + N, in_code, [](const T& in_range, char32_t in_code) {
        return in_range.last < in_code;
    });
    return found != in_ranges + N && found->first <= in_code ? found : nullptr;
}

}  // namespace

bool is_letter(char32_t in_code) { return find_range(LETTERS, in_code); }
bool is_number(char32_t in_code) { return find_range(NUMBERS, in_code); }

bool is_white_space(char32_t in_code) {
    if (in_code < 0x80) return in_code == ' ' || (in_code >= '\t' && in_code <= '\r');
    return std::u32string_view(U"\u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000").find(in_code) !=
               std::u32string_view::npos ||
           (in_code >= 0x2000 && in_code <= 0x200B);
}

char32_t upper_case(char32_t in_code) {
    if (in_code < 0x80) return in_code >= 'a' && in_code <= 'z' ? in_code - 32 : in_code;
    const capital_run* run = find_range(CAPITALS, in_code);
    // In a run with step 2 from 0x101, 0x103 is mapped but 0x102 is left alone.
    bool is_in_run = run && (in_code - run->first) % run->step == 0;
    // A negative offset wraps around as unsigned: 0x101 with an offset of -1 gives 0x100.
    return is_in_run ? in_code + static_cast<char32_t>(run->away) : in_code;
}

std::string upper_case(std::string_view in_text) {
    std::string text;
    text.reserve(in_text.size());
    while (!in_text.empty()) append_code_point(text, upper_case(take_code_point(in_text)));
    return text;
}
