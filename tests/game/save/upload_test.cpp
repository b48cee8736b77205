/*
 * Tests when save data is uploaded, in which order, and what survives a bad connection, a slow
 * disk or a killed game. A typical test changes something, asks for an upload, lets game time pass
 * and compares the server's rows with the local records. Two rules run through it: an older upload
 * must not overwrite a newer one, and the server must not get ahead of the files on the device.
 * The last test mixes the connection states at random and expects both sides to agree once things
 * calm down.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/save/sync/save_data_auto_mgr.h"
#include "tests/game/save/saving_player.h"
#include "tests/support/slow_disk.h"

using ns_save_data::save_data_auto_mgr;
using ns_save_data::save_data_connect_mgr;
using type = ns_save_data::save_data_enum::type;

namespace {

// Each member takes the one before it, so their order matters. The login runs in the constructor's
// body, when all three exist.
struct connected_player {
    connected_player() { client.enter(); }
    std::string difference() { return client.difference(server); }

    server::service server;
    flaky_connection connection{server};
    saving_player client{connection};
};

}  // namespace

TEST(upload, sends_changed_records_and_all_every_tenth_time) {
    connected_player p;
    // Eleven rounds cover both ends of the cycle: uploads 0 and 10 are full, 1 to 9 carry changes.
    // Only the user record is changed here, so finding "game " reveals a full upload.
    for (int i = 0; i < 11; ++i) {
        p.client.earn(1);
        EXPECT_TRUE(p.client.saves.save_to_server(true));
        p.client.game.seconds(1);
        EXPECT_EQ(p.difference(), "");
        bool is_all = i == 0 || i == 10;
        EXPECT_EQ(p.connection.uploaded_names.find("game ") != std::string::npos, is_all)
            << i << ": " << p.connection.uploaded_names;
        EXPECT_NE(p.connection.uploaded_names.find("user "), std::string::npos) << i;
    }
    EXPECT_EQ(p.client.times_saved, 11);
    p.client.saves.save_to_server(true, {type::GAME});  // a named record is always sent
    p.client.game.seconds(1);
    EXPECT_EQ(p.connection.uploaded_names, "game ");
}

TEST(upload, a_postponed_upload_does_not_postpone_the_files) {
    connected_player p;
    // The forced save comes first, so the unforced one below follows too soon for another upload.
    // The new chapter must reach the files all the same.
    p.client.saves.save_auto({.force = true});
    const auto before = p.client.files();
    p.client.info().set_chapter_current(2);
    p.client.info().save();
    p.client.saves.save_auto({});
    EXPECT_NE(p.client.files(), before);
}

TEST(upload, arrives_in_the_order_of_the_changes) {
    connected_player p;
    EXPECT_TRUE(p.client.saves.save_to_server(true));  // a full upload, which takes longer to pack
    // One frame later the full upload is still being packed. If the small one overtook it, the
    // older user record would land last and the server would be left with 0 rubies instead of 1.
    p.client.game.frame();
    p.client.earn(1);
    p.client.saves.save_to_server(true, {type::USER});
    p.client.game.seconds(1);
    EXPECT_EQ(p.difference(), "");
}

TEST(upload, comes_two_minutes_later_if_there_was_no_connection) {
    connected_player p;
    p.client.saves.save_auto_timer_start();
    p.connection.reach = online_state::NONE;
    p.client.earn(1);
    // The first timer runs out without a connection and the second with one. The extra 5 seconds
    // leave time for the upload itself.
    p.client.game.seconds(save_data_auto_mgr::SAVE_AUTO_TIMER + 1);
    p.connection.reach = online_state::LOCAL_NETWORK;
    p.client.game.seconds(save_data_auto_mgr::SAVE_AUTO_TIMER + 5);
    EXPECT_EQ(p.difference(), "");
}

// A kill between the two would make the server's copy look like another device's.
TEST(upload, waits_for_a_slow_disk) {
    connected_player p;
    slow_disk disk(p.client.game);
    // While the disk is held, the upload must wait too: none has arrived after 2 seconds, and one
    // has a second after the release.
    disk.hold();
    p.client.earn(1);
    p.client.saves.save_to_server(true, {type::USER});
    p.client.game.seconds(2);
    EXPECT_EQ(p.connection.uploads, 0);
    disk.release();
    p.client.game.seconds(1);
    EXPECT_EQ(p.connection.uploads, 1);
}

TEST(upload, waits_for_the_disk_anew_after_a_response) {
    connected_player p;
    slow_disk disk(p.client.game);
    p.client.saves.save_to_server(true);
    while (p.connection.uploads == 0) p.client.game.frame();
    // The first upload has arrived, but its response is still to come. That response must not
    // count as a sign that the disk is done, or the second upload would leave before its data is
    // written.
    disk.hold();
    p.client.earn(1);
    p.client.saves.save_to_server(true, {type::USER});
    p.client.game.seconds(1);  // the first upload's response arrives
    disk.release();
    p.client.game.seconds(1);
    EXPECT_EQ(p.connection.uploads, 2);
    EXPECT_EQ(p.difference(), "");
}

// The server's copy is never ahead of the local files, or it would win at the next login.
TEST(upload, a_killed_game_keeps_its_local_progress) {
    server::service server;
    flaky_connection connection(server);
    std::optional<saving_player> client;
    client.emplace(connection).enter();
    // From here the server stores what it gets, but the game doesn't learn of it.
    connection.mode = flaky_connection::state::LOSES_RESPONSE;
    client->game.seconds(1.5f);
    client->saves.save_to_server(true);
    client->game.seconds(0.2f);
    // Earned while the upload is under way, so the files may hold more than the server's copy
    // does.
    client->earn(5);
    client->game.seconds(0.2f);
    // One store is packed per frame, so the upload takes longer the more stores there are.
    for (int frames = 0; frames < 120 && connection.uploads == 0; ++frames) client->game.frame();
    // The loop above gives up after 120 frames, so a missing upload fails here instead of hanging
    // the test.
    EXPECT_EQ(connection.uploads, 1);
    // Copied before the player is destroyed. The next one starts from these files against the same
    // server, and its login must not take the 5 rubies away.
    auto files = client->files();
    client.reset();
    client.emplace(connection, files).enter();
    EXPECT_EQ(client->rubies(), 5);
}

TEST(upload, records_dropped_by_a_full_queue_go_with_the_next_upload) {
    connected_player p;
    p.connection.mode = flaky_connection::state::LOSES_REQUEST;
    for (int i = 0; i < 14; ++i) {
        const bool is_earning = i <= 5;  // the dropped records must not replace these newer ones
        if (is_earning) p.client.earn(1);
        // Fourteen uploads meet a queue of ten, so four are dropped. The order is USER, GAME, four
        // times USER, then eight times STAGE. GAME is named just once, at i == 1, so once dropped
        // it can reach the server only by joining a later upload.
        p.client.saves.save_to_server_direct(true, {i == 1       ? type::GAME
                                                    : is_earning ? type::USER
                                                                 : type::STAGE});
    }
    EXPECT_EQ(save_data_connect_mgr::instance().save_queue_count(), 10);
    p.connection.mode = flaky_connection::state::GOOD;
    p.client.game.seconds(120);
    EXPECT_EQ(save_data_connect_mgr::instance().save_queue_count(), 0);
    EXPECT_EQ(p.connection.uploads, 10);
    // The leading space lets a search for " user " match the first name as well, and keeps it from
    // matching the end of a longer name.
    const std::string unsent = " " + p.difference();
    EXPECT_FALSE(unsent.find(" game ") != unsent.npos || unsent.find(" user ") != unsent.npos) << unsent;
    EXPECT_NE(unsent.find(" record "), unsent.npos) << "nobody has sent this one";
}

TEST(upload, only_its_own_response_ends_a_manual_save) {
    connected_player p;
    auto& saves = p.client.saves;
    // Each response now takes more than 7 seconds. The game record's upload is still unanswered
    // when the manual save begins 1 second later.
    p.connection.mode = flaky_connection::state::IS_LATE;
    saves.save_to_server_direct(true, {type::GAME});
    p.client.game.seconds(1);
    p.client.earn(5);
    EXPECT_TRUE(saves.save_manually());
    // After 9 seconds in total, the first response must neither end the manual save nor be counted
    // as a success. The 8 seconds after that bring the manual save's own response.
    p.client.game.seconds(8);  // the first response arrived
    EXPECT_TRUE(saves.is_save_to_server_manual_ing());
    EXPECT_EQ(p.client.times_saved, 0);
    p.client.game.seconds(8);
    EXPECT_FALSE(saves.is_save_to_server_manual_ing());
    EXPECT_EQ(p.client.times_saved, 1);
    EXPECT_EQ(p.difference(), "");

    p.connection.mode = flaky_connection::state::LOSES_REQUEST;
    // The flag is set by hand, without starting a save, so no response can clear it. It has to run
    // out by itself within 91 seconds.
    saves.set_is_save_to_server_manual_ing(true);
    p.client.game.seconds(91);
    EXPECT_FALSE(saves.is_save_to_server_manual_ing()) << "the caller isn't left waiting";
}

// If the connection is so bad that the session ends, the player restarts the game.
TEST(upload, after_a_quiet_minute_the_server_has_it_all) {
    using state = flaky_connection::state;
    // GOOD is listed twice so that it comes up twice as often as each other state.
    constexpr state STATES[] = {state::GOOD,           state::GOOD,    state::LOSES_REQUEST,
                                state::LOSES_RESPONSE, state::IS_LATE, state::REFUSES};
    int lives = 0;
    for (uint64_t seed = 1; seed <= 10; ++seed) {
        server::service server;
        flaky_connection connection(server);
        std::optional<saving_player> client;
        saving_player::device_files files;
        int earned = 0;
        for (int i = 0; i < 100; ++i) {
            // True in the first round and whenever the session has ended. The files are copied
            // before the old player goes, and the connection is made good so that the login can
            // succeed.
            if (!client || client->info().is_error()) {
                if (client) files = client->files();
                client.reset();
                connection.mode = state::GOOD;
                client.emplace(connection, files).enter();
                ASSERT_TRUE(client->is_logged_in()) << "seed " << seed;
                // `earned` is counted outside the player, so it shows whether any progress was
                // lost between two lives.
                EXPECT_EQ(client->rubies(), earned) << "seed " << seed;
                // Each life gets a random sequence of its own that can be repeated: the fourth
                // life overall, if it falls under seed 3, uses 3004.
                rng::seed(seed * 1000 + ++lives);
            }
            // A state stays until another is drawn, so trouble can last for several rounds.
            if (rng::random_int(0, 4) == 0) connection.mode = STATES[rng::random_int(0, 6)];
            client->earn(1);
            ++earned;
            if (rng::random_int(0, 3) == 0) client->info().set_chapter_current(i);
            if (rng::random_int(0, 2) == 0)
                save_data_auto_mgr::instance().save_auto({.force = rng::random_int(0, 2) == 0});
            client->game.seconds(rng::random_float(0.0f, 4.0f));
        }
        // A session that ended in the last round can't upload any more, so there is nothing to
        // compare.
        if (client->info().is_error()) continue;
        save_data_auto_mgr::instance().save_auto({});  // of the last change, refused or not
        connection.mode = state::GOOD;
        client->game.seconds(60);
        EXPECT_EQ(client->rubies(), earned);
        EXPECT_EQ(client->difference(server), "") << "seed " << seed;
    }
    // Ten seeds need ten lives at least. More than that proves that a session did end and that a
    // restart was tested.
    EXPECT_GT(lives, 10);
}
