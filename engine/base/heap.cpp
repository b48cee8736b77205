/*
 * Tunes glibc's malloc so that memory stays with the process and is touched ahead of use;
 * elsewhere both functions do nothing.
 */
#include "engine/base/heap.h"

#include <cstdlib>
#include <vector>

#ifdef __GLIBC__
#include <malloc.h>

void heap::keep_freed_memory() {
    constexpr int LARGEST_KEPT_BYTES = 32 << 20;
    // Smaller blocks now come from the heap, not from mappings that free() would return.
    mallopt(M_MMAP_THRESHOLD, LARGEST_KEPT_BYTES);
    mallopt(M_TRIM_THRESHOLD, 2 * LARGEST_KEPT_BYTES);
}

void heap::grow_towards(size_t in_bytes) {
    constexpr size_t BLOCK_BYTES = 1 << 20, PAGE_BYTES = 4096;
    const size_t size = mallinfo2().arena;
    if (size >= in_bytes) return;
    std::vector<void*> blocks;  // the first ones fill the gaps in the heap
    // Needs keep_freed_memory() first: under glibc's initial threshold, blocks of this size are
    // mapped and don't count in arena. The second condition bounds the loop if the heap doesn't
    // grow.
    while (mallinfo2().arena == size && blocks.size() * BLOCK_BYTES <= size) {
        void* block = blocks.emplace_back(std::malloc(BLOCK_BYTES));
        for (size_t at = 0; block && at < BLOCK_BYTES; at += PAGE_BYTES)
            static_cast<volatile char*>(block)[at] = 0;
    }
    for (void* each : blocks) std::free(each);
}
#else
void heap::keep_freed_memory() {}
void heap::grow_towards(size_t) {}
#endif
