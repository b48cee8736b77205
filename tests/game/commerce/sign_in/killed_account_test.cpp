/*
 * Repeats one flow in rounds and ends the game one step later each time, then launches it again on
 * the device state that was left and compares the balance, the hero or the progress with what must
 * have survived. A round first brings the game to the point where the flow begins, then arms the
 * kill, starts the flow, waits for the kill and disarms, which hands over the device state. The
 * server outlives the rounds, so tests either put its rows back or carry their expectations on. A
 * loop ends when a flow runs through without being killed, or after enough rounds in which its
 * work was already done.
 */
#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/game/commerce/sign_in/sign_in_steps.h"
#include "tests/given/given.h"
#include "tests/support/kill_point.h"

// The game is killed at each step of the flows that replace or erase its files. Nothing may be lost, and the
// player can go on.

namespace {

constexpr std::string_view PLAYER = "\"Player one\"";
constexpr std::string_view SERVER_COPY = "server_load_confirm/\"Go on with it\"";
constexpr int64_t DAY = 24 * 3600 * clocks::TICKS_A_SECOND;
// Bounds the loops, which would otherwise run forever if a flow never got through. The check is
// for less than 400, so step 399 is the last that may run.
constexpr int STEPS_MAX = 400;
constexpr int STEPS_AFTER = 4;  // once the flow has done its work, an ordinary login follows

// Goods of type RUBY are read back through star(), so this is the balance that earn_ruby raises.
int64_t rubies() { return ns_user::user_info_mgr::instance().star(); }

// Whatever the title asks for, as a player would answer it.
bool reach_lobby_as_linked(launched_game& game, server::service& in_server) {
    const auto is_at_title = [&] { return game.boot_step() == ns_scene_login::state_type::INPUT_READY; };
    // With a wait of 0 this only asks about the present moment, so it can be used inside the
    // conditions of wait_until.
    const auto is_shown = [&](std::string_view in_path) { return game.wait_for(in_path, 0); };
    // A device with a kept login gets to the title by itself, any other stops at the sign-in
    // buttons. Only the second kind needs the sign-in below.
    game.wait_until([&] { return is_at_title() || is_shown("btn_google"); });
    given("tutorials_done");
    if (!is_at_title()) sign_in_as(game, in_server, PLAYER);
    game.wait_until([&] { return is_at_title() || is_shown("agree_all") || is_shown(SERVER_COPY); });
    if (is_shown("agree_all")) game.w.tap("agree_all");
    // The question about the server's copy can come after the agreement, so it is waited for
    // again. If the title is already there, both waits end at once and nothing is tapped.
    game.wait_until([&] { return is_at_title() || is_shown(SERVER_COPY); });
    if (is_shown(SERVER_COPY)) game.w.tap(SERVER_COPY);
    return game.reach_lobby();
}

void earn_ruby(launched_game& game) {
    ns_user::user_info_mgr::instance().add_goods(ns_goods::goods_enum::goods_type::RUBY, 1, "test");
    // The ruby counts as earned only if it is on the device before a kill, so the game runs on for
    // a moment.
    game.w.seconds(0.3f);
}

}  // namespace

// The device is handed from round to round, so a loss at any step shows in the next one. From a
// balance of 0, round 1 leaves 1, round 2 must start with 1 and leaves 2, and so on.
TEST(killed_account, a_sign_out_keeps_everything_at_whichever_step_it_ends) {
    kill_point server;
    device_state device;
    int64_t expected = 0;
    bool is_through = false;
    for (int step = 1; !is_through; ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, STEPS_MAX);
        launched_game game(server, device);
        ASSERT_TRUE(reach_lobby_as_linked(game, server));
        if (step == 1) expected = rubies();
        ASSERT_EQ(rubies(), expected);
        earn_ruby(game);
        ++expected;
        game.tap_when_ready("top_bar/options");
        game.tap_when_ready("\"Sign out\"");
        game.wait_for("yes");
        // Armed only once the question is open, so that step 1 is the first step after the answer
        // and not one of the login.
        server.arm(game, step);
        game.w.tap("yes");
        // No kill means that the flow had fewer steps than this round asked for, so the sign-out
        // is complete and this was the last round.
        is_through = !server.kills(game);
        if (is_through) EXPECT_TRUE(game_info_mgr::instance().is_new_user());
        device = server.disarm(game);
    }
    // A round's ruby is checked at the start of the next one, so the last round needs one more
    // launch.
    launched_game game(server, device);
    ASSERT_TRUE(reach_lobby_as_linked(game, server));
    EXPECT_EQ(rubies(), expected);
}

