/*
 * Converts numbers to text and back with std::to_chars and std::from_chars, and rounds them.
 * Reading trims the text, adapts what from_chars would refuse, such as a plus sign or commas, and
 * stores the number only once the whole text is accepted. decimal_text rounds the decimal digits a
 * reader would see instead of the binary value.
 */
#include "engine/base/numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "engine/base/texts.h"

namespace {

template <class T>
std::string general_text(T in_number, int in_precision) {
    if (std::isnan(in_number)) return "NaN";
    if (std::isinf(in_number)) return in_number < 0 ? "-Infinity" : "Infinity";
    char text[32];
    char* end =
        std::to_chars(text, text + sizeof text, in_number, std::chars_format::general, in_precision).ptr;
    std::replace(text, end, 'e', 'E');
    return {text, end};
}

template <class T>
bool read_integer(std::string_view in_text, T& inout_number) {
    std::string_view digits = trimmed(in_text);
    // from_chars takes a minus but no plus. In "+-5" the plus stays, so that it fails instead of
    // reading as -5.
    if (digits.starts_with('+') && !digits.starts_with("+-")) digits.remove_prefix(1);
    T number;
    auto read = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (read.ec != std::errc{} || read.ptr != digits.data() + digits.size()) return false;
    inout_number = number;
    return true;
}

// Removes thousands separators: commas after the first digit and before the point or the exponent.
std::string without_commas(std::string_view in_number) {
    std::string left;
    bool is_in_integer_part = true;
    for (char each : in_number) {
        if (each == '.' || each == 'e' || each == 'E') is_in_integer_part = false;
        // Looks at the text kept so far: "1,234.5" becomes "1234.5", while the comma of ",5" stays
        // and makes parsing fail.
        bool is_between_digits =
            is_in_integer_part && !left.empty() && left.back() >= '0' && left.back() <= '9';
        if (each != ',' || !is_between_digits) left += each;
    }
    return left;
}

template <class T>
bool read_real(std::string_view in_text, T& inout_number) {
    std::string_view digits = trimmed(in_text);
    if (digits == "NaN") return inout_number = std::numeric_limits<T>::quiet_NaN(), true;
    if (digits == "Infinity") return inout_number = std::numeric_limits<T>::infinity(), true;
    if (digits == "-Infinity") return inout_number = -std::numeric_limits<T>::infinity(), true;
    // from_chars would also take "inf" and "nan" in any case; only the spellings above are
    // allowed.
    if (digits.find_first_not_of("0123456789+-.,eE") != std::string_view::npos) return false;
    if (digits.starts_with('+') && !digits.starts_with("+-")) digits.remove_prefix(1);
    std::string joined;
    // joined is declared outside this statement because digits goes on pointing into it.
    if (digits.find(',') != std::string_view::npos) digits = joined = without_commas(digits);

    const char* end = digits.data() + digits.size();
    T number;
    auto read = std::from_chars(digits.data(), end, number);
    if (read.ptr != end || read.ec == std::errc::invalid_argument) return false;
    if (read.ec == std::errc::result_out_of_range) {
        // Overflow or underflow: a wider type tells which.
        long double wide = 1;
        // For a float, "1e-50" leaves wide below 1 and becomes 0, while "1e50" is refused. Text
        // out of even this range leaves wide at 1 and is refused.
        std::from_chars(digits.data(), end, wide);
        if (std::abs(wide) >= 1) return false;
        number = 0;
    }
    inout_number = number;
    return true;
}

constexpr double POWERS_OF_TEN[] = {1e0, 1e1, 1e2,  1e3,  1e4,  1e5,  1e6,  1e7,
                                    1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15};
// Exponents are clamped, so a negative number of decimals rounds to whole numbers.
double power_of_ten(int in_exponent) { return POWERS_OF_TEN[std::clamp(in_exponent, 0, 15)]; }

}  // namespace

std::string number_text(float in_number) { return general_text(in_number, 7); }
std::string number_text(double in_number) { return general_text(in_number, 15); }

std::string decimal_text(float in_number, int in_decimals) {
    return decimal_text(in_number, in_decimals, in_decimals);
}

