#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Read-only access to the game's asset files, by their path below content/. Generated assets (atlases,
// rendered sounds) are in the build folder and are found the same way.
class content {
  public:
    static void set_folders(std::vector<std::string> in_folders);  // searched in order
    static void find_folders();  // every content/ folder beside or above the executable

    static bool has(std::string_view in_path);  // a file or folder that isn't empty
    static std::optional<std::string> read(std::string_view in_path);
    static std::optional<std::string> read_piece(std::string_view in_path, size_t in_from, size_t in_size);
    // The file's path on disk, for readers that map or stream it; empty if it is missing.
    static std::string file(std::string_view in_path);
    // The names of a folder's files without their extensions, sorted.
    static std::vector<std::string> list(std::string_view in_folder);

    // Overrides a file in memory, for tests. nullopt makes it appear missing.
    static void put(std::string in_path, std::optional<std::string> in_text);
    static void clear_overrides();
};
