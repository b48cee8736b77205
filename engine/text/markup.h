#pragma once
#include <string>
#include <string_view>

#include "engine/base/block_pool.h"
#include "engine/base/color.h"

// A text and the looks that its tags give to parts of it:
//     <color=#RRGGBB> <color=#RRGGBBAA> </color>     <size=30> <size=75%> </size>     <b> </b>
struct marked_text {
    struct part {
        size_t begin = 0;  // in the letters; it goes on to the next part
        color fill;
        bool is_colored = false;
        bool is_bold = false;
        float scale = 1;
    };

    std::string letters;
    pooled_vector<part> parts;  // one at least

    static marked_text read(std::string_view in_text, float in_size);
    // So that its reading gives the same letters again, whatever they are.
    static std::string escaped(std::string_view in_letters);
};
