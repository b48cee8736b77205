/*
 * Converts colours to and from hexadecimal text, accepting six or eight digits and writing eight.
 */
#include "engine/base/color.h"

#include <charconv>
#include <cstdio>

bool color::read(std::string_view in_text, color& inout_color) {
    if (in_text.empty() || in_text[0] != '#' || (in_text.size() != 7 && in_text.size() != 9)) return false;
    uint32_t bytes = 0;
    const char* end = in_text.data() + in_text.size();
    auto read = std::from_chars(in_text.data() + 1, end, bytes, 16);
    // from_chars stops at the first character that is no hex digit without reporting an error, so
    // "#12345G" is caught by the end check.
    if (read.ec != std::errc{} || read.ptr != end) return false;
    // "#FF800080" splits into FF8000 and an alpha of 128 / 255.
    inout_color = in_text.size() == 7 ? from_bytes(bytes)
                                      : from_bytes(bytes >> 8, static_cast<float>(bytes & 255) / 255);
    return true;
}

std::string color::text() const {
    char digits[10];
    std::snprintf(digits, sizeof digits, "#%02X%02X%02X%02X", byte(r), byte(g), byte(b), byte(a));
    return digits;
}
