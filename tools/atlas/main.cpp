/*
 * Checks the command line and makes the atlas; the exit code is 0 when it is written, 1 on failure
 * and 2 on wrong usage.
 */
#include "tools/atlas/atlas.h"

#include <charconv>
#include <cstdio>
#include <string_view>

// atlas FOLDER FILE PIXELS_A_UNIT
int main(int in_count, char** in_words) {
    // Stays 0 if the number is missing or unreadable, which leads to the usage text.
    float scale = 0;
    if (in_count == 4)
        std::from_chars(in_words[3], in_words[3] + std::string_view(in_words[3]).size(), scale);
    if (scale > 0) return write_atlas(in_words[1], in_words[2], scale) ? 0 : 1;
    std::fputs("atlas FOLDER FILE PIXELS_A_UNIT\n", stderr);
    return 2;
}
