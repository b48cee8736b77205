/*
 * Checks a pool that lends out idle objects by kind, by position or latest first. It holds them
 * without owning them, so one destroyed meanwhile is passed over.
 */
#include "game/core/containers/pool.h"

#include <gtest/gtest.h>

namespace {
struct pool_arrow : referable {
    explicit pool_arrow(int in_kind) : kind(in_kind) {}
    bool is_same_index(int in_kind) const { return kind == in_kind; }
    int kind;
};
}  // namespace

TEST(pool, reuses_the_latest_live_object_of_a_kind) {
    ns_pool::pool<pool_arrow> idle;
    pool_arrow first(1), other(2);
    {
        pool_arrow destroyed(1);
        EXPECT_TRUE(idle.push(first) && idle.push(other) && idle.push(destroyed));
        // An object already in the pool is refused.
        EXPECT_FALSE(idle.push(first));
    }
    EXPECT_EQ(idle.pop(1), &first);
    EXPECT_EQ(idle.pop(1), nullptr);
    EXPECT_EQ(idle.count(), 1);
    EXPECT_TRUE(idle.push(first));
    // The pool now holds other and first, so position 2 is past the end.
    EXPECT_EQ(idle.pop_at(2), nullptr);
    EXPECT_EQ(idle.pop_at(0), &other);
    EXPECT_EQ(idle.pop_last(), &first);
    EXPECT_EQ(idle.pop_last(), nullptr);
}
