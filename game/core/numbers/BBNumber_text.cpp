/*
 * Turns numbers into the short text that players see and reads such text back. ToString() splits
 * the exponent into groups of three digits, which bb_suffix() names, and bb_group() is the inverse
 * of that naming. Reading tries the form with an exponent, then the form with a suffix, and
 * bb_read_text() joins both for the constructor and for value(). The archive uses value() for
 * writing as well as reading, with every digit only if it is exact.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/archive.h"
#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "game/core/numbers/BBNumber.h"
#include "game/device/lang/util_lang.h"

namespace {

constexpr std::string_view BB_BASE_SYMBOLS = "KMBT";  // for the first groups of three digits; letters follow

// "a" to "z", "aa" to "az", "ba": like spreadsheet columns.
std::string bb_suffix(int64_t in_group) {
    if (in_group <= 0) return {};
    auto base_count = static_cast<int64_t>(BB_BASE_SYMBOLS.size());
    if (in_group <= base_count) return {BB_BASE_SYMBOLS[static_cast<size_t>(in_group - 1)]};
    std::string letters;
    // Letters count from 1 and have no zero, hence the minus one in each step. Group 5 is "a", 30
    // is "z" and 31 is "aa". The last letter comes first, so the text is reversed afterwards.
    for (int64_t rest = in_group - base_count; rest > 0; rest = (rest - 1) / 26)
        letters += static_cast<char>('a' + (rest - 1) % 26);
    std::reverse(letters.begin(), letters.end());
    return letters;
}

// Returns -1 for an invalid suffix.
int64_t bb_group(std::string_view in_suffix) {
    if (in_suffix.empty()) return 0;
    // Only a single capital can be a base symbol; several letters must all be lower case.
    size_t base = in_suffix.size() == 1 ? BB_BASE_SYMBOLS.find(in_suffix[0]) : std::string_view::npos;
    if (base != std::string_view::npos) return static_cast<int64_t>(base) + 1;
    constexpr size_t MOST_LETTERS = 8;  // far beyond any reachable number
    if (in_suffix.size() > MOST_LETTERS) return -1;
    int64_t letters = 0;
    for (char each : in_suffix) {
        if (each < 'a' || each > 'z') return -1;
        // "ab" gives 1 * 26 + 2 = 28, and the four base symbols make it group 32.
        letters = letters * 26 + (each - 'a' + 1);
    }
    return letters + static_cast<int64_t>(BB_BASE_SYMBOLS.size());
}

// "1.5E10", whose exponent may be larger than a double's.
bool bb_read_exponent_form(std::string_view in_text, BBNumber& out_value) {
    size_t mark = in_text.find_first_of("eE");
    double significand = 0;
    int64_t exponent = 0;
    if (mark == std::string_view::npos || !read_number(in_text.substr(0, mark), significand) ||
        !read_number(in_text.substr(mark + 1), exponent))
        return false;
    if (!std::isfinite(significand)) return false;
    out_value = BBNumber(significand, static_cast<double>(exponent));
    return true;
}

bool bb_read_letter_form(std::string_view in_text, BBNumber& out_value) {
    // The search returns npos without a digit, and adding one wraps it to 0.
    size_t end = in_text.find_last_of("0123456789") + 1;  // 0 without any digit
    int64_t group = bb_group(in_text.substr(end));
    double number = -1;
    // Written as a negation so that NaN is refused along with negative numbers.
    if (group < 0 || !read_number(in_text.substr(0, end), number) || !(number >= 0)) return false;
    // Each group is worth three powers of ten: "1.5K" is 1.5 with exponent 3.
    out_value = BBNumber(number, 3.0 * static_cast<double>(group));
    return true;
}

// Leaves the value unchanged if the text is not a number.
bool bb_read_text(std::string_view in_text, BBNumber& inout_value) {
    // A comma counts as a decimal mark, so "1,5K" is 1500.
    std::string text = replaced(trimmed(in_text), ",", ".");
    if (!bb_read_exponent_form(text, inout_value) && !bb_read_letter_form(text, inout_value)) return false;
    inout_value.significand = rounded_even(inout_value.significand, 13);  // drops parsing noise
    return true;
}

}  // namespace

BBNumber::BBNumber(std::string_view in_text) { bb_read_text(in_text, *this); }

std::string BBNumber::ToString() const {
    if (IsNaN(*this)) return "NaN";
    if (IsInfinity(*this)) return significand <= 0 ? "-Infinity" : "Infinity";
    if (exponent < 0) return number_text(static_cast<float>(*this));

    // The displayed value is rounded in single precision.
    auto digits = static_cast<int64_t>(std::min(exponent, 1e15));
    // The remainder of the exponent decides how many digits stand before the mark: 1.5e4 shows 15
    // and group 1, "15K". The cap above keeps the cast to an integer in range.
    constexpr float POWERS[] = {1, 10, 100};
    float value = static_cast<float>(std::abs(significand)) * POWERS[digits % 3];
    float whole = std::floor(value);
    int hundredths = static_cast<int>(std::nearbyint((value - whole) * 100));
    // Hundredths can round up to a full unit: 1.999 gives 100 of them and must show as 2.
    if (hundredths == 100) whole += 1, hundredths = 0;

    std::string text = significand < 0 ? "-" : "";
    text += std::to_string(static_cast<int>(whole));
    if (hundredths > 0) {
        text += util_lang::str_mark_decimal_point(util_lang::current());
        text += static_cast<char>('0' + hundredths / 10);
        // A trailing zero is dropped: 50 hundredths show as ".5", but 5 show as ".05".
        if (hundredths % 10 > 0) text += static_cast<char>('0' + hundredths % 10);
    }
    return text + bb_suffix(digits / 3);
}

std::string BBNumber::str_debug() const {
    return format_text("value {0} / sig {1} / exp {2}", ToString(), significand, exponent);
}

void BBNumber::value(archive& a) {
    std::string text = "0";
    // NaN and infinity are written as "0", since the reader accepts only finite numbers.
    if (!IsNaN(*this) && !IsInfinity(*this))
        text = a.is_exact() ? format_text("{}E{}", number_text(significand), static_cast<int64_t>(exponent))
                            : ToString();
    a.value(text);
    if (!a.is_reading()) return;
    *this = {};
    // A signed number with a suffix reads as zero; any other invalid text is an error.
    std::string_view amount = trimmed(text);
    BBNumber unsigned_amount;
    // Empty text is accepted as zero.
    if (amount.empty() || bb_read_text(amount, *this)) return;
    // The number after the minus sign is parsed only to see whether it is valid; its value is
    // discarded and this number stays zero. A strict archive refuses it too.
    if (a.is_strict() || amount[0] != '-' || !bb_read_text(amount.substr(1), unsigned_amount))
        a.refuse("is not a number");
}
