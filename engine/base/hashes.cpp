/*
 * Wraps OpenSSL's SHA-256, HMAC and random generator so that they take and return raw bytes in
 * strings, which hex_text turns into readable digits.
 */
#include "engine/base/hashes.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <cstdlib>

#include "engine/base/log.h"

namespace {
unsigned char* hash_bytes(std::string& inout_bytes) {
    return reinterpret_cast<unsigned char*>(inout_bytes.data());
}
const unsigned char* hash_bytes(std::string_view in_bytes) {
    return reinterpret_cast<const unsigned char*>(in_bytes.data());
}
}  // namespace

std::string sha256(std::string_view in_bytes) {
    // OpenSSL writes straight into the string, so it needs its full size beforehand.
    std::string hash(32, '\0');
    EVP_Digest(in_bytes.data(), in_bytes.size(), hash_bytes(hash), nullptr, EVP_sha256(), nullptr);
    return hash;
}

std::string hmac_sha256(std::string_view in_key, std::string_view in_bytes) {
    std::string hash(32, '\0');
    HMAC(EVP_sha256(), in_key.data(), static_cast<int>(in_key.size()), hash_bytes(in_bytes), in_bytes.size(),
         hash_bytes(hash), nullptr);
    return hash;
}

std::string hex_text(std::string_view in_bytes) {
    std::string text;
    text.reserve(2 * in_bytes.size());
    for (char each : in_bytes) {
        // A signed char shifts in copies of its sign bit, so the mask is needed: 0xAF gives -6,
        // and -6 & 15 is 10, 'a'.
        text += "0123456789abcdef"[each >> 4 & 15];
        text += "0123456789abcdef"[each & 15];
    }
    return text;
}

std::string random_bytes(size_t in_count) {
    std::string bytes(in_count, '\0');
    if (RAND_bytes(hash_bytes(bytes), static_cast<int>(in_count)) != 1) {
        log_error("hashes", "the system RNG failed");
        std::abort();  // continuing with predictable bytes would be insecure
    }
    return bytes;
}

std::string random_guid() {
    std::string bytes = random_bytes(16);
    // The upper half of this byte is the 13th hex digit, which is thus 4.
    bytes[6] = static_cast<char>((bytes[6] & 0x0F) | 0x40);  // UUID version 4
    // The top two bits become 10, so the 17th digit is 8, 9, a or b.
    bytes[8] = static_cast<char>((bytes[8] & 0x3F) | 0x80);  // RFC 4122 variant
    return hex_text(bytes);
}
