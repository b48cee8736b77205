/*
 * Gives an asset's bytes as one view, mapped from disk if possible and otherwise from a copy in
 * memory. Either way the shared storage owns what the view points to, so the two must be kept
 * together.
 */
#include "engine/assets/mapped_file.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <string>

#include "engine/assets/content.h"

namespace {
std::optional<mapped_file> map_from_disk(const std::string& in_file) {
    const int file = ::open(in_file.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return {};
    const auto size = static_cast<size_t>(std::max<off_t>(lseek(file, 0, SEEK_END), 0));
    // Mapping zero bytes fails, so an empty file ends up in the copy that open makes.
    void* start = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0);
    // The mapping outlives the descriptor.
    close(file);
    if (start == MAP_FAILED) return {};
    madvise(start, size, MADV_WILLNEED);  // reads ahead in the background
    return mapped_file{{static_cast<const char*>(start), size},
                       {start, [size](void* in_start) { munmap(in_start, size); }},
                       true};
}
}  // namespace

std::optional<mapped_file> mapped_file::open(std::string_view in_path) {
    if (auto mapped = map_from_disk(content::file(in_path))) return mapped;
    auto read = content::read(in_path);  // an empty file, or one that a test put into memory
    if (!read) return {};
    // On the heap, the text keeps its address when the mapped_file is moved.
    auto copy = std::make_shared<std::string>(std::move(*read));
    return mapped_file{*copy, copy};
}

void mapped_file::release_memory() const {
    // The kernel reloads dropped pages from the file, but a copy in memory would lose its
    // contents.
    if (is_on_disk) madvise(const_cast<char*>(bytes.data()), bytes.size(), MADV_DONTNEED);
}
