/*
 * Checks that pooled memory keeps blocks apart and that a pooled callback releases what it
 * captured.
 */
#include "engine/base/block_pool.h"

#include <gtest/gtest.h>

#include <cstring>
#include <functional>

TEST(block_pool, reused_blocks_hold_their_whole_size_and_never_overlap) {
    // Covers zero, both sides of the pool's maximum and a repeated size whose blocks are alive
    // together.
    const size_t sizes[] = {0, 1, 32, 33, 64, 33, block_pool::BLOCK_SIZE_MAX, block_pool::BLOCK_SIZE_MAX + 1};
    // The second round can receive the blocks that the first one released.
    for (int round = 0; round < 2; ++round) {
        std::vector<char*> blocks;
        for (size_t size : sizes) {
            blocks.push_back(static_cast<char*>(block_pool::allocate(size)));
            std::memset(blocks.back(), static_cast<int>(blocks.size()), size);
        }
        for (size_t i = 0; i < blocks.size(); ++i) {
            // Block i was filled with i + 1 before any check, so an overlap would show as a
            // foreign byte.
            EXPECT_EQ(std::count(blocks[i], blocks[i] + sizes[i], static_cast<char>(i + 1)), sizes[i]);
            block_pool::release(blocks[i], sizes[i]);
        }
    }
}

TEST(pooled_callback, owns_its_captures_and_is_null_for_an_empty_function) {
    const auto count = std::make_shared<int>(0);
    pooled_callback first = [count] { ++*count; };
    pooled_callback second = std::move(first);
    second();
    // After the reset only the test's own pointer remains, so neither the moved-from callback nor
    // the cleared one keeps a copy.
    EXPECT_EQ(*count, 1);
    second = nullptr;
    EXPECT_EQ(count.use_count(), 1);
    EXPECT_FALSE(pooled_callback(std::function<void()>()));
}
