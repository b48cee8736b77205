/*
 * Places each rectangle in the upper left corner of the smallest free gap that holds it, then
 * returns the remainder to the list as up to two new gaps. Gaps never overlap, so neither do the
 * placed rectangles.
 */
#include "engine/render/page_packer.h"

#include <utility>

page_packer::place page_packer::add(int in_width, int in_height) {
    const auto [page, x, y, width, height] = take_smallest_gap(in_width, in_height);
    // The rest is cut in two, so that the larger part keeps the gap's whole length.
    const int right = width - in_width, below = height - in_height;
    // Placing 30 by 50 in a gap of 100 by 100 leaves 70 to the right and 50 below. The right part
    // gets the full height, 70 by 100, and the lower one is 30 by 50.
    keep({page, x + in_width, y, right, right > below ? height : in_height});
    keep({page, x, y + in_height, right > below ? in_width : width, below});
    return {page, x, y};
}

page_packer::gap page_packer::take_smallest_gap(int in_width, int in_height) {
    gap* best = nullptr;
    for (gap& each : gaps_) {
        const bool fits = each.width >= in_width && each.height >= in_height;
        if (fits && (!best || each.size() < best->size())) best = &each;
    }
    // A new page is one gap of full size. Its fit isn't checked here.
    if (!best) return {page_count_++, 0, 0, side_, side_};
    // Fills the hole with the last gap, since their order doesn't matter.
    const gap taken = std::exchange(*best, gaps_.back());
    gaps_.pop_back();
    return taken;
}

void page_packer::keep(const gap& in_gap) {
    // An exact fit leaves a part with no area, which is dropped.
    if (in_gap.size() > 0) gaps_.push_back(in_gap);
}

void page_packer::clear() {
    page_count_ = 0;
    gaps_.clear();
}
