#include <gtest/gtest.h>

#include "game/device/lang/lang_mgr.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "tests/game/save/saving_player.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace {

// The server's copy has 50 coins, the device's 20 more.
constexpr int SERVERS = 50, DEVICES = 70;

saving_player::device_files play_once(server::service& in_server) {
    saving_player first(in_server);
    first.enter();
    first.earn(SERVERS);
    ns_record::record_info_mgr::instance().set_play_time(100);
    first.saves.save_to_server(true);
    first.game.seconds(1);
    first.earn(DEVICES - SERVERS);
    first.game.seconds(1);
    return first.files();
}

struct login_case {
    const char* what;
    int expected;
    bool is_asked = false;
    std::function<void(server::service&, saving_player::device_files&)> before = [](auto&, auto&) {};
    std::function<void(saving_player&)> started = [](auto&) {};
    const char* kept_file = nullptr;
};
const login_case LOGIN_CASES[] = {
    {"nobody else played", DEVICES},
    {"another device played", SERVERS, false, {}, [](auto& who) { who.info().set_login_count(-1); }},
    {"another device played, and this one is no beginner's",
     SERVERS,
     true,
     {},
     [](auto& who) {
         who.info().set_login_count(-1);
         ns_record::record_info_mgr::instance().set_did_buy_iap(true);
     }},
    {"the server knows fewer logins", SERVERS, true, {}, [](auto& who) { who.info().set_login_count(9); }},
    {"the device's files are older",
     SERVERS,
     false,
     {},
     [](auto&) { ns_record::record_info_mgr::instance().set_play_time(50); }},
    {"an operator wants the server's", SERVERS, false,
     [](auto& server, auto&) { server.data().change("UPDATE saved SET choice = 2"); }},
    {"an operator wants the device's", DEVICES, false,
     [](auto& server, auto&) { server.data().change("UPDATE saved SET choice = 1"); },
     [](auto& who) { who.info().set_login_count(-1); }},
    {"a file is broken", SERVERS, false, [](auto&, auto& files) { files["save_data_user.dat"].resize(20); }},
    {"a file is gone", SERVERS, false, [](auto&, auto& files) { files.erase("save_data_user.dat"); }},
    {"another store's file is gone", DEVICES, false,
     [](auto&, auto& files) { files.erase("save_data_record.dat"); }},
    {"a record is unreadable on both sides",
     SERVERS,
     false,
     [](auto& server, auto& files) {
         files["save_data_record.dat"].resize(20);
         server.data().change("UPDATE saves SET text = ? WHERE name = 'record'", util_string::compress("{"));
     },
     {},
     "broken_save_data_record.dat"},
    {"a file is broken, and the server has nothing", 0, false,
     [](auto& server, auto& files) {
         files["save_data_user.dat"].resize(20);
         server.data().change("DELETE FROM saves");
     }},
    {"a process died, and its journal is broken", SERVERS, false,
     [](auto&, auto& files) { files["save_journal.dat"] = "half of it"; }},
};

}  // namespace

TEST(login, loses_nothing_if_the_game_is_killed_meanwhile) {
    server::service server;
    auto files = play_once(server);
    bool was_in = false;
    for (int frames = 0; frames < 16; ++frames) {
        saving_player somebody(server, files);
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
        somebody.game.frames(frames);
        files = somebody.files();
        was_in = somebody.is_in();
        EXPECT_EQ(somebody.owns(), DEVICES) << frames;
    }
    EXPECT_TRUE(was_in);
}

TEST(login, continues_with_the_further_progress) {
    for (auto& each : LOGIN_CASES) {
        SCOPED_TRACE(each.what);
        server::service server;
        auto files = play_once(server);
        if (each.before) each.before(server, files);
        saving_player somebody(server, files);
        lang_mgr::instance().init_base(true, lang_enum::lang_type::ENG);
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
        if (each.started) each.started(somebody);
        somebody.enter();
        somebody.game.seconds(1);
        EXPECT_EQ(popup_mgr::instance().is_show(popup_enum::index::SERVER_LOAD_CONFIRM), each.is_asked);
        if (each.is_asked) {
            somebody.game.tap(format_text("\"{}\"", lang_mgr::instance().get_text("LOAD")));
            somebody.game.seconds(1);
        }
        EXPECT_TRUE(somebody.is_in());
        EXPECT_EQ(somebody.owns(), each.expected);
        if (each.kept_file) EXPECT_TRUE(somebody.files().contains(each.kept_file));
        EXPECT_TRUE(ns_save_data::save_data_info_mgr::instance().did_save_properly());
        somebody.game.errors.clear();

        // From here on the game behaves normally.
        somebody.earn(1);
        somebody.saves.save_auto({.force = true});
        somebody.game.seconds(3);
        EXPECT_EQ(somebody.difference(server), "");
    }
}

TEST(login, a_relogin_does_not_roll_a_first_session_back) {
    server::service server;
    saving_player first(server);
    first.enter();
    first.earn(SERVERS);
    first.saves.save_to_server(true);
    first.game.seconds(1);
    EXPECT_FALSE(first.saves.is_new(saving_player::type::USER));
}
