/*
 * Turns byte strings into gzip, base64 and percent-coded text and back. The functions are
 * independent and share constant tables, except that pack_text and unpack_text chain the others.
 * Packing puts a length before the gzip output and codes the whole as base64; unpacking reverses
 * those steps and compares the length it gets with the stored one. Malformed input yields nullopt,
 * but from_percent_coded copies a broken escape through unchanged.
 */
#include "engine/base/packing.h"

#include <zlib.h>

#include <algorithm>
#include <array>
#include <charconv>

namespace {

constexpr int GZIP_FORM = 16 + MAX_WBITS;  // zlib's window-bits value for a gzip header

constexpr std::string_view BASE64_LETTERS =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view BASE64URL_LETTERS =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";

// The inverse of BASE64_LETTERS, built at compile time. A byte outside that alphabet keeps -1,
// including "-" and "_", so from_base64 refuses base64url text that uses them.
constexpr auto BASE64_VALUES = [] {
    std::array<int8_t, 256> values{};
    values.fill(-1);
    for (size_t i = 0; i < 64; ++i)
        values[static_cast<unsigned char>(BASE64_LETTERS[i])] = static_cast<int8_t>(i);
    return values;
}();

// Base64 without padding.
std::string base64_with(std::string_view in_letters, std::string_view in_bytes) {
    std::string text;
    text.reserve((in_bytes.size() + 2) / 3 * 4);
    for (size_t i = 0; i < in_bytes.size(); i += 3) {
        uint32_t bits = 0;
        size_t count = std::min<size_t>(3, in_bytes.size() - i);
        for (size_t k = 0; k < 3; ++k)
            bits = bits << 8 | (k < count ? static_cast<unsigned char>(in_bytes[i + k]) : 0);
        // A group of n bytes gives n + 1 letters. The single byte "A" (0x41) becomes the bits
        // 0x410000, whose top two sixes are both 16, so the text is "QQ".
        for (size_t k = 0; k <= count; ++k) text += in_letters[bits >> (18 - 6 * k) & 63];
    }
    return text;
}

}  // namespace

