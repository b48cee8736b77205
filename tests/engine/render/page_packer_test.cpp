#include "engine/render/page_packer.h"

#include <gtest/gtest.h>

#include <random>

TEST(page_packer, mixed_sizes_stay_apart_and_fill_most_of_their_pages) {
    constexpr int SIDE = 256;
    page_packer packer(SIDE);
    std::vector<std::vector<bool>> used;
    std::mt19937 random(1);
    int area = 0;
    for (int i = 0; i < 300; ++i) {
        const unsigned largest = i % 10 == 0 ? 160 : 40;
        const int width = static_cast<int>(1 + random() % largest),
                  height = static_cast<int>(1 + random() % largest);
        const auto [page, left, top] = packer.add(width, height);
        ASSERT_TRUE(left + width <= SIDE && top + height <= SIDE);
        used.resize(packer.pages(), std::vector<bool>(SIDE * SIDE));
        for (int y = top; y < top + height; ++y) {
            for (int x = left; x < left + width; ++x, ++area) {
                ASSERT_FALSE(used[page][static_cast<size_t>(y * SIDE + x)]) << i;
                used[page][static_cast<size_t>(y * SIDE + x)] = true;
            }
        }
    }
    EXPECT_GT(area, 0.7 * SIDE * SIDE * static_cast<double>(packer.pages()));
}
