// Follows docs/recipes.md in memory, so that a change of the sources can't leave a recipe behind.
#include <gtest/gtest.h>

#include <fstream>
#include <map>

#include "engine/base/format_text.h"
#include "engine/base/texts.h"

namespace {

using text_lines = std::vector<std::string>;

text_lines read_file(const std::string& in_path) {
    text_lines lines;
    std::ifstream file(in_path);
    for (std::string line; std::getline(file, line);) lines.push_back(line);
    return lines;
}

// Returns what is wrong with the diff, or nothing.
std::string apply_diff(const text_lines& in_diff, text_lines& inout_file) {
    text_lines before, after;
    for (const std::string& line : in_diff) {
        const std::string text = line.substr(std::min<size_t>(line.size(), 1));
        if (!line.starts_with('+')) before.push_back(text);
        if (!line.starts_with('-')) after.push_back(text);
        if (!before.empty() && std::ranges::search(inout_file, before).empty())
            return "the file no longer has this line there: " + text;
    }
    if (before.empty()) return "the diff shows no place";
    const auto place = std::ranges::search(inout_file, before);
    inout_file.insert(inout_file.erase(place.begin(), place.end()), after.begin(), after.end());
    return {};
}

// Returns the steps that can't be followed. A step is a block below "In `FILE`:", "Create `FILE`:" or "Append
// to `FILE`:", or another diff of the same file. Commands are skipped.
std::string find_broken_steps(const std::string& in_page) {
    std::map<std::string, text_lines> files;  // as the steps so far have left them
    std::string broken, path;
    const text_lines parts = split(in_page, "```");  // a text and a block in turn
    for (size_t i = 1; i < parts.size(); i += 2) {
        const std::string intro(trimmed(parts[i - 1]));
        text_lines block = split(parts[i], "\n");
        const std::string kind = block.front();
        if (kind == "sh") continue;
        block.erase(block.begin());
        if (!block.empty()) block.pop_back();  // the closing fence has its own line

        if (!intro.empty()) path = intro.ends_with("`:") ? split(intro, "`").end()[-2] : "";
        const bool is_new = intro.ends_with("Create `" + path + "`:");
        text_lines& file = files[path];
        if (file.empty() && !is_new) file = read_file(path);
        std::string problem;
        if (path.empty())
            problem = "the text above the block doesn't end with a file: " + intro;
        else if (file.empty() && !is_new)
            problem = "there is no such file";
        else if (kind == "diff")
            problem = apply_diff(block, file);
        else if (is_new || intro.ends_with("Append to `" + path + "`:"))
            file.insert(file.end(), block.begin(), block.end());
        else
            problem = "neither a diff nor a text to append";
        if (!problem.empty()) broken += format_text("{}: {}\n", path, problem);
    }
    return files.empty() ? "there are no steps" : broken;
}

TEST(recipes, every_step_can_be_followed) {
    EXPECT_EQ(find_broken_steps(joined(read_file("docs/recipes.md"), "\n")), "");
}

TEST(recipes, broken_steps_are_reported) {
    const std::string file = "Create `new.txt`:\n```\none\ntwo\nthree\n```\n";
    const std::pair<std::string, std::string> CASES[] = {
        {"In `new.txt`:\n```diff\n two\n+2.5\n```\n```diff\n 2.5\n-three\n```", ""},
        {"In `new.txt`:\n```diff\n one\n+1.5\n three\n```",
         "new.txt: the file no longer has this line there: three\n"},
        {"In `new.txt`:\n```diff\n+four\n```", "new.txt: the diff shows no place\n"},
        {"In `old.txt`:\n```diff\n one\n```", "old.txt: there is no such file\n"},
        {"In the file:\n```diff\n one\n```",
         ": the text above the block doesn't end with a file: In the file:\n"},
        {"In `new.txt`:\n```patch\n one\n```", "new.txt: neither a diff nor a text to append\n"},
    };
    for (const auto& [step, problem] : CASES) EXPECT_EQ(find_broken_steps(file + step), problem);
    EXPECT_EQ(find_broken_steps("Nothing to do."), "there are no steps");
}

}  // namespace
