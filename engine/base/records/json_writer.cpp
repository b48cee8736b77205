/*
 * Appends JSON to a buffer that is kept larger than its content. size_ marks the end of the
 * written part; finish cuts the buffer there and moves it out. A stack of terminators tells lists,
 * maps and records apart, and the last written character decides whether a comma is due.
 */
#include "engine/base/records/json_writer.h"

#include <array>
#include <charconv>
#include <cmath>

namespace {

// Differs from "}" so that close can tell a map from a record. It stays on the stack and is not
// written to the text.
constexpr char MAP_END = 'm';

// For each character: 0 if it needs no escape, else what follows the backslash.
constexpr auto JSON_ESCAPES = [] {
    // Bytes from 128 up keep 0, so UTF-8 text passes through unchanged.
    std::array<char, 256> escapes{};
    for (int i = 0; i < 32; ++i) escapes[i] = 'u';
    escapes['\n'] = 'n';
    escapes['\r'] = 'r';
    escapes['\t'] = 't';
    escapes['"'] = '"';
    escapes['\\'] = '\\';
    return escapes;
}();

}  // namespace

std::string json_writer::finish() {
    text_.resize(is_refused() ? 0 : size_);
    return std::move(text_);
}

// Grows the buffer in large steps, because most writes are tiny.
char* json_writer::reserve(size_t in_size) {
    // Leaves size_ alone: the caller adds what it wrote. The pointer holds until the buffer grows
    // again.
    if (text_.size() - size_ < in_size) text_.resize(text_.size() * 2 + in_size + 1000);
    return text_.data() + size_;
}

void json_writer::put(char in_char) {
    *reserve(1) = in_char;
    ++size_;
}

void json_writer::put(std::string_view in_text) {
    in_text.copy(reserve(in_text.size()), in_text.size());
    size_ += in_text.size();
}

// Writes a value, quoted if it is a map key.
void json_writer::put_value(std::string_view in_value) {
    if (is_key_) put('"');
    put(in_value);
    if (is_key_) put('"');
}

template <class T>
void json_writer::put_integer(T in_number) {
    if (is_key_) put('"');
    char* digits = reserve(24);
    size_ += static_cast<size_t>(std::to_chars(digits, digits + 24, in_number).ptr - digits);
    if (is_key_) put('"');
}

template <class T>
void json_writer::put_real(T in_number) {
    // JSON has no such numbers, so they become strings. These carry their own quotes and bypass
    // put_value, which would quote a map key twice.
    if (std::isnan(in_number)) return put("\"NaN\"");
    if (std::isinf(in_number)) return put(in_number < 0 ? "\"-Infinity\"" : "\"Infinity\"");
    char digits[40];
    char* end = digits;
    // Keeps a decimal point on whole numbers, so 5 is written as "5.0". Below 1e15 the cast to
    // int64_t is exact.
    if (std::abs(in_number) < T(1e15) && in_number == std::trunc(in_number)) {
        end = std::to_chars(digits, digits + sizeof digits, static_cast<int64_t>(in_number)).ptr;
        *end++ = '.';
        *end++ = '0';
    } else {
        end = std::to_chars(digits, digits + sizeof digits, in_number).ptr;
    }
    put_value({digits, end});
}

void json_writer::text(std::string& inout_text) {
    put('"');
    std::string_view text = inout_text;
    size_t plain = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        char escape = JSON_ESCAPES[static_cast<unsigned char>(text[i])];
        if (!escape) continue;
        // Copies the run of plain characters before the escape in one step; plain is where the
        // next run starts.
        put(text.substr(plain, i - plain));
        put('\\');
        put(escape);
        if (escape == 'u') {
            put(text[i] < 16 ? "000" : "001");
            put("0123456789abcdef"[text[i] & 15]);
        }
        plain = i + 1;
    }
    put(text.substr(plain));
    put('"');
}

bool json_writer::none(bool in_is_none) {
    if (in_is_none) put("null");
    return in_is_none;
}

void json_writer::separate() {
    // A value ends in a quote, digit, letter or closing bracket, so an opening bracket here means
    // the container is still empty.
    if (text_[size_ - 1] != '{' && text_[size_ - 1] != '[') put(',');
}

void json_writer::open(char in_bracket, char in_end) {
    put(in_bracket);
    ends_ += in_end;
}

bool json_writer::open_record() { return open('{', '}'), true; }
size_t json_writer::open_list(size_t in_count) { return open('[', ']'), in_count; }
void json_writer::open_map() { open('{', MAP_END); }

bool json_writer::member(std::string_view in_name) {
    separate();
    // Room for two quotes and a colon. The name is not escaped, so it must hold no quote,
    // backslash or control character.
    char* to = reserve(in_name.size() + 3);
    *to++ = '"';
    to += in_name.copy(to, in_name.size());
    *to++ = '"';
    *to = ':';
    size_ += in_name.size() + 3;
    return true;
}

bool json_writer::next_key() {
    separate();
    // Stays set until next_item, so that a number or boolean written as the key gets quotes.
    is_key_ = true;
    return true;
}

void json_writer::next_item() {
    if (ends_.back() == ']') return separate();
    is_key_ = false;
    put(':');
}

void json_writer::close() {
    char end = ends_.back();
    ends_.pop_back();
    if (end != MAP_END) return put(end);
    if (text_[size_ - 1] != '{') return put('}');
    // An empty map becomes null: its "{" is taken back first. record_reader opens a null as a map
    // without keys.
    --size_;
    put("null");
}
