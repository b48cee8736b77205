#pragma once
#include <string>
#include <string_view>

// Signatures, and bytes that nobody can guess. Hashes are 32 bytes; texts show them with hex_text.

std::string sha256(std::string_view in_bytes);
std::string hmac_sha256(std::string_view in_key, std::string_view in_bytes);
std::string hex_text(std::string_view in_bytes);  // lower case

std::string random_bytes(size_t in_count);
std::string random_guid();  // 32 digits, lower case
