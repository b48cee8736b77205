#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The files that the game brings along, read-only, by their path below content/. What the build makes of
// them (atlas pages, rendered sounds) lies in a second folder and is found the same way.
class content {
  public:
    static void set_folders(std::vector<std::string> in_folders);  // the first that has a file gives it
    static void find_folders();  // every content/ beside the program or above it, wherever it was called from

    static std::optional<std::string> read(std::string_view in_path);
    static std::optional<std::string> read_piece(std::string_view in_path, size_t in_from, size_t in_size);
    // The file itself, for readers that map or stream it; empty for none.
    static std::string file(std::string_view in_path);
    // Names of the files in a folder, without their ending, in alphabetical order.
    static std::vector<std::string> list(std::string_view in_folder);

    // A file in memory that hides the one on disk, for tests. An empty optional: it is missing.
    static void put(std::string in_path, std::optional<std::string> in_text);
    static void clear_overrides();
};
