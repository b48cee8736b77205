#pragma once
#include <cstdint>
#include <string_view>

#include "engine/base/block_pool.h"

// Line-break opportunities: after spaces, between Chinese and Japanese characters, and between Thai words.
enum class line_break : uint8_t { NO, MAY, MUST };

// For each byte: whether a line may or must begin there.
pooled_vector<line_break> find_line_breaks(std::string_view in_text);