std::string gzip(std::string_view in_bytes) {
    z_stream stream{};
    // Saves are compressed between frames; the fastest level takes a fifth of the time for a quarter more
    // bytes.
    if (deflateInit2(&stream, Z_BEST_SPEED, Z_DEFLATED, GZIP_FORM, 8, Z_DEFAULT_STRATEGY) != Z_OK) return {};
    // deflateBound is an upper limit for the output, so one deflate call with Z_FINISH completes
    // the stream without a loop.
    std::string packed(deflateBound(&stream, in_bytes.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(in_bytes.data()));
    stream.avail_in = static_cast<uInt>(in_bytes.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

// With the default in_most of npos, in_most + 1 wraps to 0 and the max below keeps npos as the
// limit.
std::optional<std::string> gunzip(std::string_view in_packed, size_t in_most) {
    z_stream stream{};
    if (inflateInit2(&stream, GZIP_FORM) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(in_packed.data()));
    stream.avail_in = static_cast<uInt>(in_packed.size());
    // One extra byte of space makes zlib reach and verify the checksum.
    size_t limit = std::max(in_most, in_most + 1);
    std::string bytes;
    int state = Z_OK;
    while (state == Z_OK && bytes.size() < limit) {
        size_t from = bytes.size();
        // Starts at four times the packed size and then doubles up to the limit: 100 packed bytes
        // get 400, 800, 1600. Truncated input stops making progress, so inflate returns an error
        // and the loop ends.
        bytes.resize(std::min(limit, std::max(2 * from, 4 * in_packed.size())));
        stream.next_out = reinterpret_cast<Bytef*>(bytes.data() + from);
        stream.avail_out = static_cast<uInt>(bytes.size() - from);
        state = inflate(&stream, Z_SYNC_FLUSH);
        // Drops the unfilled tail, so that bytes.size() is the real output length that the loop
        // condition and the next round's from rely on.
        bytes.resize(bytes.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    // Two outcomes count as success: the stream ended, or the limit was filled while zlib still
    // reported Z_OK.
    if (state != Z_STREAM_END && (state != Z_OK || bytes.size() < limit)) return {};
    bytes.resize(std::min(in_most, bytes.size()));
    return bytes;
}

std::string base64(std::string_view in_bytes) {
    std::string text = base64_with(BASE64_LETTERS, in_bytes);
    // Rounds the length up to a multiple of four: "QQ" becomes "QQ==".
    text.resize((text.size() + 3) / 4 * 4, '=');
    return text;
}

std::string base64url(std::string_view in_bytes) { return base64_with(BASE64URL_LETTERS, in_bytes); }

std::optional<std::string> from_base64(std::string_view in_text) {
    if (in_text.size() % 4 != 0) return {};
    // Removes at most two padding signs. Another "=" that remains has the value -1 and is refused
    // below.
    for (int i = 0; i < 2 && in_text.ends_with('='); ++i) in_text.remove_suffix(1);
    std::string bytes;
    bytes.reserve(in_text.size() * 3 / 4);
    uint32_t bits = 0;
    int count = 0;
    for (char each : in_text) {
        int six = BASE64_VALUES[static_cast<unsigned char>(each)];
        if (six < 0) return {};
        bits = bits << 6 | static_cast<uint32_t>(six);
        count += 6;
        // count is the number of bits not yet written. For "QQ" bits is 1040 and count 12, so 1040
        // >> 4 gives 65, "A", and the last 4 bits are dropped.
        if (count >= 8) bytes += static_cast<char>(bits >> (count -= 8));
    }
    return bytes;
}

std::string percent_coded(std::string_view in_text) {
    std::string text;
    for (char each : in_text) {
        bool is_plain = (each >= '0' && each <= '9') || (each >= 'A' && each <= 'Z') ||
                        (each >= 'a' && each <= 'z') || each == '-' || each == '.' || each == '_' ||
                        each == '~';
        if (is_plain) {
            text += each;
        } else {
            text += '%';
            // The mask removes the sign bits that the shift copies in when char is signed, so the
            // byte 0xE9 becomes "%E9".
            text += "0123456789ABCDEF"[each >> 4 & 15];
            text += "0123456789ABCDEF"[each & 15];
        }
    }
    return text;
}

std::string from_percent_coded(std::string_view in_text) {
    std::string text;
    for (size_t i = 0; i < in_text.size(); ++i) {
        uint8_t byte = 0;
        const char* digits = in_text.data() + i + 1;
        // Both digits must exist and be read, so "%4G" or a "%" at the end stays as it is. A "+"
        // is not turned into a space.
        bool is_coded = in_text[i] == '%' && in_text.size() - i > 2 &&
                        std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2;
        text += is_coded ? static_cast<char>(byte) : in_text[i];
        if (is_coded) i += 2;
    }
    return text;
}

constexpr size_t PACKED_LENGTH_BYTES = 4;

std::string pack_text(std::string_view in_text) {
    if (in_text.empty()) return {};
    std::string block;
    for (size_t i = 0; i < PACKED_LENGTH_BYTES; ++i) block += static_cast<char>(in_text.size() >> (8 * i));
    return base64(block + gzip(in_text));
}

std::optional<std::string> unpack_text(std::string_view in_packed, size_t in_most) {
    if (in_packed.empty()) return std::string();
    std::optional<std::string> block = from_base64(in_packed);
    if (!block || block->size() < PACKED_LENGTH_BYTES) return {};
    uint32_t size = 0;
    for (size_t i = 0; i < PACKED_LENGTH_BYTES; ++i)
        size |= uint32_t{static_cast<uint8_t>((*block)[i])} << (8 * i);
    // Checked before decompression, so an excessive length is refused without inflating the data.
    if (size > in_most) return {};

    // The extra byte detects a text that is longer than its header says.
    auto text = gunzip(std::string_view(*block).substr(PACKED_LENGTH_BYTES), size + 1);
    return text && text->size() == size ? text : std::nullopt;
}
