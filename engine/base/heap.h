#pragma once
#include <cstddef>

// The first touch of memory that is fresh from the system costs a page fault, which takes far longer than the
// work done in that page: on a virtual machine, milliseconds for a megabyte. These keep them out of frames.
namespace heap {

// Makes the allocator keep large freed blocks, such as textures and the GL driver's per-frame buffers.
void keep_freed_memory();
// Grows the heap by a megabyte of touched, free memory, unless it is that large already.
void grow_towards(size_t in_bytes);

}  // namespace heap
