// Who may know whom: the order of the rooms is what keeps four hundred subjects apart.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

namespace {

using includes = std::map<std::string, std::vector<std::string>>;  // of every file of ours

includes rooms_read() {
    includes all;
    for (const char* top : {"engine", "game", "server"}) {
        for (auto& each : std::filesystem::recursive_directory_iterator(top)) {
            if (!each.is_regular_file()) continue;
            auto& found = all[each.path().generic_string()];
            std::ifstream file(each.path());
            for (std::string line; std::getline(file, line);) {
                if (line.starts_with("#include \"")) found.push_back(line.substr(10, line.rfind('"') - 10));
            }
        }
    }
    return all;
}

std::vector<std::string> rooms_in_order() {
    std::ifstream file("CMakeLists.txt");
    std::string text{std::istreambuf_iterator<char>(file), {}};
    size_t from = text.find("set(GAME_MODULES") + 16;
    std::istringstream words(text.substr(from, text.find(')', from) - from));
    return {std::istream_iterator<std::string>(words), {}};
}

// Its place in the order; -1 for what stands in no room of the game.
int room_of(const std::string& in_file, const std::vector<std::string>& in_rooms) {
    int found = -1;
    size_t length = 0;
    for (size_t i = 0; i < in_rooms.size(); ++i) {
        if (in_rooms[i].size() > length && in_file.starts_with("game/" + in_rooms[i] + "/"))
            found = static_cast<int>(i), length = in_rooms[i].size();
    }
    return found;
}

}  // namespace

TEST(rooms, headers_know_only_what_stands_before_them) {
    auto all = rooms_read();
    auto rooms = rooms_in_order();
    ASSERT_EQ(rooms.front(), "core");

    // Enumerations, value types and bases that know nothing but core/ and each other are for everybody.
    std::map<std::string, bool> is_plain;
    auto plain = [&](auto& self, const std::string& in_file) -> bool {
        if (room_of(in_file, rooms) <= 0) return true;
        auto [known, is_new] = is_plain.emplace(in_file, true);
        if (is_new) {
            for (auto& each : all[in_file]) known->second = known->second && self(self, each);
        }
        return known->second;
    };
    for (auto& [file, included] : all) {
        for (auto& each : included) {
            if (file.starts_with("engine/"))
                EXPECT_FALSE(each.starts_with("game/") || each.starts_with("server/")) << file;
            if (file.starts_with("server/")) EXPECT_FALSE(each.starts_with("game/")) << file;
            if (!file.ends_with(".h") || !file.starts_with("game/")) continue;
            EXPECT_TRUE(room_of(each, rooms) <= room_of(file, rooms) || plain(plain, each))
                << file << " includes " << each << ", whose room comes later; forward-declare it";
        }
    }
}
