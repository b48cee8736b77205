#pragma once
#include <cstdint>
#include <string_view>

#include "engine/base/block_pool.h"

// Line-break opportunities: after spaces, between Chinese characters, Japanese phrases and Thai words.
enum class line_break : uint8_t {
    NO,
    IN_PHRASE,  // only if the Japanese phrase or the listed word is longer than the line
    // Lines may break at all others, and centred ones rather at the later kinds.
    AFTER_FUNCTION_WORD,  // such as "the" or "of", or after a number, or within a Thai phrase
    MAY,
    BEFORE_FUNCTION_WORD,  // or before a change such as "+10%"
    AFTER_PHRASE,          // after a comma or the like
    AFTER_SENTENCE,
    MUST
};

// For each byte: whether a line may or must begin there.
pooled_vector<line_break> find_line_breaks(std::string_view in_text);

// The words and terms that lines may not break, such as "max_HP", separated by spaces. Chinese has no
// dictionary here, and the Thai one lacks names.
void set_unbroken_words(std::string_view in_words);
