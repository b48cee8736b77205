#pragma once
#include <string>
#include <vector>

// Finds the texts on the screen that a player could not read well.
struct text_check {
    static constexpr float SMALLEST_SIZE = 16;  // in canvas units

    // One line for each visible label that overflows its box, is truncated, is too small, shows a key or a
    // placeholder, sticks out of its panel or the screen, or runs into a neighbouring label.
    static std::vector<std::string> problems();
};
