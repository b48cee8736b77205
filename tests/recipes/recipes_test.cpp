// Follows docs/recipes.md in memory, so that a change of the sources can't leave a recipe behind.
#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <regex>

#include "engine/base/texts.h"

namespace {

std::string read_file(const std::string& in_path) {
    std::ifstream file(in_path);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Returns why a step can't be followed, or nothing. A step is a block below "In `FILE`:", "Create `FILE`:" or
// "Append to `FILE`:", or another diff of the same file. Commands are skipped.
std::string find_broken_step(const std::string& in_page) {
    std::map<std::string, std::string> files;  // as the steps so far have left them
    std::string path;
    const auto parts = split(in_page, "```");  // a text and a block in turn
    for (size_t i = 1; i < parts.size(); i += 2) {
        const size_t kind_end = parts[i].find('\n');
        const std::string kind = parts[i].substr(0, kind_end), block = parts[i].substr(kind_end + 1);
        if (kind == "sh") continue;

        const std::string intro(trimmed(parts[i - 1]));
        std::string action = "In";
        std::smatch step;
        if (std::regex_search(intro, step, std::regex("([Ii]n|Create|Append to) `([^`]+)`:$")))
            action = step[1], path = step[2];
        else if (!intro.empty())
            return "no file is named: " + intro;

        std::string& file = files[path];
        if (file.empty() && action != "Create" && (file = read_file(path)).empty()) return path + " is gone";
        if (kind == "diff") {
            const auto before = std::regex_replace(block, std::regex("\\+.*\n|[- ](.*\n)"), "$1");
            const auto after = std::regex_replace(block, std::regex("-.*\n|[+ ](.*\n)"), "$1");
            const size_t place = ("\n" + file).find("\n" + before);
            if (before.empty() || place == std::string::npos) return path + " doesn't have:\n" + before;
            file.replace(place, before.size(), after);
        } else if (action == "Create" || action == "Append to") {
            file += block;
        } else {
            return path + " needs a diff, not:\n" + block;
        }
    }
    return files.empty() ? "there are no steps" : "";
}

TEST(recipes, every_step_can_be_followed) { EXPECT_EQ(find_broken_step(read_file("docs/recipes.md")), ""); }

TEST(recipes, broken_steps_are_reported) {
    const std::string file = "Create `new.txt`:\n```\none\ntwo\nthree\n```\n";
    const std::pair<std::string, std::string> CASES[] = {
        {"In `new.txt`:\n```diff\n two\n+2.5\n```\n```diff\n 2.5\n-three\n```", ""},
        {"In `new.txt`:\n```diff\n one\n+1.5\n three\n```", "new.txt doesn't have:\none\nthree\n"},
        {"In `new.txt`:\n```diff\n+four\n```", "new.txt doesn't have:\n"},
        {"In `old.txt`:\n```diff\n one\n```", "old.txt is gone"},
        {"In the file:\n```diff\n one\n```", "no file is named: In the file:"},
        {"```\nfour\n```", "new.txt needs a diff, not:\nfour\n"},
        {"In `new.txt`:\n```patch\n one\n```", "new.txt needs a diff, not:\n one\n"},
    };
    for (const auto& [step, problem] : CASES) EXPECT_EQ(find_broken_step(file + step), problem);
    EXPECT_EQ(find_broken_step("Nothing to do."), "there are no steps");
}

}  // namespace