TEST(killed_account, a_link_is_finished_by_the_next_login_or_can_be_made_again) {
    kill_point server;
    device_state guest;
    std::string uid;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        earn_ruby(game);
        uid = game_info_mgr::instance().uid();
        // Every round of every case starts from this one guest, who owns a single ruby.
        guest = game.kill();
    }
    const auto is_linked = [&] { return bool(server.data().query("SELECT 1 FROM platforms")); };
    const struct {
        bool is_at_title;
        int days_later;
    } CASES[] = {{false, 0}, {false, 2}, {true, 0}};  // after two days the sign-in has expired
    for (const auto& [is_at_title, days_later] : CASES) {
        // Only rounds in which the link had reached the server count towards the end. If that
        // first happens at step 12 and at each step after it, steps 12 to 15 make four and the
        // loop stops.
        for (int step = 1, steps_linked = 0; steps_linked < STEPS_AFTER; ++step) {
            SCOPED_TRACE(format_text("{}, step {}, {} days later", is_at_title ? "title" : "options", step,
                                     days_later));
            ASSERT_LT(step, STEPS_MAX);
            server.data().change("DELETE FROM platforms");
            // The guest's device has logged in once. A higher count on the server would look as if
            // another device had played, so what the last round added is taken back.
            server.data().change("UPDATE accounts SET login_count = 1");
            device_state device;
            {
                launched_game game(server, guest);
                // The link can be started from the options in the lobby or straight from the
                // title, and both ways end at the same sign-in page.
                if (!is_at_title) {
                    ASSERT_TRUE(game.reach_lobby());
                    game.tap_when_ready("top_bar/options");
                    game.tap_when_ready("connect");
                }
                game.wait_for("btn_google");
                server.arm(game, step);
                sign_in_as(game, server, PLAYER);
                EXPECT_TRUE(server.kills(game));
                device = server.disarm(game);
                // Asked before the relaunch, because that launch may finish the link itself and
                // would hide how far the killed one had come.
                steps_linked += is_linked();
            }
            device.clock_ticks += days_later * DAY;
            launched_game game(server, device);
            ASSERT_TRUE(game.reach_lobby());
            EXPECT_EQ(game_info_mgr::instance().uid(), uid);
            EXPECT_EQ(rubies(), 1);
            // The server is asked again after the relaunch. Either answer is accepted, but the
            // game must show the same one.
            EXPECT_EQ(!game_info_mgr::instance().is_guest(), is_linked()) << "what the options say";
        }
    }
}

TEST(killed_account, a_link_that_has_expired_leaves_a_guest) {
    kill_point server;
    device_state device;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        earn_ruby(game);
        device = game.kill();
    }
    {
        launched_game game(server, device);
        sign_in_as(game, server, PLAYER);
        // Killed as soon as the device has noted the link, so that the next launch finds it
        // unfinished.
        ASSERT_TRUE(game.wait_until(ns_network::pending_link::exists));
        device = game.kill();
    }
    device.clock_ticks += 2 * DAY;
    bool is_through = false;
    for (int step = 1; !is_through; ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, STEPS_MAX);
        device_state left;
        {
            launched_game game(server, device);
            // Armed right after the launch, because here the boot itself is the flow: it has to
            // deal with the expired link without any tap.
            server.arm(game, step);
            is_through = !server.kills(game);
            left = server.disarm(game);
        }
        launched_game game(server, left);
        ASSERT_TRUE(game.reach_lobby());
        EXPECT_TRUE(game_info_mgr::instance().is_guest());
        EXPECT_EQ(rubies(), 1);
    }
}

TEST(killed_account, a_reset_is_void_if_another_device_plays_on_first) {
    kill_point server;
    device_state device, other;
    std::string uid;
    // Both devices play the same linked hero. Only the first earns the ruby, and the second takes
    // it over with the server's copy.
    for (device_state* each : {&device, &other}) {
        launched_game game(server, *each);
        ASSERT_TRUE(reach_lobby_as_linked(game, server));
        if (each == &device) earn_ruby(game);
        uid = game_info_mgr::instance().uid();
        ns_save_data::save_data_mgr::instance().save_to_server_direct(true);
        game.w.seconds(1);
        *each = game.kill();
    }
    server::database before("");
    // The reset and the other device's login both change the server, so each round begins by
    // copying this state back.
    before.copy_from(server.data());
    for (int step = 1, steps_reset = 0; steps_reset < STEPS_AFTER; ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, STEPS_MAX);
        server.data().copy_from(before);
        device_state left;
        {
            launched_game game(server, device);
            ASSERT_TRUE(reach_lobby_as_linked(game, server));
            server.arm(game, step);
            EXPECT_TRUE(ns_network::session::instance().account_reset(false));
            EXPECT_TRUE(server.kills(game));
            left = server.disarm(game);
        }
        {
            // The other device logs in between the kill and the relaunch, which is what makes the
            // reset void.
            launched_game game(server, other);
            ASSERT_TRUE(reach_lobby_as_linked(game, server));
            EXPECT_EQ(rubies(), 1);
        }
        launched_game game(server, left);
        game.wait_until([] { return !game_info_mgr::instance().is_new_user(); });
        // A uid other than the old one shows that the reset had already given this device a new
        // hero. Those rounds count, and the login below must still bring the old hero back.
        steps_reset += game_info_mgr::instance().uid() != uid;
        ASSERT_TRUE(reach_lobby_as_linked(game, server));
        EXPECT_EQ(game_info_mgr::instance().uid(), uid);
        EXPECT_EQ(rubies(), 1);
    }
}