std::string decimal_text(float in_number, int in_least_decimals, int in_most_decimals) {
    if (!std::isfinite(in_number)) return number_text(in_number);
    // From here on the float's exact value is printed; below, digits after the seventh become
    // zeros: 123456789 without decimals gives 123456800.
    if (std::abs(in_number) >= 1e9f) {
        char wholes[64];
        char* end = std::to_chars(wholes, wholes + sizeof wholes, in_number, std::chars_format::fixed,
                                  in_least_decimals)
                        .ptr;
        return {wholes, end};
    }
    // Rounds the seven significant digits, "1.234568e+02", in integer arithmetic.
    char seen[16];
    char* end =
        std::to_chars(seen, seen + sizeof seen, std::abs(in_number), std::chars_format::scientific, 6).ptr;
    // Covers the point with the first digit, so that the seven digits lie together from index 1.
    seen[1] = seen[0];
    int64_t digits = 0;
    std::from_chars(seen + 1, seen + 8, digits);
    int exponent = 0;
    std::from_chars(seen + 9 + (seen[9] == '+'), end, exponent);
    // For 2.675 with two decimals, digits is 2675000 and exponent 0, so 4 digits must go. Three
    // are cut off, leaving 2675, and the last is rounded: (2675 + 5) / 10 = 268.
    int to_drop = 6 - exponent - in_most_decimals;
    for (; to_drop < 0; ++to_drop) digits *= 10;
    for (; to_drop > 1; --to_drop) digits /= 10;
    if (to_drop == 1) digits = (digits + 5) / 10;

    // One digit must stand before the point: 0.05 with two decimals gives 5, padded to "005" and
    // shown as "0.05". A negative value that rounds to 0 loses its minus.
    std::string text = padded_text(in_number < 0 ? -digits : digits, in_most_decimals + 1);
    text.insert(text.size() - static_cast<size_t>(in_most_decimals), 1, '.');
    for (int i = in_least_decimals; i < in_most_decimals && text.back() == '0'; ++i) text.pop_back();
    if (text.back() == '.') text.pop_back();
    return text;
}

std::string padded_text(int64_t in_number, int in_digits) {
    std::string text = std::to_string(in_number);
    // The sign is not counted as a digit: -7 in three digits gives "-007".
    size_t start = in_number < 0 ? 1 : 0;
    size_t digits = text.size() - start;
    if (digits < static_cast<size_t>(in_digits))
        text.insert(start, static_cast<size_t>(in_digits) - digits, '0');
    return text;
}

std::string grouped_text(std::string_view in_digits, std::string_view in_mark) {
    std::string text;
    for (size_t i = 0; i < in_digits.size(); ++i) {
        // Counts from the right, so marks precede indices 1 and 4 of "1234567". The input must be
        // bare digits, because a sign would be counted too.
        if (i > 0 && (in_digits.size() - i) % 3 == 0) text += in_mark;
        text += in_digits[i];
    }
    return text;
}

bool read_number(std::string_view in_text, int32_t& inout_number) {
    return read_integer(in_text, inout_number);
}
bool read_number(std::string_view in_text, int64_t& inout_number) {
    return read_integer(in_text, inout_number);
}
bool read_number(std::string_view in_text, float& inout_number) { return read_real(in_text, inout_number); }
bool read_number(std::string_view in_text, double& inout_number) { return read_real(in_text, inout_number); }

float rounded_even(float in_number, int in_decimals) {
    float power = static_cast<float>(power_of_ten(in_decimals));
    // nearbyint follows the current rounding mode, by default half to even: 2.5 gives 2 and 3.5
    // gives 4.
    return std::nearbyint(in_number * power) / power;
}

double rounded_even(double in_number, int in_decimals) {
    // A double this large has no fraction left to round.
    if (std::abs(in_number) >= 1e16) return in_number;
    return std::nearbyint(in_number * power_of_ten(in_decimals)) / power_of_ten(in_decimals);
}

double rounded_away(double in_number, int in_decimals) {
    if (std::abs(in_number) >= 1e16) return in_number;
    return std::round(in_number * power_of_ten(in_decimals)) / power_of_ten(in_decimals);
}
