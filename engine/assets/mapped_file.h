#pragma once
#include <memory>
#include <optional>
#include <string_view>

// An asset file mapped into memory. Opening it copies nothing, and only the parts that are read take memory.
struct mapped_file {
    static std::optional<mapped_file> open(std::string_view in_path);  // below content/; nullopt if missing

    void release_memory() const;  // of the parts that were read; reading them again brings them back

    std::string_view bytes;
    std::shared_ptr<const void> storage;  // keeps the bytes valid
    bool is_on_disk = false;
};
