#pragma once
#include <cstdlib>
#include <new>

// Counts the program's heap allocations. Included by one file of a benchmark.
inline long allocations = 0;

void* operator new(std::size_t in_size) {
    ++allocations;
    if (void* made = std::malloc(in_size)) return made;
    throw std::bad_alloc();
}
void operator delete(void* in_memory) noexcept { std::free(in_memory); }
void operator delete(void* in_memory, std::size_t) noexcept { std::free(in_memory); }
