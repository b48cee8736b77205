/*
 * Scans the sources under "game" for the popups they open and demands a prefab file for each. The
 * names and numbers come from the text of popup_index.h. code_of strips a source,
 * for_each_constant cuts it into names, and opened_in judges each name by the statement around it.
 * The paths are relative, so the test has to run in the folder that holds both "game" and
 * "content".
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/util_popup_info.h"

namespace {

// The file without its comments and string literals.
std::string code_of(const std::filesystem::path& in_file) {
    std::ifstream file(in_file);
    std::string code;
    for (std::string line; std::getline(file, line); code += '\n') {
        bool is_in_string = false;
        // Two slashes end the line only outside a literal, so a string that contains them does not
        // cut off the code behind it.
        for (size_t i = 0; i < line.size() && (is_in_string || line.compare(i, 2, "//") != 0); ++i) {
            // The state flips before the copy, so the opening quote is dropped and the closing one
            // kept: f("AB") becomes f(").
            if (line[i] == '"' && (i == 0 || line[i - 1] != '\\')) is_in_string = !is_in_string;
            if (!is_in_string) code += line[i];
        }
    }
    return code;
}

// Calls in_visit with each name in capitals and the text before it.
template <class Visit>
void for_each_constant(std::string_view in_code, Visit in_visit) {
    // The parameter is unsigned because isalnum is undefined for negative values, which a plain
    // char may have.
    const auto is_name_letter = [](unsigned char in_letter) {
        return std::isalnum(in_letter) || in_letter == '_';
    };
    // At a separator the run is empty and the search moves on by one. Only the first letter is
    // tested for being a capital, so callers may also get names in mixed case.
    for (size_t at = 0, end; at < in_code.size(); at = end + 1) {
        for (end = at; end < in_code.size() && is_name_letter(in_code[end]);) ++end;
        if (std::isupper(static_cast<unsigned char>(in_code[at])))
            in_visit(std::string(in_code.substr(at, end - at)), in_code.substr(0, at));
    }
}

// The members of popup_enum::index, which counts up from NONE.
std::map<std::string, int> popup_indices() {
    const std::string code = code_of("game/ui/popups/popup_index.h");
    const size_t begin = code.find("enum class popup_enum::index");
    std::map<std::string, int> indices;
    // The number is the size before the insertion less one: the first name gets -1, the second 0.
    // An explicit value inside the enum would go unnoticed here, hence the check of END in the
    // test.
    for_each_constant(std::string_view(code).substr(begin, code.find('}', begin) - begin),
                      [&](std::string in_name, auto) { indices.emplace(in_name, std::ssize(indices) - 1); });
    return indices;
}

// The popups that the code names anywhere but in a statement that only closes them or asks about them.
std::vector<std::string> opened_in(std::string_view in_code, const std::map<std::string, int>& in_indices) {
    const bool has_bare_names = in_code.find("using enum popup_enum::index") != in_code.npos ||
                                in_code.find("using enum ns_popup::popup_enum::index") != in_code.npos;
    std::vector<std::string> opened;
    for_each_constant(in_code, [&](std::string in_name, std::string_view in_before) {
        // A qualified name counts only behind these two endings, so a member of another enum with
        // the same name is not mistaken for a popup.
        const bool is_index = in_before.ends_with("::")
                                  ? in_before.ends_with("index::") || in_before.ends_with("popup::")
                                  : has_bare_names;
        if (!is_index || !in_indices.contains(in_name) || in_name == "NONE" || in_name == "END") return;
        // If no semicolon comes before the name, rfind gives npos, and adding 1 wraps to 0, the
        // start of the text.
        const size_t begin = in_before.rfind(';') + 1;
        const std::string_view statement = in_code.substr(begin, in_code.find(';', in_before.size()) - begin);
        const auto has = [&](std::string_view in_text) { return statement.find(in_text) != statement.npos; };
        // When in doubt a name counts as opened: an assignment does, while a statement with "hide"
        // and no show call does not.
        if (has(".show(") || has("_popup(") || !(has("hide") || has("is_show"))) opened.push_back(in_name);
    });
    return opened;
}

bool has_template(int in_index) {
    const auto* info =
        ns_popup::util_popup_info::get_item(static_cast<ns_popup::popup_enum::index>(in_index));
    return info && std::filesystem::exists("content/prefab/" + std::string(info->path) + ".xml");
}

}  // namespace

TEST(popups, every_popup_that_the_code_opens_has_a_template) {
    const auto indices = popup_indices();
    // If the parsed numbers were off, every lookup below would ask for the wrong popup, so the
    // test stops here.
    ASSERT_EQ(indices.at("END"), static_cast<int>(ns_popup::popup_enum::index::END));

    std::map<std::string, std::string> missing;  // with a file that opens it
    for (const auto& each : std::filesystem::recursive_directory_iterator("game")) {
        if (!each.is_regular_file() || each.path().stem() == "util_popup_info") continue;
        for (const std::string& name : opened_in(code_of(each.path()), indices)) {
            if (!has_template(indices.at(name))) missing[name] = each.path();
        }
    }
    for (const auto& [name, file] : missing)
        ADD_FAILURE() << file << " opens " << name << ", which has no template";
}
