#pragma once
#include <cstdint>
#include <string_view>

#include "engine/base/block_pool.h"

// Where a text may go on in a new line, by the habits of its language: after spaces, between Chinese and
// Japanese characters, between the words of Thai, which have no spaces between them.
enum class line_break : uint8_t { NO, MAY, MUST };

// For each byte: whether a line may or must begin there.
pooled_vector<line_break> find_line_breaks(std::string_view in_text);
