// Nothing that the game refers to is missing, and nothing unfinished ships.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include "game/save/tables/local_data_abstract.h"
#include "server/subject.h"
#include "tests/world.h"

namespace {

using text_files = std::map<std::string, std::string>;

text_files read_files(std::initializer_list<const char*> in_folders) {
    text_files files;
    for (const char* folder : in_folders) {
        // The folders are relative, so the tests have to run from the project's root. A folder
        // that doesn't exist throws, which keeps a scan of nothing from passing.
        for (const auto& each : std::filesystem::recursive_directory_iterator(folder)) {
            std::ifstream file(each.path());
            if (each.is_regular_file()) files[each.path()] = {std::istreambuf_iterator<char>(file), {}};
        }
    }
    return files;
}

const text_files& game_sources() {
    // Read once and then shared, since several scans go over the same files.
    static const text_files files = read_files({"game"});
    return files;
}

// The two groups of each match in one source file.
std::map<std::string, std::string> pairs_in(const std::string& in_file, const std::string& in_pattern) {
    // Throws if the file has moved, so a stale path fails the test.
    const std::string& text = game_sources().at(in_file);
    const std::regex pattern(in_pattern);
    std::map<std::string, std::string> pairs;
    for (std::sregex_iterator each(text.begin(), text.end(), pattern), end; each != end; ++each)
        pairs[(*each)[1]] = (*each)[2];
    return pairs;
}

// The constants that game code names with that qualifier.
std::set<std::string> names_after(const std::string& in_qualifier) {
    std::set<std::string> names;
    for (const auto& [file, text] : game_sources()) {
        // For "packet_enum::LOAD_REQ)" the search jumps behind the qualifier and takes the text up
        // to the first character that can't belong to a constant, here the bracket. If the file
        // ends first, the rest of it is taken.
        for (size_t at = text.find(in_qualifier); at != text.npos; at = text.find(in_qualifier, at)) {
            at += in_qualifier.size();
            names.insert(
                text.substr(at, text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_", at) - at));
        }
    }
    return names;
}

TEST(completeness, every_packet_that_the_client_names_has_a_handler) {
    const std::string declaration = R"re((\w+) =\s+"(\w+)")re";
    auto used = names_after("packet_enum::");
    used.erase("PLATFORM_UPDATE_NAME_REQ");  // of a developer popup that a shipped build refuses to open
    int count = 0;
    for (const auto& [constant, packet] : pairs_in("game/net/http/packet_enum.h", declaration)) {
        count += used.contains(constant);
        // Declared packets that no game code names are let through, the others need a handler on
        // the server.
        EXPECT_TRUE(!used.contains(constant) || server::subject::find(packet)) << packet;
    }
    EXPECT_GT(count, 100) << "the scan has stopped finding the senders";

    used = names_after("packets::");
    // These constants are named with two qualifiers, so both sets are joined. Their handlers are
    // registered with "op/" before the name.
    used.merge(names_after("packet_enum_op_tool::"));
    for (const auto& [constant, packet] : pairs_in("game/net/http/packet_enum_op_tool.h", declaration))
        EXPECT_TRUE(!used.contains(constant) || server::subject::find("op/" + packet)) << packet;
}

// A table without rows fails to load, but the boot silently skips a name that no class registers.
TEST(completeness, every_table_of_the_boot_order_is_registered_and_has_rows) {
    world w;
    ASSERT_TRUE(local_json_data::table_registry::load_all());
    // Starts with every quoted name in the boot order and strikes out those that loaded with rows.
    // What remains is the list of failures.
    auto unloaded = pairs_in("game/save/tables/table_registry.cpp", R"re("(\w+)"([,}]))re");
    // If the pattern no longer matched the source, the list would be empty and the test would pass
    // without checking anything. One known name rules that out.
    ASSERT_TRUE(unloaded.contains("buff"));
    for (const auto* table : local_json_data::table_registry::boot_tables()) {
        if (table->item_count() > 0) unloaded.erase(table->filename_addr());
    }
    for (const auto& [name, separator] : unloaded) ADD_FAILURE() << name << " has no class, or no valid row";
}

TEST(completeness, nothing_is_marked_as_unfinished) {
    constexpr std::string_view MARKS[] = {"to be built", "not built yet", "nothing_yet",
                                          "TODO",        "FIXME",         "btn_temp"};
    constexpr std::string_view FILE_NAME_MARKS[] = {"placeholder", "temporary", "nothing_yet", "todo"};
    // The tests' own folder isn't among these, because the marks are spelled out right here and
    // would be found.
    for (const auto& [path, text] : read_files({"engine", "game", "server", "content/art", "content/prefab",
                                                "content/scenes", "content/tables"})) {
        for (const auto mark : MARKS) EXPECT_EQ(text.find(mark), text.npos) << path << " has " << mark;
        for (const auto mark : FILE_NAME_MARKS) EXPECT_EQ(path.find(mark), path.npos) << path;
    }
}

}  // namespace
