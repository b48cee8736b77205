#include "engine/assets/content.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>

namespace {
struct content_state {
    std::vector<std::string> folders{"content", "build/content"};
    std::map<std::string, std::optional<std::string>, std::less<>> put;
};
content_state& content_files() {
    static content_state state;
    return state;
}
}  // namespace

void content::set_folders(std::vector<std::string> in_folders) {
    content_files().folders = std::move(in_folders);
}
void content::find_folders() {
    std::vector<std::string> found;
    std::error_code none;
    auto folder = std::filesystem::read_symlink("/proc/self/exe", none).parent_path();
    for (; folder.has_relative_path(); folder = folder.parent_path()) {
        if (std::filesystem::is_directory(folder / "content", none)) found.push_back(folder / "content");
    }
    set_folders(std::move(found));
}

void content::put(std::string in_path, std::optional<std::string> in_text) {
    content_files().put[std::move(in_path)] = std::move(in_text);
}
void content::clear_overrides() { content_files().put.clear(); }

std::string content::file(std::string_view in_path) {
    if (content_files().put.contains(in_path)) return {};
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
    auto put = content_files().put.find(in_path);
    if (put != content_files().put.end()) {
        if (!put->second || in_from > put->second->size()) return {};
        return put->second->substr(in_from, in_size);
    }
    std::string path = file(in_path);
    if (path.empty()) return {};
    std::ifstream stream(path, std::ios::binary | std::ios::ate);
    size_t all = static_cast<size_t>(std::max<std::streamoff>(stream.tellg(), 0));
    if (in_from > all) return {};
    std::string text(std::min(in_size, all - in_from), '\0');
    stream.seekg(static_cast<std::streamoff>(in_from));
    if (!stream.read(text.data(), static_cast<std::streamsize>(text.size()))) return {};
    return text;
}

std::vector<std::string> content::list(std::string_view in_folder) {
    std::vector<std::string> names;
    for (auto& folder : content_files().folders) {
        std::error_code none;
        for (auto& each : std::filesystem::directory_iterator(folder + "/" + std::string(in_folder), none)) {
            if (each.is_regular_file(none)) names.push_back(each.path().stem().string());
        }
    }
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}
