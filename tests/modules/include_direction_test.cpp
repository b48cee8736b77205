// The layering of docs/architecture.md, checked over the #include lines of the tree.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

namespace {

using include_graph = std::map<std::string, std::vector<std::string>>;

// Value types and bases that a header of any module may include, besides every *_enum.h.
const std::set<std::string> SHARED_HEADERS = {
    "game/net/http/response.h",
    "game/battle/abilities/records/level_data.h",
    "game/battle/abilities/records/levelup_container_data.h",
    "game/economy/rewards/reward_data.h",
    "game/economy/rewards/reward_data_list.h",
    "game/modes/maze_events/blessings/blessing_info.h",
    "game/modes/maze_events/destiny/destiny_info.h",
    "game/modes/maze_events/relics/adventure_item_info.h",
    "game/modes/maze_events/shrines/shrine_info.h",
    "game/modes/maze_events/traps/trap_info.h",
    "game/save/saved.h",
    "game/save/tables/local_data_abstract.h",
};

// Maps each file to the files it includes in quotes; those in angle brackets are left out. The
// paths are relative, so the test has to run in the root of the tree.
include_graph read_includes() {
    include_graph graph;
    for (const char* top : {"engine", "game", "server"}) {
        for (auto& each : std::filesystem::recursive_directory_iterator(top)) {
            if (!each.is_regular_file()) continue;
            auto& included = graph[each.path().generic_string()];
            std::ifstream file(each.path());
            for (std::string line; std::getline(file, line);) {
                // The text before the name has 10 characters. In `#include "a/b.h"` the closing
                // quote is at 15, which leaves 15 - 10 = 5 characters for the name.
                if (line.starts_with("#include \""))
                    included.push_back(line.substr(10, line.find('"', 10) - 10));
            }
        }
    }
    return graph;
}

const std::string& cmake_text() {
    static const std::string text = [] {
        std::ifstream file("CMakeLists.txt");
        return std::string{std::istreambuf_iterator<char>(file), {}};
    }();
    return text;
}

// The position of the file's module in GAME_MODULES; -1 if it is in none.
int layer_of(const std::string& in_file) {
    static const std::vector<std::string> modules = [] {
        const std::string& text = cmake_text();
        // The names start on the line below "set(GAME_MODULES" and end at the closing parenthesis,
        // separated by white space.
        size_t from = text.find('\n', text.find("set(GAME_MODULES"));
        std::istringstream words(text.substr(from, text.find(')', from) - from));
        return std::vector<std::string>(std::istream_iterator<std::string>(words), {});
    }();
    // The slash behind the name keeps a module `ui` from claiming a folder `uix`. If several
    // modules match, the first in the list counts.
    auto found =
        std::ranges::find_if(modules, [&](auto& each) { return in_file.starts_with("game/" + each + "/"); });
    return found == modules.end() ? -1 : static_cast<int>(found - modules.begin());
}

// The position of the file's engine module in CMakeLists.txt; -1 if it is in none.
int engine_layer_of(const std::string& in_file) {
    // "engine/ui/button.cpp" is cut to "engine/ui", and "add_module(engine/ui " is looked up. The
    // result is an offset in the text, not a count, which is enough to compare which module is
    // added earlier.
    const size_t folder_end = in_file.find('/', std::string_view("engine/").size());
    const size_t found = cmake_text().find("add_module(" + in_file.substr(0, folder_end) + " ");
    return found == std::string::npos ? -1 : static_cast<int>(found);
}

bool is_shared(const std::string& in_file) {
    return in_file.ends_with("_enum.h") || SHARED_HEADERS.contains(in_file);
}

bool may_include(const std::string& in_file, const std::string& in_included) {
    // Engine headers are open to the game and the server. Inside the engine a module may use
    // itself and those added before it; engine/common.h is exempt, as it belongs to no module.
    if (in_included.starts_with("engine/")) {
        return !in_file.starts_with("engine/") || in_file == "engine/common.h" ||
               engine_layer_of(in_included) <= engine_layer_of(in_file);
    }
    if (in_file.starts_with("server/")) return in_included.starts_with("server/");
    if (in_file == "game/main.cpp") return !in_included.starts_with("tests/");
    // This also refuses what the engine includes from outside itself, and what the game includes
    // from server/ or tests/, since such files have no layer.
    if (layer_of(in_file) < 0 || layer_of(in_included) < 0) return false;
    // Source files may use any listed module, so two modules can call each other as long as their
    // headers don't depend on each other in a circle.
    if (!in_file.ends_with(".h")) return true;
    return layer_of(in_included) <= layer_of(in_file) || is_shared(in_included);
}

}  // namespace

TEST(include_direction, the_tree_keeps_its_layers) {
    const include_graph graph = read_includes();
    // A scan that finds nothing would let the loop below pass without checking anything.
    ASSERT_FALSE(graph.at("game/main.cpp").empty()) << "the scan has stopped finding includes";
    for (auto& [file, included] : graph) {
        for (auto& each : included) EXPECT_TRUE(may_include(file, each)) << file << " includes " << each;
    }
}

TEST(include_direction, planted_violations_are_found) {
    // The same include is refused in a header and, at the end of this test, allowed in the source
    // file beside it.
    EXPECT_FALSE(may_include("game/ui/popups/popup.h", "game/modes/stage/stage_mgr.h"));
    EXPECT_FALSE(may_include("engine/ui/button.cpp", "game/core/manager.h"));
    EXPECT_FALSE(may_include("engine/base/log.h", "engine/ui/button.h"));
    EXPECT_FALSE(may_include("server/service.cpp", "game/core/manager.h"));
    EXPECT_FALSE(may_include("game/net/session/session.cpp", "server/service.h"));
    EXPECT_FALSE(may_include("game/app/game_mgr.cpp", "tests/given/given.h"));
    // A folder missing from GAME_MODULES may not even include the first layers, so a new module
    // has to be listed.
    EXPECT_FALSE(may_include("game/unlisted/thing.cpp", "game/core/manager.h"));
    EXPECT_TRUE(may_include("game/ui/popups/popup.cpp", "game/modes/stage/stage_mgr.h"));
}
