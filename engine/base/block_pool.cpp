/*
 * Rounds small requests up to a power of two and serves them from a stack of released blocks,
 * going to the heap when that stack is empty.
 */
#include "engine/base/block_pool.h"

#include <algorithm>
#include <bit>

namespace block_pool {
namespace {

#if __has_feature(address_sanitizer)
constexpr bool IS_POOLING = false;
#else
constexpr bool IS_POOLING = true;
#endif

constexpr size_t BLOCK_SIZE_MIN = 32;

struct free_block {
    free_block* next;
};

// One list for each power of two. Each thread has its own, so there is no lock.
thread_local free_block* free_lists[std::bit_width(BLOCK_SIZE_MAX)] = {};

// Subtracting 1 keeps exact powers in their own list: 64 gives 6, while 65 gives 7, a block of
// 128.
int size_exponent(size_t in_size) { return std::bit_width(std::max(in_size, BLOCK_SIZE_MIN) - 1); }

}  // namespace

void* allocate(size_t in_size) {
    if (!IS_POOLING || in_size > BLOCK_SIZE_MAX) return ::operator new(in_size);
    const int exponent = size_exponent(in_size);
    free_block*& first = free_lists[exponent];
    // A new block gets the full rounded size, because a later request with the same exponent may
    // reuse it.
    return first ? std::exchange(first, first->next) : ::operator new(size_t{1} << exponent);
}

void release(void* in_block, size_t in_size) noexcept {
    if (!IS_POOLING || in_size > BLOCK_SIZE_MAX) return ::operator delete(in_block);
    free_block*& first = free_lists[size_exponent(in_size)];
    // The link lives inside the released block, which joins the releasing thread's list.
    first = new (in_block) free_block{first};
}

}  // namespace block_pool
