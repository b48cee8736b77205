#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/names.h"

class decimal;

// Lenient parsers of a text or a list element: a missing or invalid value gives the default. For popup
// arguments see args.h.

int convert_to_int(std::string_view in_text, int in_default);
int64_t convert_to_long(std::string_view in_text, int64_t in_default);
float convert_to_float(std::string_view in_text, float in_default);
double convert_to_double(std::string_view in_text, double in_default);
decimal convert_to_decimal(std::string_view in_text, const decimal& in_default);
std::string convert_to_string(std::string_view in_text, std::string_view in_default);
bool convert_to_bool(std::string_view in_text);  // only 1 is true
constexpr bool convert_to_bool(int in_value) { return in_value == 1; }
constexpr std::string_view convert_to_str(std::same_as<bool> auto in_flag) { return in_flag ? "1" : "0"; }
int64_t convert_to_long(float in_value);                     // rounds half to even
bool read_flag(std::string_view in_text, bool& inout_flag);  // "True" or "False", in any case

using text_list = std::vector<std::string>;
int convert_to_int(const text_list& in_texts, int in_index, int in_default);
int64_t convert_to_long(const text_list& in_texts, int in_index, int64_t in_default);
float convert_to_float(const text_list& in_texts, int in_index, float in_default);
std::string convert_to_string(const text_list& in_texts, int in_index, std::string_view in_default);
bool convert_to_bool(const text_list& in_texts, int in_index);

// Whether the value is a member of its enumeration.
template <named_enum T>
constexpr bool is_enum_proper(T in_value) {
    return !name_of(in_value).empty();
}
