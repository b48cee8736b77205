#pragma once
#include <optional>
#include <string>
#include <string_view>

// Packed save records, and small rules for what players write and read.
namespace util_string {

// base64 of the text's size in bytes (32 bits, the lowest byte first) and its gzip. Empty for an empty text.
std::string compress(std::string_view in_text);
// None for what compress can't have made. A text may come from another player: memory is taken only for what
// its bytes can really hold.
std::optional<std::string> decompress(std::string_view in_packed);

// Without that piece at its start or its end, once.
std::string_view check_exception_string_first(std::string_view in_text, std::string_view in_piece);
std::string_view check_exception_string_end(std::string_view in_text, std::string_view in_piece);
// What a script on a server said, without the empty lines around it and one "|" too many at its end.
std::string_view check_exception_string(std::string_view in_text);
std::string_view check_exception_packet_item(std::string_view in_text);  // without a last "," "/" and "|"

std::string str_uid_seperate(std::string_view in_uid);  // "1234-5678-9012-3456"
// One more line. False for an empty one.
bool add_str(std::string_view in_text, std::string& inout_lines);
std::string convert_input_str(std::string_view in_text);  // without what chats may not hold
// At most so many characters a line; markup doesn't count.
std::string wrap_auto(std::string_view in_text, int in_size_per_line);
std::string str_lv_max(std::string_view in_name, int in_lv, int in_lv_max);  // "Sword(Lv 3/10)"

}  // namespace util_string
