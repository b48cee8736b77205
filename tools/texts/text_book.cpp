/*
 * Loads the .txt files of a folder into a list of entries, with a map from each key to its index
 * in that list. A malformed, badly encoded or repeated line becomes an error message with its
 * place, and reading goes on. The constructor does all the reading, so a book doesn't change
 * afterwards.
 */
#include "tools/texts/text_book.h"

#include <algorithm>
#include <fstream>

#include "engine/base/format_text.h"
#include "engine/base/letters.h"
#include "engine/base/texts.h"
#include "engine/base/utf8.h"

namespace {
// Converts straight apostrophes to typographic ones.
std::string typeset(const std::string& in_text) {
    std::u32string text = code_points(in_text);
    // Starts at 1 and stops before the last character, so both neighbours exist. "don't" changes,
    // but the mark in "'tis" stays.
    for (size_t i = 1; i + 1 < text.size(); ++i) {
        if (text[i] == U'\'' && is_letter(text[i - 1]) && is_letter(text[i + 1])) text[i] = U'’';
    }
    return utf8_of(text);
}
}  // namespace

text_book::text_book(const std::filesystem::path& in_folder) {
    std::vector<std::filesystem::path> files;
    if (std::filesystem::is_directory(in_folder)) {
        for (auto& each : std::filesystem::directory_iterator(in_folder)) {
            if (each.path().extension() == ".txt") files.push_back(each.path());
        }
    }
    // Directory order is unspecified. Sorting fixes the order of the entries and which of two
    // equal keys counts as the first.
    std::sort(files.begin(), files.end());
    for (auto& each : files) read(each);
}

void text_book::read(const std::filesystem::path& in_file) {
    std::ifstream file(in_file);
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
        std::string place = format_text("{}:{}", in_file.string(), number);
        std::string_view rest = trimmed(line);
        if (rest.empty() || rest.front() == '#') continue;
        size_t mark = std::min(rest.find('='), rest.size());
        std::string key(trimmed(rest.substr(0, mark)));
        // Without a '=', mark is the size of the line, and the min keeps substr() in range; the
        // text is then empty and gets reported.
        std::string text(trimmed(rest.substr(std::min(mark + 1, rest.size()))));
        bool is_key = !key.empty() && std::all_of(key.begin(), key.end(), [](char c) {
            return (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_';
        });
        if (!is_key || text.empty()) {
            errors_.push_back(format_text("{}: expected  KEY = text", place));
        } else if (!is_utf8(text)) {
            errors_.push_back(format_text("{}: {} isn't UTF-8", place, key));
        } else if (auto [known, is_new] = places_.emplace(key, entries_.size()); !is_new) {
            errors_.push_back(
                format_text("{}: {} is already defined at {}", place, key, entries_[known->second].place));
        } else {
            // The emplace above stored the size of entries_ as this key's index, so exactly this
            // one push must follow it.
            entries_.push_back({key, typeset(replaced(text, "\\n", "\n")), in_file.stem().string(), place});
        }
    }
}

// Returns null for an unknown key. The pointer leads into entries_, so it must not outlive the
// book.
const text_book::entry* text_book::find(const std::string& in_key) const {
    auto known = places_.find(in_key);
    return known == places_.end() ? nullptr : &entries_[known->second];
}

std::string text_book::as_written(const std::string& in_text) { return replaced(in_text, "\n", "\\n"); }
