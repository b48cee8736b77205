#pragma once
#include <optional>
#include <string>
#include <string_view>

// Compression and text encodings: gzip, base64 and percent-encoding.

std::string gzip(std::string_view in_bytes);
// Returns nullopt for damaged or truncated input. Allocates only for the actual output, and stops after
// in_most bytes.
std::optional<std::string> gunzip(std::string_view in_packed, size_t in_most = std::string::npos);

std::string base64(std::string_view in_bytes);
std::string base64url(std::string_view in_bytes);  // URL-safe: "-" and "_", without padding
std::optional<std::string> from_base64(std::string_view in_text);

// Escapes everything except letters, digits and "-._~".
std::string percent_coded(std::string_view in_text);
std::string from_percent_coded(std::string_view in_text);

// The form in which saves travel: base64 of the text's byte length (32-bit little-endian) and its gzip.
std::string pack_text(std::string_view in_text);
// Returns nullopt for invalid input, a length above in_most, or a text that differs from its length.
std::optional<std::string> unpack_text(std::string_view in_packed, size_t in_most);
