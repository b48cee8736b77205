/*
 * Turns nine named positions into fractions of free space by letting each value's number encode a
 * column and a row of a three by three grid.
 */
#pragma once
#include <span>

#include "engine/base/names.h"
#include "engine/base/vec.h"

// How something is aligned inside a larger rectangle.
enum class alignment : int {
    // The order runs row by row from the top and space_before computes with it, so inserting or
    // reordering members would give wrong fractions.
    TOP_LEFT,
    TOP,
    TOP_RIGHT,
    LEFT,
    CENTER,
    RIGHT,
    BOTTOM_LEFT,
    BOTTOM,
    BOTTOM_RIGHT
};

constexpr member_name<alignment> ALIGNMENT_NAMES[] = {{alignment::TOP_LEFT, "top_left"},
                                                      {alignment::TOP, "top"},
                                                      {alignment::TOP_RIGHT, "top_right"},
                                                      {alignment::LEFT, "left"},
                                                      {alignment::CENTER, "center"},
                                                      {alignment::RIGHT, "right"},
                                                      {alignment::BOTTOM_LEFT, "bottom_left"},
                                                      {alignment::BOTTOM, "bottom"},
                                                      {alignment::BOTTOM_RIGHT, "bottom_right"}};
constexpr auto names_of(alignment) { return std::span(ALIGNMENT_NAMES); }

// The share of the free space to its left and above it: 0, 0.5 or 1.
constexpr vec2 space_before(alignment in_alignment) {
    // The remainder by 3 is the column and the quotient is the row: RIGHT is 5, so column 2 and
    // row 1 give {1, 0.5}.
    int place = static_cast<int>(in_alignment);
    return {static_cast<float>(place % 3) / 2, static_cast<float>(place / 3) / 2};
}
