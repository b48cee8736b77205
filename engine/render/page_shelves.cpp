/*
 * Fills horizontal shelves from left to right, and opens a new shelf on the first page with enough
 * height left when no existing one suits. Shelves keep the height of their first rectangle.
 */
#include "engine/render/page_shelves.h"

#include <utility>

page_shelves::place page_shelves::add(int in_width, int in_height) {
    for (auto& each : shelves_) {
        // Limits the wasted height: a rectangle 40 high accepts shelves from 40 to 52.
        bool fits = in_height <= each.height && each.height <= in_height * 5 / 4 + 2;
        if (fits && each.end + in_width <= width_)
            return {each.page, std::exchange(each.end, each.end + in_width), each.top};
    }
    size_t page = 0;
    while (page < tops_.size() && tops_[page] + in_height > height_) ++page;
    // No page had room, so a new one starts at y = 0.
    if (page == tops_.size()) tops_.push_back(0);
    int top = std::exchange(tops_[page], tops_[page] + in_height);
    shelves_.push_back({page, top, in_height, in_width});
    return {page, 0, top};
}

void page_shelves::clear() {
    shelves_.clear();
    tops_.clear();
}
