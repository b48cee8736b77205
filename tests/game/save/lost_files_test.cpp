/*
 * Each test plays on a server object that outlives the launches, takes the device's files with
 * kill(), erases or damages some of them and launches again on what is left. The device variable
 * carries the files from one launch to the next, so every block reassigns it before its game goes
 * out of scope. The checks then read the game's singletons, which belong to whichever launch is
 * running at that moment.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/net/session/session.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "game/save/save_types.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

using ns_save_data::save_data_mgr;
using type = ns_save_data::save_data_enum::type;

namespace {

// Gives a text by which a record can be compared before and after the loss. For two records a few
// stable values stand in for the whole text, since merely starting the game changes the rest. It
// reads the live stores, so a game must be running when it is called.
std::string record_of(type in_type) {
    if (in_type == type::GAME) {  // its login count goes on
        const auto& info = game_info_mgr::instance();
        return format_text("{} {} {}", info.uid(), info.chapter_current(), info.sound_volume_bgm());
    }
    if (in_type == type::RECORD)  // and so does the play time
        return std::to_string(ns_record::record_info_mgr::instance().hunt_monster_count());
    return save_data_mgr::instance().get_item(in_type)->save_to_str();
}

}  // namespace

// The start after the loss ends before the login, which must not make the loss permanent.
TEST(lost_files, each_missing_record_comes_back_from_the_server) {
    server::service server;
    device_state device;
    std::map<type, std::string> records;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        given("player_at 12");
        given("goods RUBY 3000");
        // record_of compares the volume, the chapter and the monster count. Left at their
        // defaults, they would let a reset record pass for a restored one.
        game_info_mgr::instance().set_sound_volume_bgm(0.5f);
        game_info_mgr::instance().set_chapter_current(2);
        ns_record::record_info_mgr::instance().set_hunt_monster_count(7);
        ns_achievement::achievement_info_mgr::instance().sync_progress();  // as each login does
        game.w.seconds(1);
        save_data_mgr::instance().save_to_server_direct(true);
        game.w.seconds(1);
        device = game.kill();
        // The expected texts are taken after kill() but before game goes out of scope, while the
        // stores can still be read.
        for (const auto& each : ns_save_data::save_types()) {
            if (each.is_for_server) records[each.type] = record_of(each.type);
        }
    }
    // The files carry over between rounds, so each record is lost on a device that has just
    // recovered from the loss of the previous one.
    for (const auto& each : ns_save_data::save_types()) {
        if (!each.is_for_server) continue;
        SCOPED_TRACE(each.name);
        device.files.erase(format_text("save_data_{}.dat", each.name));
        {
            // If this short start left a fresh record in place of the missing file, the next
            // launch would find a file and load that instead of the server's copy.
            launched_game interrupted(server, device);
            ASSERT_TRUE(interrupted.reach_sign_in());
            interrupted.w.seconds(1);
            device = interrupted.kill();
        }
        launched_game game(server, device);
        ASSERT_TRUE(game.reach_title());
        EXPECT_EQ(record_of(each.type), records[each.type]);
        device = game.kill();
    }
}

// The server has the jewels and soldiers of an earlier moment than the device has the sockets and the lineup.
TEST(lost_files, an_older_record_leaves_nothing_in_place_that_it_lacks) {
    using ns_equipment_hero::gear_part;
    server::service server;
    device_state device;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        given("player_at 12");
        // This is the copy the server hands back later: a player who has neither the lineup nor
        // the jewel that are given below.
        save_data_mgr::instance().save_to_server_direct(true);
        game.w.seconds(8);
        given("lineup 201 202 204 205");
        given("jewel A1 weapon 1 socketed");
        game.w.seconds(1);
        device = game.kill();
    }
    // The lineup and the sockets stay as the device wrote them, while soldiers and jewels come
    // from the server. The former now refer to things that the latter don't contain.
    device.files.erase("save_data_soldier.dat");
    device.files.erase("save_data_jewel.dat");
    launched_game game(server, device);
    ASSERT_TRUE(game.reach_lobby());
    const auto& lineups = ns_party::party_info_mgr_my::instance();
    // Of the four soldiers in the lineup only 202 is left. It keeps its place 1, so the emptied
    // place 0 before it isn't closed up.
    EXPECT_EQ(lineups.get_soldier_index(0, 1), 202);
    EXPECT_EQ(lineups.get_party_count(0), 1);
    given("jewel A2 weapon 1");  // takes the lost one's inventory index
    // If the socket still held the old index, the new jewel would appear in it without having been
    // put there. The first empty slot must therefore be slot 0.
    EXPECT_EQ(ns_jewel_equip::jewel_equip_info_mgr_my::instance().get_slot_empty(gear_part::WEAPON), 0);
}

// Only the preferences still know the account.
TEST(lost_files, a_damaged_login_record_does_not_cost_a_guest_the_account) {
    server::service server;
    device_state device;
    std::string uid;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        uid = game_info_mgr::instance().uid();
        device = game.kill();
    }
    // Unlike an erased file, one cut to 20 bytes is still found but no longer holds a whole
    // record.
    device.files["save_data_game.dat"].resize(20);
    {
        launched_game game(server, device);
        ASSERT_TRUE(game.reach_lobby());
        EXPECT_EQ(game_info_mgr::instance().uid(), uid);
        game.w.errors.clear();
        // The deletion has to reach the preferences too. Otherwise the next launch, which has no
        // login record, would bring the old uid back from them.
        ns_network::session::instance().account_delete();
        game.w.seconds(2);
        device = game.kill();
    }
    device.files.erase("save_data_game.dat");
    launched_game game(server, device);
    ASSERT_TRUE(game.reach_sign_in());
    EXPECT_TRUE(game_info_mgr::instance().is_new_user()) << "a deleted account is forgotten";
}

// Nothing of that start is on disk, so the next one must find the old files as they were.
TEST(lost_files, a_disk_that_is_full_during_the_login_costs_nothing) {
    server::service server;
    device_state device;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        given("player_at 12");
        given("goods RUBY 3000");
        save_data_mgr::instance().save_to_server_direct(true);
        game.w.seconds(8);
        // The server was saved with 3000 and only the device gets to 3001, so the star count at
        // the end tells which copy was used.
        given("goods RUBY 3001");
        game.w.seconds(1);
        device = game.kill();
    }
    // The embedded server writes to the same disk, so it can fail before the files do, and at any step.
    enum class server_fails { NEVER, AT_LOGIN, AT_START };
    for (const auto when : {server_fails::NEVER, server_fails::AT_LOGIN, server_fails::AT_START}) {
        const auto fail_server = [&] {
            server.on_response = [](auto, http_response& out) { out.status = 503; };
        };
        launched_game game(server, device);
        game.w.files.is_refused = [](std::string_view) { return true; };
        // A server that fails from the start is tested without going through the sign-in. In the
        // other two cases the guest button is tapped, and the server either answers throughout or
        // fails from that tap on.
        if (when == server_fails::AT_START) {
            fail_server();
        } else {
            EXPECT_TRUE(game.reach_sign_in());
            if (when == server_fails::AT_LOGIN) fail_server();
            game.tap_when_ready("btn_guest");
        }
        EXPECT_TRUE(game.wait_for("disconnect/btn_exit", 60));
        EXPECT_NE(game.w.readable_text("disconnect/message").find("Make some room"), std::string::npos);
        server.on_response = {};
        game.w.seconds(1);
        // The files go on into the next round, so damage done by any of the three failed starts
        // would show in the last launch.
        device = game.kill();
        game.w.errors.clear();
    }
    launched_game game(server, device);
    ASSERT_TRUE(game.reach_lobby()) << "no question about another hero";
    EXPECT_EQ(ns_user::user_info_mgr::instance().star(), 3001);
}
