/*
 * Builds every shipped prefab and scene once in a test world, where faults in the XML show up as
 * logged errors. templates_in lists the files, and included_templates names those that are left
 * out because another template contains them. The last test plants misspelt parts to prove that
 * such errors are really logged.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/scene/node.h"
#include "engine/scene/prefab.h"
#include "game/app/game_loop.h"
#include "game/save/tables/table_registry.h"
#include "tests/world.h"

namespace {

// The paths are relative and lack the extension, which is the form that prefab::find and the
// template attributes use. Sorting makes the order independent of the file system.
std::vector<std::string> templates_in(const std::string& in_folder) {
    std::vector<std::string> paths;
    for (auto& each : std::filesystem::recursive_directory_iterator(in_folder)) {
        if (each.path().extension() == ".xml")
            paths.push_back(each.path().lexically_relative(in_folder).replace_extension());
    }
    std::ranges::sort(paths);
    return paths;
}

std::string text_of_file(const std::string& in_path) {
    std::ifstream file(in_path);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Templates that others take in with <use> or as a kit tag. They are checked as a part of those.
std::set<std::string> included_templates() {
    std::set<std::string> included;
    constexpr std::string_view USE = "template=\"";
    for (std::string folder : {"content/prefab/", "content/scenes/"}) {
        for (auto& path : templates_in(folder)) {
            std::string text = text_of_file(folder + path + ".xml");
            // Plain text search: template="ui/box" yields ui/box. The position moves behind each
            // match before the next search, so the loop advances.
            for (size_t at = text.find(USE); at != text.npos; at = text.find(USE, at)) {
                at += USE.size();
                included.insert(text.substr(at, text.find('"', at) - at));
            }
        }
    }
    return included;
}

}  // namespace

// Misspelt parts, attributes, components and assets are logged when a template is instantiated.
TEST(templates, every_shipped_template_and_scene_instantiates_without_errors) {
    world w;
    game_loop::load_without_login();
    local_json_data::table_registry::load_all();
    // The parent is inactive, so what is made below it does not become active.
    node& hidden = *w.show_text(R"(<box anchor="fill" active="false"/>)");
    // A template that was not found is passed over here without a failure of its own. Each made
    // node is destroyed before the next template is built.
    auto instantiate = [&](const prefab* in_template) {
        node* made = in_template ? in_template->make(hidden) : nullptr;
        if (in_template) in_template->check_rows(hidden);
        if (made) made->destroy();
    };

    const auto included = included_templates();
    for (auto& path : templates_in("content/prefab/")) {
        if (!included.contains(path) && path != "ui/style") instantiate(prefab::find(path));
    }
    for (auto& path : templates_in("content/scenes/")) {
        std::string file = "content/scenes/" + path + ".xml";
        // The object returned by read is a temporary that lives until the end of this statement,
        // so the pointer stays valid during the call.
        instantiate(prefab::read(file, text_of_file(file)).get());
    }
}

TEST(templates, a_misspelt_part_is_reported_as_missing_and_as_unclaimed) {
    world w;
    w.show_text(R"(<box component="gauge"><box part="fil"/></box>)");
    w.show_text(R"(<box component="ns_popup::common_popup"/>)");
    auto is_logged = [&](std::string_view in_text) {
        return std::ranges::any_of(w.errors, [&](auto& each) { return each.find(in_text) != each.npos; });
    };
    EXPECT_TRUE(is_logged("no component claims part 'fil'"));
    EXPECT_TRUE(is_logged("has no part"));
    // The errors were provoked on purpose and must be gone before the world ends, since it fails
    // the test for any logged error.
    w.errors.clear();
}
