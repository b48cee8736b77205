#pragma once
#include <string>
#include <string_view>

#include "engine/base/block_pool.h"
#include "engine/base/color.h"

// A text parsed into runs with the styles of its markup tags:
//     <color=#RRGGBB> <color=#RRGGBBAA> </color>     <size=30> <size=75%> </size>     <b> </b>
struct marked_text {
    struct part {
        size_t begin = 0;  // byte offset; the run extends to the next one
        color fill;
        bool is_colored = false;
        bool is_bold = false;
        float scale = 1;
    };

    std::string letters;
    pooled_vector<part> parts;  // at least one

    static marked_text read(std::string_view in_text, float in_size);
    // Escapes a text so that it parses back unchanged.
    static std::string escaped(std::string_view in_letters);
};