TEST(killed_account, a_deleted_hero_does_not_come_back) {
    kill_point server;
    for (int step = 1, steps_deleted = 0; steps_deleted < STEPS_AFTER; ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, STEPS_MAX);
        device_state left;
        {
            launched_game game(server);
            ASSERT_TRUE(reach_lobby_as_linked(game, server));
            earn_ruby(game);
            server.arm(game, step);
            EXPECT_TRUE(ns_network::session::instance().account_delete());
            EXPECT_TRUE(server.kills(game));
            left = server.disarm(game);
        }
        // This server knows only one hero, so an empty table means that the deletion got there.
        const bool is_deleted = !server.data().query("SELECT 1 FROM accounts");
        steps_deleted += is_deleted;
        launched_game game(server, left);
        if (game.wait_for("agree_all", 5)) game.w.tap("agree_all");
        game.w.seconds(1);
        EXPECT_EQ(rubies(), is_deleted ? 0 : 1);
    }
}

TEST(killed_account, the_servers_copy_that_the_player_chose_is_taken_in_the_end) {
    kill_point server;
    device_state old_device;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        given("cleared 3");
        game.w.seconds(1);
        old_device = game.kill();
        // The snapshot above holds three cleared stages. The same game then plays on to five and
        // uploads, so the server is ahead of the old device.
        given("cleared 5");
        ns_save_data::save_data_mgr::instance().save_to_server_direct(true);
        game.w.seconds(8);  // behind the lobby's own upload
    }
    server.data().change("UPDATE accounts SET login_count = login_count + 2");  // another device has played
    for (int step = 1, steps_taken = 0; steps_taken < STEPS_AFTER; ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, STEPS_MAX);
        device_state device;
        {
            launched_game game(server, old_device);
            game.tap_when_ready("btn_guest");
            game.wait_for(SERVER_COPY);
            server.arm(game, step);
            game.w.tap(SERVER_COPY);
            EXPECT_TRUE(server.kills(game));
            device = server.disarm(game);
        }
        launched_game game(server, device);
        game.tap_when_ready("btn_guest");
        const auto is_at_title = [&] { return game.boot_step() == ns_scene_login::state_type::INPUT_READY; };
        game.wait_until([&] { return is_at_title() || game.wait_for(SERVER_COPY, 0); });
        // Reaching the title without the question means that the choice was already carried out
        // before the kill. Otherwise the player is asked again and gives the same answer.
        is_at_title() ? void(++steps_taken) : game.w.tap(SERVER_COPY);
        EXPECT_TRUE(game.wait_until(is_at_title));
        // Five cleared stages make 6 the current one. The device's own copy would give 4.
        EXPECT_EQ(ns_stage::stage_info_mgr::instance().last_stage(), 6);
    }
}

TEST(killed_account, a_new_name_and_its_price_come_together) {
    kill_point server;
    device_state device;
    {
        launched_game game(server);
        ASSERT_TRUE(game.reach_lobby());
        given("goods RUBY 1000");  // enough to pay twice by mistake
        ns_record::record_info_mgr::instance().set_did_nickname_change(true);  // the first one was free
        game.w.seconds(1);
        device = game.kill();
    }
    bool is_through = false;
    for (int step = 1; !is_through; ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, STEPS_MAX);
        // Takes back the last round's new name, so that finding it later proves that this round
        // set it.
        server.data().change("UPDATE accounts SET nickname = uid, login_count = 1");
        device_state left;
        {
            launched_game game(server, device);
            ASSERT_TRUE(game.reach_lobby());
            server.arm(game, step);
            ns_network::session::instance().nickname_change("Wren");
            is_through = !server.kills(game, 2);
            left = server.disarm(game);
        }
        launched_game game(server, left);
        ASSERT_TRUE(game.reach_lobby());
        const bool is_renamed = game_info_mgr::instance().nickname() == "Wren";
        // The name decides which balance is right: 1000 with the old one, 500 with the new one.
        // Paying twice would leave 0.
        EXPECT_EQ(rubies(), is_renamed ? 500 : 1000);
        // Without this the test would also pass if no round ever changed the name.
        if (is_through) EXPECT_TRUE(is_renamed);
    }
}
