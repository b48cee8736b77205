#pragma once
#include <optional>
#include <string>
#include <string_view>

// Save compression and small text rules.
namespace util_string {

// base64 of the text's byte length (32-bit little-endian) followed by its gzip. Empty for an empty text.
std::string compress(std::string_view in_text);
// Returns nullopt for invalid input. The text may come from another player, so its size is capped and must
// match its header.
std::optional<std::string> decompress(std::string_view in_packed);

// Removes that prefix or suffix once.
std::string_view check_exception_string_first(std::string_view in_text, std::string_view in_piece);
std::string_view check_exception_string_end(std::string_view in_text, std::string_view in_piece);
// Trims a server response: its surrounding newlines and one trailing "|".
std::string_view check_exception_string(std::string_view in_text);
// Removes a trailing ",", "/" and "|".
std::string_view check_exception_packet_item(std::string_view in_text);

std::string str_uid_seperate(std::string_view in_uid);  // "1234-5678-9012-3456"
// Appends a line. False for an empty one.
bool add_str(std::string_view in_text, std::string& inout_lines);
std::string convert_input_str(std::string_view in_text);  // removes the characters that chat forbids
// Limits the characters per line; markup doesn't count.
std::string wrap_auto(std::string_view in_text, int in_size_per_line);
std::string str_lv_max(std::string_view in_name, int in_lv, int in_lv_max);  // "Sword(Lv 3/10)"

}  // namespace util_string
