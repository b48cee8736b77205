#pragma once
#include <optional>
#include <string>
#include <string_view>

// Bytes made small, and bytes made fit for texts and addresses.

std::string gzip(std::string_view in_bytes);
// None when they are damaged or cut off. Memory is taken for what really comes out, never for what somebody
// claims; after in_most bytes the rest is left.
std::optional<std::string> gunzip(std::string_view in_packed, size_t in_most = std::string::npos);

std::string base64(std::string_view in_bytes);
std::string base64url(std::string_view in_bytes);  // for addresses: "-" and "_", and no "=" at the end
std::optional<std::string> from_base64(std::string_view in_text);

// Everything but letters, digits and "-._~" as "%20" and the like.
std::string percent_coded(std::string_view in_text);
std::string from_percent_coded(std::string_view in_text);
