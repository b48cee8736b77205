/*
 * Hands out places from a list of free rectangles that never overlap: add() takes the smallest by
 * area that fits, and puts back what is left of it.
 */
#include "engine/render/frame/page_packer.h"

#include <utility>

void page_packer::reset(int in_width, int in_height) { gaps_.assign(1, {0, 0, in_width, in_height}); }

std::optional<page_packer::place> page_packer::add(int in_width, int in_height) {
    gap* smallest = nullptr;
    for (gap& each : gaps_) {
        const bool fits = each.width >= in_width && each.height >= in_height;
        if (fits && (!smallest || each.size() < smallest->size())) smallest = &each;
    }
    if (!smallest) return {};
    const auto [x, y, width, height] = std::exchange(*smallest, gaps_.back());
    gaps_.pop_back();

    // The rest is cut in two, so that the larger part keeps the gap's whole length.
    const int right = width - in_width, below = height - in_height;
    // A 30 x 60 sprite in a 100 x 100 gap leaves 70 x 100 on its right and 30 x 40 below.
    keep({x + in_width, y, right, right > below ? height : in_height});
    keep({x, y + in_height, right > below ? in_width : width, below});
    return place{x, y};
}

void page_packer::keep(const gap& in_gap) {
    if (in_gap.size() > 0) gaps_.push_back(in_gap);
}
