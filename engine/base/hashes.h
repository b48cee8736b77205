#pragma once
#include <string>
#include <string_view>

// Hashes, HMACs and secure random bytes. Hashes are 32 raw bytes; hex_text formats them.

std::string sha256(std::string_view in_bytes);
std::string hmac_sha256(std::string_view in_key, std::string_view in_bytes);
std::string hex_text(std::string_view in_bytes);  // lower case

std::string random_bytes(size_t in_count);
std::string random_guid();  // 32 lower-case hex digits
