/*
 * Compares one fixed device state with a table of server copies and checks which side
 * check_recent_state prefers. The device side is set up once, with three stores of constant text,
 * a login count of 5 and a play time of 100. Each row then supplies the server side and the flag
 * for a proper save.
 */
#include "game/save/sync/util_recent_state.h"

#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "tests/world.h"

using ns_save_data::util_recent_state;
using type = ns_save_data::save_data_enum::type;
using recent_state = util_recent_state::recent_state;

namespace {

// A record whose content doesn't matter.
struct plain_store : ns_save_data::saved<plain_store> {
    struct saved_data {
        std::string text;
        void fields(archive&) {}
    };
    explicit plain_store(std::string in_text) : text(std::move(in_text)) {}
    void init() override {}
    // The constant text leaves the store only through this method, so the two functions below can
    // stay empty.
    std::string save_to_str() override { return text; }
    saved_data make_save_data() const { return {}; }
    bool load_from_save_data(const saved_data&) { return true; }
    std::string text;
};

constexpr const char* ADS = R"({"ad_watch_count":3})";
constexpr const char* MISSIONS = R"({"items":{"4":{"id":4}},"record_take_count":2})";
constexpr const char* PICTURES =
    R"({"items":{"0":{"index_":0,"is_new_":false},"7":{"index_":7,"is_new_":true}}})";

// The defaults equal the device's state, so a row states only what differs. Rows are filled by
// position, which is why one that changes the ads has to repeat 5 and 100 first.
struct choice {
    const char* why;
    recent_state expected;
    int login_count = 5;
    int play_time = 100;
    const char* ads = ADS;
    const char* missions = MISSIONS;
    const char* pictures = PICTURES;
    bool is_proper = true;
};
// Against the device's 5 logins, 6 is still the same state, 7 puts the server ahead and 4 the
// device. With equal logins a higher play time or a higher count decides for the server, such as 4
// ads against 3 or three pictures against two. In the last row 4 logins would favour the device,
// but the broken files override that.
const choice CHOICES[] = {
    {"all is equal", recent_state::SAME},
    {"the server has counted this login", recent_state::SAME, 6},
    {"another device played", recent_state::SERVER, 7},
    {"the server lost some", recent_state::CLIENT, 4},
    {"a second more was played", recent_state::SERVER, 5, 101},
    {"the device has played on", recent_state::SAME, 5, 50},
    {"ads", recent_state::SERVER, 5, 100, R"({"ad_watch_count":4})"},
    {"missions", recent_state::SERVER, 5, 100, ADS, R"({"record_take_count":3})"},
    {"pictures", recent_state::SERVER, 5, 100, ADS, MISSIONS, R"({"items":{"0":{},"1":{},"2":{}}})"},
    {"what can't be read counts nothing", recent_state::SAME, 5, 100, "{", MISSIONS, R"({"items":[1,2,3]})"},
    {"files were broken", recent_state::SERVER, 4, 0, ADS, MISSIONS, PICTURES, false},
};

}  // namespace

TEST(recent_state, is_decided_by_logins_marks_and_counts) {
    world w;
    auto& saves = ns_save_data::save_data_mgr::instance();
    plain_store ads(ADS), missions(MISSIONS), pictures(PICTURES);
    saves.replace_item(type::AD, ads);
    saves.replace_item(type::MISSION_DAILY, missions);
    saves.replace_item(type::PROFILE, pictures);
    game_info_mgr::instance().set_login_count(5);
    ns_record::record_info_mgr::instance().set_play_time(100);

    for (auto& each : CHOICES) {
        util_recent_state::server_copy copy{.login_count = each.login_count};
        copy.texts.add(type::RECORD, format_text(R"({"play_time":{}})", each.play_time));
        copy.texts.add(type::AD, each.ads);
        copy.texts.add(type::MISSION_DAILY, each.missions);
        copy.texts.add(type::PROFILE, each.pictures);
        // The flag outlives a round, so it is set for every row.
        ns_save_data::save_data_info_mgr::instance().set_did_save_properly(each.is_proper);
        EXPECT_EQ(util_recent_state::check_recent_state(copy), each.expected) << each.why;
    }
}

TEST(recent_state, extreme_login_counts_do_not_overflow) {
    // INT32_MIN - 1 doesn't fit into an int. A plain subtraction could come out as a large
    // positive number and turn the answer round.
    EXPECT_EQ(util_recent_state::check_state_login_count(INT32_MIN, 1), recent_state::CLIENT);
}
