#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// The checks of `texts check`, on the project in a folder. Each returns one line for each mistake, with its
// file and line.
namespace text_checks {

inline const std::filesystem::path LANG = "content/lang";
constexpr std::string_view ENGLISH = "eng";
constexpr std::string_view COMMON = "all";         // the folder of the texts that every language shares
constexpr std::string_view OWN_WORDS = "grammar";  // the subject for texts that only one language needs

// Malformed lines, broken markup, and translations that lose a placeholder, copy the English or have none.
std::vector<std::string> broken_texts(const std::filesystem::path& in_project);
// Keys that code, a template or a table names, and that have no text.
std::vector<std::string> undefined_keys(const std::filesystem::path& in_project);
// Words that a template shows without a key.
std::vector<std::string> literal_words(const std::filesystem::path& in_project);
std::vector<std::string> missing_translations(const std::filesystem::path& in_project);

}  // namespace text_checks
