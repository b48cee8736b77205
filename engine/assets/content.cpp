/*
 * Resolves asset paths against an ordered list of folders, where the first match wins. Reads ask
 * the in-memory overrides first and then the folders, while has and list look only at the folders.
 * file returns nothing for an overridden path, which sends mapped_file::open on to read. Folders
 * and overrides are one shared state without a lock, so a change must not overlap with a call on
 * another thread.
 */
#include "engine/assets/content.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <map>

namespace {
struct content_state {
    std::vector<std::string> folders{"content", "build/content"};
    // std::less<> allows lookups by string_view. An entry without a value means missing, unlike no
    // entry at all.
    std::map<std::string, std::optional<std::string>, std::less<>> overrides;
};
content_state& content_files() {
    static content_state state;
    return state;
}

// A screen reads a hundred sprites in its first frame, and a stream would make twice the system calls.
std::optional<std::string> read_open_file(int in_file, size_t in_from, size_t in_size) {
    struct stat status;
    // Opening a directory for reading succeeds, so this check is what refuses one.
    if (fstat(in_file, &status) != 0 || !S_ISREG(status.st_mode)) return {};
    const auto all = static_cast<size_t>(status.st_size);
    if (in_from > all) return {};
    // Cuts the piece at the file's end: 20 bytes from 90 in a file of 100 give 10. Starting
    // exactly at the end gives an empty text, not nullopt.
    std::string text(std::min(in_size, all - in_from), '\0');
    if (pread(in_file, text.data(), text.size(), static_cast<off_t>(in_from)) != std::ssize(text)) return {};
    return text;
}
}  // namespace

void content::set_folders(std::vector<std::string> in_folders) {
    content_files().folders = std::move(in_folders);
}
void content::find_folders() {
    std::vector<std::string> found;
    std::error_code none;
    auto folder = std::filesystem::read_symlink("/proc/self/exe", none).parent_path();
    // Goes upwards, so the nearest folder is searched first. The loop ends at the root, and has no
    // rounds if the link could not be read.
    for (; folder.has_relative_path(); folder = folder.parent_path()) {
        if (std::filesystem::is_directory(folder / "content", none)) found.push_back(folder / "content");
    }
    set_folders(std::move(found));
}

void content::put(std::string in_path, std::optional<std::string> in_text) {
    content_files().overrides[std::move(in_path)] = std::move(in_text);
}
void content::clear_overrides() { content_files().overrides.clear(); }

bool content::has(std::string_view in_path) {
    return std::ranges::any_of(content_files().folders, [&](const std::filesystem::path& each) {
        std::error_code none;
        return std::filesystem::exists(each / in_path, none) &&
               !std::filesystem::is_empty(each / in_path, none);
    });
}

std::string content::file(std::string_view in_path) {
    if (content_files().overrides.contains(in_path)) return {};
    for (auto& folder : content_files().folders) {
        std::string path = folder + "/" + std::string(in_path);
        std::error_code none;
        if (std::filesystem::is_regular_file(path, none)) return path;
    }
    return {};
}

std::optional<std::string> content::read(std::string_view in_path) {
    return read_piece(in_path, 0, std::string::npos);
}

std::optional<std::string> content::read_piece(std::string_view in_path, size_t in_from, size_t in_size) {
    auto put = content_files().overrides.find(in_path);
    if (put != content_files().overrides.end()) {
        if (!put->second || in_from > put->second->size()) return {};
        return put->second->substr(in_from, in_size);
    }
    for (auto& folder : content_files().folders) {
        const int opened = open((folder + "/").append(in_path).c_str(), O_RDONLY | O_CLOEXEC);
        // Only a file that can't be opened leads on to the next folder. One that opens but can't
        // be read ends the search.
        if (opened < 0) continue;
        auto piece = read_open_file(opened, in_from, in_size);
        close(opened);
        return piece;
    }
    return {};
}

std::vector<std::string> content::list(std::string_view in_folder) {
    std::vector<std::string> names;
    for (auto& folder : content_files().folders) {
        std::error_code none;
        // With an error code, a folder that doesn't exist yields no entries instead of throwing.
        for (auto& each : std::filesystem::directory_iterator(folder + "/" + std::string(in_folder), none)) {
            if (each.is_regular_file(none)) names.push_back(each.path().stem().string());
        }
    }
    // unique only removes neighbours, so the sort comes first. Duplicates arise when two folders
    // have the same file, or one has a.ogg and a.wav.
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}
