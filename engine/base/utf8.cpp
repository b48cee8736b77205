/*
 * Converts between UTF-8 and code points. The other functions loop over take_code_point() and
 * append_code_point(), which hold the encoding rules. Malformed input gives UNREADABLE and uses up
 * one byte, so the loops always get to the end.
 */
#include "engine/base/utf8.h"

char32_t take_code_point(std::string_view& inout_text) {
    // Reads 0 past the end, which is no continuation byte, so a sequence that is cut off fails
    // like a broken one.
    auto byte = [&](size_t i) {
        return i < inout_text.size() ? static_cast<unsigned char>(inout_text[i]) : 0u;
    };
    char32_t code = byte(0);
    size_t length = code < 0x80   ? 1
                    : code < 0xC0 ? 0
                    : code < 0xE0 ? 2
                    : code < 0xF0 ? 3
                    : code < 0xF8 ? 4
                                  : 0;
    if (length > 1) {
        // Strips the length marker from the first byte: for length 3 the mask is 0x0F.
        code &= 0x7Fu >> length;
        for (size_t i = 1; i < length; ++i) {
            // Setting the length to 0 marks the failure and ends the loop as well.
            if ((byte(i) & 0xC0) != 0x80) length = 0;
            code = code << 6 | (byte(i) & 0x3F);
        }
        // Refuses codes written longer than necessary: the bytes C0 80 decode to 0, below the 0x80
        // that two bytes require.
        constexpr char32_t SMALLEST[] = {0, 0, 0x80, 0x800, 0x10000};
        if (code < SMALLEST[length] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) length = 0;
    }
    inout_text.remove_prefix(length ? length : 1);
    return length ? code : UNREADABLE;
}

void append_code_point(std::string& inout_text, char32_t in_code) {
    auto add = [&](char32_t in_byte) { inout_text += static_cast<char>(in_byte); };
    if (in_code > 0x10FFFF || (in_code >= 0xD800 && in_code < 0xE000)) in_code = UNREADABLE;
    if (in_code < 0x80) return add(in_code);
    // 0xE9 becomes C3 A9: the upper bits 3 go into the first byte, the lower six, 0x29, into the
    // last.
    if (in_code < 0x800) {
        add(0xC0 | in_code >> 6);
    } else {
        if (in_code < 0x10000) {
            add(0xE0 | in_code >> 12);
        } else {
            add(0xF0 | in_code >> 18);
            add(0x80 | (in_code >> 12 & 0x3F));
        }
        add(0x80 | (in_code >> 6 & 0x3F));
    }
    add(0x80 | (in_code & 0x3F));
}

std::u32string code_points(std::string_view in_text) {
    std::u32string codes;
    codes.reserve(in_text.size());
    while (!in_text.empty()) codes += take_code_point(in_text);
    return codes;
}

std::string utf8_of(std::u32string_view in_codes) {
    std::string text;
    text.reserve(in_codes.size());
    for (char32_t each : in_codes) append_code_point(text, each);
    return text;
}

bool is_utf8(std::string_view in_text) {
    while (!in_text.empty()) {
        size_t before = in_text.size();
        // A failed decode uses exactly one byte, which tells it from the same code point properly
        // encoded in several.
        if (take_code_point(in_text) == UNREADABLE && before - in_text.size() == 1) return false;
    }
    return true;
}

int utf16_length(std::string_view in_text) {
    int units = 0;
    while (!in_text.empty()) units += take_code_point(in_text) < 0x10000 ? 1 : 2;
    return units;
}

size_t utf16_position(std::string_view in_text, int in_units) {
    std::string_view rest = in_text;
    while (!rest.empty()) {
        std::string_view before = rest;
        in_units -= take_code_point(rest) < 0x10000 ? 1 : 2;
        // A position in the middle of a surrogate pair falls back to the start of its letter, and
        // one beyond the text gives the text's size.
        if (in_units < 0) return in_text.size() - before.size();
    }
    return in_text.size();
}
