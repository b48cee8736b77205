/*
 * Checks whose progress survives a login when the device's files and the server's copy disagree.
 * Each test first plays a short session, most of them through play_once, which leaves the device
 * 20 rubies ahead of the server. A later client starts from those files, so its ruby count shows
 * which side was taken. The cases damage or change one side before the login, and afterwards
 * saving must work normally again.
 */
#include <gtest/gtest.h>

#include "game/device/lang/lang_mgr.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/save/saving_player.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace {

// The server's copy has 50 rubies, the device's 20 more.
constexpr int SERVER_RUBIES = 50, DEVICE_RUBIES = 70;

// The order makes the gap: 50 rubies are earned and sent, and the other 20 come after the upload.
// The seconds in between let the saves finish.
saving_player::device_files play_once(server::service& in_server) {
    saving_player first(in_server);
    first.enter();
    first.earn(SERVER_RUBIES);
    // Gives the session a play time that a later case can undercut with 50 to make the device's
    // files the older ones.
    ns_record::record_info_mgr::instance().set_play_time(100);
    first.saves.save_to_server(true);
    first.game.seconds(1);
    first.earn(DEVICE_RUBIES - SERVER_RUBIES);
    first.game.seconds(1);
    return first.files();
}

// The two hooks run at different times. The first changes the server's data and the files while no
// client exists, and the second changes the loaded client just before it enters.
struct login_case {
    const char* what;
    int expected;
    bool is_asked = false;
    // A case that writes {} here gets an empty function and not this default, so the caller has to
    // test both hooks before calling them.
    std::function<void(server::service&, saving_player::device_files&)> before = [](auto&, auto&) {};
    std::function<void(saving_player&)> started = [](auto&) {};
    const char* kept_file = nullptr;
};
// A login count of -1 puts the device behind the server, and 9 puts it ahead. With the count
// behind, a purchase makes the difference between taking the server's copy silently and asking the
// player first.
const login_case LOGIN_CASES[] = {
    {"nobody else played", DEVICE_RUBIES},
    {"another device played", SERVER_RUBIES, false, {}, [](auto& who) { who.info().set_login_count(-1); }},
    {"another device played, and this one is no beginner's",
     SERVER_RUBIES,
     true,
     {},
     [](auto& who) {
         who.info().set_login_count(-1);
         ns_record::record_info_mgr::instance().set_did_buy_iap(true);
     }},
    {"the question is open, and one of the server's records is unreadable", SERVER_RUBIES, true,
     [](auto& server, auto&) {
         // The text unpacks properly but is cut-off JSON, so the failure comes while reading the
         // record and not while unpacking it.
         server.data().change("UPDATE saves SET text = ? WHERE name = 'skin'", util_string::compress("{"));
     },
     [](auto& who) {
         who.info().set_login_count(-1);
         ns_record::record_info_mgr::instance().set_did_buy_iap(true);
     }},
    {"the server came back from a backup, and knows fewer logins",
     DEVICE_RUBIES,
     false,
     {},
     [](auto& who) { who.info().set_login_count(9); }},
    {"the device's files are older",
     SERVER_RUBIES,
     false,
     {},
     [](auto&) { ns_record::record_info_mgr::instance().set_play_time(50); }},
    {"an operator wants the server's", SERVER_RUBIES, false,
     [](auto& server, auto&) { server.data().change("UPDATE saved SET choice = 2"); }},
    {"an operator wants the device's", DEVICE_RUBIES, false,
     [](auto& server, auto&) { server.data().change("UPDATE saved SET choice = 1"); },
     [](auto& who) { who.info().set_login_count(-1); }},
    {"a file is broken", SERVER_RUBIES, false,
     [](auto&, auto& files) { files["save_data_user.dat"].resize(20); }},
    {"a file is gone", SERVER_RUBIES, false, [](auto&, auto& files) { files.erase("save_data_user.dat"); }},
    {"another store's file is gone", DEVICE_RUBIES, false,
     [](auto&, auto& files) { files.erase("save_data_record.dat"); }},
    {"a record is unreadable on both sides",
     SERVER_RUBIES,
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
    {"a process died, and its journal is broken", SERVER_RUBIES, false,
     [](auto&, auto& files) { files["save_journal.dat"] = "half of it"; }},
};

}  // namespace

TEST(login, loses_nothing_if_the_game_is_killed_meanwhile) {
    server::service server;
    auto files = play_once(server);
    bool was_logged_in = false;
    // Each round starts from the files the last one left and lives one frame longer, from 0 to 15.
    // The damage of an early end would thus carry on into the later rounds.
    for (int frames = 0; frames < 16; ++frames) {
        saving_player client(server, files);
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
        client.game.frames(frames);
        files = client.files();
        was_logged_in = client.is_logged_in();
        EXPECT_EQ(client.rubies(), DEVICE_RUBIES) << frames;
    }
    // Shows that the longest round gets through the whole login. Otherwise the loop would not have
    // covered its later steps.
    EXPECT_TRUE(was_logged_in);
}

TEST(login, continues_with_the_further_progress) {
    for (auto& each : LOGIN_CASES) {
        SCOPED_TRACE(each.what);
        server::service server;
        auto files = play_once(server);
        if (each.before) each.before(server, files);
        saving_player client(server, files);
        // The button is found by its text below, so the language must be loaded before the login
        // can open the question.
        lang_mgr::instance().init_base(true, lang_enum::lang_type::ENG);
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
        if (each.started) each.started(client);
        client.enter();
        client.game.seconds(1);
        EXPECT_EQ(popup_mgr::instance().is_show(popup_enum::index::SERVER_LOAD_CONFIRM), each.is_asked);
        if (each.is_asked) {
            // Choosing to load takes the server's copy, which is why the cases that ask expect 50
            // rubies.
            client.game.tap(format_text("\"{}\"", lang_mgr::instance().get_text("LOAD")));
            client.game.seconds(1);
        }
        EXPECT_TRUE(client.is_logged_in());
        EXPECT_EQ(client.rubies(), each.expected);
        if (each.kept_file) EXPECT_TRUE(client.files().contains(each.kept_file));
        EXPECT_TRUE(ns_save_data::save_data_info_mgr::instance().did_save_properly());
        client.game.errors.clear();

        // From here on the game behaves normally.
        client.earn(1);
        client.saves.save_auto({.force = true});
        client.game.seconds(3);
        // An empty difference means that the server holds what the client holds, so the login has
        // left neither side stuck on old data.
        EXPECT_EQ(client.difference(server), "");
    }
}

TEST(login, a_relogin_does_not_roll_a_first_session_back) {
    server::service server;
    saving_player first(server);
    first.enter();
    first.earn(SERVER_RUBIES);
    first.saves.save_to_server(true);
    first.game.seconds(1);
    // This device began without files. Once its data has been uploaded, the store must no longer
    // count as new, or a second login could treat the session as one without progress.
    EXPECT_FALSE(first.saves.is_new(saving_player::type::USER));
}
