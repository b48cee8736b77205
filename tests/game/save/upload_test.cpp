#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/save/sync/save_data_auto_mgr.h"
#include "tests/game/save/saving_player.h"

using ns_save_data::save_data_auto_mgr;
using ns_save_data::save_data_connect_mgr;
using type = ns_save_data::save_data_enum::type;

namespace {

struct player_on_line {
    player_on_line() { somebody.enter(); }
    std::string difference() { return somebody.difference(server); }

    server::service server;
    bad_line line{server};
    saving_player somebody{line};
};

}  // namespace

TEST(upload, sends_changed_records_and_all_every_tenth_time) {
    player_on_line p;
    for (int i = 0; i < 11; ++i) {
        p.somebody.earn(1);
        EXPECT_TRUE(p.somebody.saves.save_to_server(true));
        p.somebody.game.seconds(1);
        EXPECT_EQ(p.difference(), "");
        bool is_all = i == 0 || i == 10;
        EXPECT_EQ(p.line.carried.find("game ") != std::string::npos, is_all) << i << ": " << p.line.carried;
        EXPECT_NE(p.line.carried.find("user "), std::string::npos) << i;
    }
    EXPECT_EQ(p.somebody.times_saved, 11);
    p.somebody.saves.save_to_server(true, {type::GAME});  // a named record is always sent
    p.somebody.game.seconds(1);
    EXPECT_EQ(p.line.carried, "game ");
}

TEST(upload, arrives_in_the_order_of_the_changes) {
    player_on_line p;
    EXPECT_TRUE(p.somebody.saves.save_to_server(true));  // a full upload, which takes longer to pack
    p.somebody.game.frame();
    p.somebody.earn(1);
    p.somebody.saves.save_to_server(true, {type::USER});
    p.somebody.game.seconds(1);
    EXPECT_EQ(p.difference(), "");
}

// The server's copy is never ahead of the local files, or it would win at the next login.
TEST(upload, a_killed_game_keeps_its_local_progress) {
    server::service server;
    bad_line line(server);
    std::optional<saving_player> somebody;
    somebody.emplace(line).enter();
    line.is = bad_line::state::LOSES_ANSWER;
    somebody->game.seconds(1.5f);
    somebody->saves.save_to_server(true);
    somebody->game.seconds(0.2f);
    somebody->earn(5);
    somebody->game.seconds(0.2f);
    // One store is packed per frame, so the upload takes longer the more stores there are.
    for (int frames = 0; frames < 120 && line.uploads == 0; ++frames) somebody->game.frame();
    EXPECT_EQ(line.uploads, 1);
    auto files = somebody->files();
    somebody.reset();
    somebody.emplace(line, files).enter();
    EXPECT_EQ(somebody->owns(), 5);
}

TEST(upload, records_dropped_by_a_full_queue_go_with_the_next_upload) {
    player_on_line p;
    p.line.is = bad_line::state::LOSES_REQUEST;
    for (int i = 0; i < 14; ++i) {
        p.somebody.earn(1);
        p.somebody.saves.save_to_server_direct(true, {i == 1 ? type::GAME : type::USER});
    }
    EXPECT_EQ(save_data_connect_mgr::instance().save_queue_count(), 10);
    p.line.is = bad_line::state::GOOD;
    p.somebody.game.seconds(120);
    EXPECT_EQ(save_data_connect_mgr::instance().save_queue_count(), 0);
    EXPECT_EQ(p.line.uploads, 10);
    const std::string unsent = " " + p.difference();
    EXPECT_FALSE(unsent.find(" game ") != unsent.npos || unsent.find(" user ") != unsent.npos) << unsent;
    EXPECT_NE(unsent.find(" record "), unsent.npos) << "nobody has sent this one";
}

TEST(upload, only_its_own_response_ends_a_manual_save) {
    player_on_line p;
    auto& saves = p.somebody.saves;
    p.line.is = bad_line::state::IS_LATE;
    saves.save_to_server_direct(true, {type::GAME});
    p.somebody.game.seconds(1);
    saves.set_is_save_to_server_manual_ing(true);
    p.somebody.earn(5);
    EXPECT_TRUE(saves.save_to_server(false));
    p.somebody.game.seconds(8);  // the first response arrived
    EXPECT_TRUE(saves.is_save_to_server_manual_ing());
    EXPECT_EQ(p.somebody.times_saved, 0);
    p.somebody.game.seconds(8);
    EXPECT_FALSE(saves.is_save_to_server_manual_ing());
    EXPECT_EQ(p.somebody.times_saved, 1);
    EXPECT_EQ(p.difference(), "");

    p.line.is = bad_line::state::LOSES_REQUEST;
    saves.set_is_save_to_server_manual_ing(true);
    p.somebody.game.seconds(91);
    EXPECT_FALSE(saves.is_save_to_server_manual_ing()) << "the caller isn't left waiting";
}

// If the connection is so bad that the session ends, the player restarts the game.
TEST(upload, after_a_quiet_minute_the_server_has_it_all) {
    using state = bad_line::state;
    constexpr state STATES[] = {state::GOOD,         state::GOOD,    state::LOSES_REQUEST,
                                state::LOSES_ANSWER, state::IS_LATE, state::REFUSES};
    int lives = 0;
    for (uint64_t seed = 1; seed <= 10; ++seed) {
        server::service server;
        bad_line line(server);
        std::optional<saving_player> somebody;
        saving_player::device_files files;
        int earned = 0;
        for (int i = 0; i < 100; ++i) {
            if (!somebody || somebody->info().is_error()) {
                if (somebody) files = somebody->files();
                somebody.reset();
                line.is = state::GOOD;
                somebody.emplace(line, files).enter();
                ASSERT_TRUE(somebody->is_in()) << "seed " << seed;
                EXPECT_EQ(somebody->owns(), earned) << "seed " << seed;
                rng::seed(seed * 1000 + ++lives);
            }
            if (rng::random_int(0, 4) == 0) line.is = STATES[rng::random_int(0, 6)];
            somebody->earn(1);
            ++earned;
            if (rng::random_int(0, 3) == 0) somebody->info().set_chapter_current(i);
            if (rng::random_int(0, 2) == 0)
                save_data_auto_mgr::instance().save_auto({.force = rng::random_int(0, 2) == 0});
            somebody->game.seconds(rng::random_float(0.0f, 4.0f));
        }
        if (somebody->info().is_error()) continue;
        save_data_auto_mgr::instance().save_auto({});  // of the last change, refused or not
        line.is = state::GOOD;
        somebody->game.seconds(60);
        EXPECT_EQ(somebody->owns(), earned);
        EXPECT_EQ(somebody->difference(server), "") << "seed " << seed;
    }
    EXPECT_GT(lives, 10);
}
