/*
 * Offers random rectangles to a page_packer and marks their pixels in a grid, to check that none
 * overlap or leave the page and that little space is wasted.
 */
#include "engine/render/frame/page_packer.h"

#include <gtest/gtest.h>

#include <random>

TEST(page_packer, mixed_sizes_stay_apart_and_fill_most_of_the_page) {
    constexpr int SIDE = 512;
    page_packer packer;
    packer.reset(SIDE, SIDE);
    std::vector<bool> used(SIDE * SIDE);
    std::mt19937 random(1);
    int area = 0;
    for (int i = 0; i < 600; ++i) {
        const unsigned largest = i % 10 == 0 ? 160 : 40;
        const int width = static_cast<int>(1 + random() % largest),
                  height = static_cast<int>(1 + random() % largest);
        const auto place = packer.add(width, height);
        // Refusals are expected: 600 such rectangles average more than twice the page's area.
        if (!place) continue;
        const auto [left, top] = *place;
        ASSERT_TRUE(left + width <= SIDE && top + height <= SIDE);
        for (int y = top; y < top + height; ++y) {
            for (int x = left; x < left + width; ++x, ++area) {
                ASSERT_FALSE(used[static_cast<size_t>(y * SIDE + x)]) << i;
                used[static_cast<size_t>(y * SIDE + x)] = true;
            }
        }
    }
    // That is more than 209,715 of 262,144 pixels.
    EXPECT_GT(area, 0.8 * SIDE * SIDE);
}
