#pragma once
#include <string>
#include <vector>

class label;

// Finds the texts on the screen that a player could not read well.
struct text_check {
    static constexpr float SMALLEST_SIZE = 16;  // in canvas units

    // One line for each visible label that overflows its box, is truncated, is too small, shows a key, a
    // placeholder or an exponent, sticks out of its panel or the screen, touches its button's edge, or runs
    // into a neighbouring label, icon or button.
    static std::vector<std::string> problems();

    // The visible labels that the nodes above them scale down too far. Something that pops in starts small,
    // so wait until it has arrived.
    static std::vector<std::string> scale_problems();

    // Only the problems that don't depend on a label's position, so it may be called during animations. It
    // also covers transparent labels, and the hidden ones that show a key's text in a fixed box.
    static std::vector<std::string> box_problems();
    static std::string box_problem(const label& in_label);  // empty for none
};
