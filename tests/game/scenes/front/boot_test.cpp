/*
 * Boots the whole game against a server object made in the test and judges the boot by its
 * progress percentages, its step and what is on screen at the end. A launched_game ends with
 * kill(), which returns what the device keeps, and the next launch takes that state, so a player
 * can have a past. The tests bend the road by cutting the network, changing the server's data or
 * swapping the downloader and the files. Those at the end look more closely at the language
 * loader, the loading gauge and the choice of the title.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/net/http_script.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/lang/lang_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/scenes/front/login/json_loader.h"
#include "game/scenes/front/login/lang_loader.h"
#include "game/scenes/front/login/scene_login.h"
#include "game/scenes/front/login/title.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "server/packets/standing.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using ns_scene_login::state_type;
using language = lang_enum::lang_type;
using popup_index = ns_popup::popup_enum::index;
using percents = std::vector<int>;

// Every boot step reports a percentage of its own, so this list is the road that a boot took.
struct progress_log : owner {
    progress_log() {
        on(game_event_mgr::instance().event_loading_progress,
           [this](int in_percent) { seen.push_back(in_percent); });
    }
    // Keeps repeats and order, so a step that runs twice fails the comparison.
    percents seen;
};

percents road(std::initializer_list<percents> in_parts) {
    percents all;
    for (const auto& part : in_parts) all.insert(all.end(), part.begin(), part.end());
    return all;
}

bool is_open(popup_index in_index) { return ns_popup::popup_mgr::instance().is_show(in_index); }
int last_stage() { return ns_stage::stage_info_mgr::instance().last_stage(); }
ns_scene_login::scene_login& login_scene() {
    return *scenes::root().find_below<ns_scene_login::scene_login>();
}

// Plays a first session that clears three stages and uploads its saves.
device_state first_session(
    server::service& in_server, const std::function<void()>& in_before_upload = [] {}) {
    launched_game game(in_server);
    EXPECT_TRUE(game.reach_lobby());
    // Three cleared stages make last_stage() 4, the number later tests look for.
    given("cleared 3");
    // Runs before the upload, so that what the hook sets reaches the server copy too.
    in_before_upload();
    ns_save_data::save_data_mgr::instance().save_to_server_direct(true);
    game.w.seconds(1);
    return game.kill();
}

struct flaky_downloader : ns_scene_login::content_downloader {
    explicit flaky_downloader(int in_failures) : failures(in_failures) {}
    handle get_download_size(std::string_view) override {
        return std::make_shared<operation>(operation{.bytes = 4096});
    }
    handle download(std::string_view) override {
        // Counts down with each try: from 2 the tries give false, false, true; from 0 the first
        // one succeeds.
        return std::make_shared<operation>(operation{.is_succ = failures-- <= 0});
    }
    int failures;
};

struct content_override {
    content_override(std::string in_path, std::optional<std::string> in_text) {
        content::put(in_path, in_text);
    }
    // Drops all overrides, also those put in by other means while this one lived, so two of these
    // must not overlap.
    ~content_override() { content::clear_overrides(); }
};

}  // namespace

TEST(boot, takes_the_expected_steps_and_ends_on_a_screen_that_explains_itself) {
    // Cut where boots part: TO_GATE ends at 15, where the server's gate must answer, and
    // TO_SIGN_IN at 60, where a tap is awaited. A new account goes through 73 and 75, a known one
    // through 70 instead.
    const percents TO_GATE{1, 3, 5, 10, 15}, TO_SIGN_IN{20, 25, 30, 35, 36, 37, 38, 60};
    const percents NEW_ACCOUNT{65, 73, 75, 78}, KNOWN_ACCOUNT{65, 70, 78}, TO_TITLE{85, 90};
    const auto to_title = [](launched_game& game, server::service&) { EXPECT_TRUE(game.reach_title()); };
    const struct {
        const char* name;
        bool has_played;
        std::function<void(launched_game&, server::service&)> play;
        percents expected;
        const char* shown_at_end;
    } BOOTS[] = {
        {"new player", false, to_title, road({TO_GATE, TO_SIGN_IN, NEW_ACCOUNT, TO_TITLE}), "txt_touch"},
        {"known player", true, to_title, road({TO_GATE, TO_SIGN_IN, KNOWN_ACCOUNT, TO_TITLE}), "txt_touch"},
        {"refused secret", true,
         [](launched_game& game, server::service&) {
             game.reach_sign_in();
             // Changed once the sign-in is up and before the tap uses it. The road then drops from
             // 70 back to 60, to the sign-in.
             game_info_mgr::instance().set_guest_secret("guessed");
             game.w.tap("btn_guest");
             // Without the proof the server doesn't tell which terms were accepted.
             if (game.wait_for("agree_all", 1)) game.w.tap("agree_all");
             game.w.seconds(1);
         },
         road({TO_GATE, TO_SIGN_IN, {65, 70, 60}}), "btn_guest"},
        {"account unknown to the server", true,
         [](launched_game& game, server::service& server) {
             // The device still knows its account, so the road starts like a known one with 70,
             // then turns to 73 and 75 to make a new one.
             server.data().change("DELETE FROM accounts");
             game.reach_sign_in();
             game.w.tap("btn_guest");
             if (game.wait_for("agree_all", 1)) game.w.tap("agree_all");
             game.w.seconds(1);
         },
         road({TO_GATE, TO_SIGN_IN, {65, 70, 73, 75, 78}, TO_TITLE}), "txt_touch"},
        {"relogin", true,
         [](launched_game& game, server::service&) {
             game.reach_lobby();
             // 100 marks the lobby. The second round reports 1 and then 15, without 3, 5 and 10.
             game_mgr::instance().relogin();
             EXPECT_TRUE(game.reach_title());
         },
         road({TO_GATE,
               TO_SIGN_IN,
               KNOWN_ACCOUNT,
               TO_TITLE,
               {100, 1, 15},
               TO_SIGN_IN,
               KNOWN_ACCOUNT,
               TO_TITLE}),
         "txt_touch"},
        {"guest who never taps", true,
         [](launched_game& game, server::service&) { game.wait_for("btn_adventure", 145); },
         road({TO_GATE, TO_SIGN_IN, KNOWN_ACCOUNT, TO_TITLE, {100}}), "btn_adventure"},
        {"maintenance", true,
         [](launched_game& game, server::service& server) {
             server::standing::set_maintenance(server.data(), server::standing::maintenance::STOP);
             game.w.seconds(2);
         },
         TO_GATE, "\"Closed for mending\""},
        {"no network", true,
         [](launched_game& game, server::service&) {
             http::use(nullptr);
             game.wait_for("btn_exit", 46);
         },
         TO_GATE, "\"Lost in the fog\""},
        {"network lost after the login", true,
         [](launched_game& game, server::service&) {
             game.reach_sign_in();
             game.w.tap("btn_guest");
             // Cutting the network at this step lets 85 be reported but not 90.
             game.wait_until([&] { return game.boot_step() == state_type::BASIC_INFO_GET; });
             http::use(nullptr);
             game.wait_for("btn_exit", 61);
         },
         road({TO_GATE, TO_SIGN_IN, KNOWN_ACCOUNT, {85}}), "\"Lost in the fog\""},
        {"relogin before the gate has responded", true,
         [](launched_game& game, server::service& server) {
             // The first gate request is left without an answer, then a relogin starts a new one.
             // If the old one still counted, percentages from 20 on could appear twice.
             http::use(nullptr);
             game.w.seconds(2);
             http::use(&server);
             game_mgr::instance().relogin();  // as a change of language does
             EXPECT_TRUE(game.reach_title());
         },
         road({TO_GATE, {1, 15}, TO_SIGN_IN, KNOWN_ACCOUNT, TO_TITLE}), "txt_touch"},
    };
    for (const auto& boot : BOOTS) {
        SCOPED_TRACE(boot.name);
        server::service server;
        launched_game game(server, boot.has_played ? first_session(server) : device_state{});
        // Listens from after the launch, and yet the lists start at 1: launching alone must not
        // run a step.
        progress_log progress;
        boot.play(game, server);
        EXPECT_EQ(progress.seen, boot.expected);
        EXPECT_EQ(game.w.count(boot.shown_at_end), 1);
    }
}

TEST(boot, a_guest_whose_account_is_refused_is_asked_and_keeps_the_progress) {
    server::service server;
    launched_game game(server, first_session(server));
    game.reach_sign_in();
    const std::string uid = game_info_mgr::instance().uid();
    // The account stays but its secret is gone, so the sign-in is refused although the device's
    // own data is unchanged.
    server.data().change("DELETE FROM secrets");
    game.w.tap("btn_guest");
    game.tap_when_ready("agree_all");
    game.wait_for("btn_guest");
    // Unlike a guest who never taps, one who was refused is not signed in by itself, as this would
    // replace the account unasked.
    game.w.seconds(130);
    EXPECT_EQ(game.boot_step(), state_type::PLATFORM_LOGIN) << "not without a tap";
    EXPECT_EQ(game_info_mgr::instance().uid(), uid);

    game.w.tap("btn_guest");
    game.tap_when_ready("yes");
    game.tap_when_ready("agree_all");
    EXPECT_TRUE(game.wait_until([&] { return game.boot_step() == state_type::INPUT_READY; }));
    // A new account on the server, but the progress on the device is carried over into it.
    EXPECT_NE(game_info_mgr::instance().uid(), uid);
    EXPECT_EQ(last_stage(), 4);
}

TEST(boot, another_language_in_the_server_copy_is_loaded_after_the_login) {
    server::service server;
    device_state device =
        first_session(server, [] { game_info_mgr::instance().set_lang_type(language::GER); });
    // The count in the server copy is now ahead of the device's, which makes the boot ask whether
    // to load it.
    server.data().change("UPDATE accounts SET login_count = login_count + 2");  // another device has played

    launched_game game(server, device);
    game.wait_until([&] { return game.boot_step() == state_type::GATE_INFO_GET; });
    // The device is set to English while the server copy holds German, so taking the copy over
    // needs the extra language step, 80.
    game_info_mgr::instance().set_lang_type(language::ENG);
    game.reach_sign_in();
    progress_log progress;
    game.w.tap("btn_guest");
    game.tap_when_ready("server_load_confirm/\"Go on with it\"");
    game.w.seconds(1);
    EXPECT_EQ(progress.seen, (percents{65, 70, 78, 80, 85, 90}));
    EXPECT_EQ(lang_mgr::instance().current_lang_type(), language::GER);
}

TEST(boot, a_late_or_repeated_event_moves_nothing) {
    server::service server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_title());
    progress_log progress;
    auto& hub = game_event_mgr::instance();
    auto& session = ns_network::session::instance();
    // The braces take one pointer type, hence the cast for the event of a derived type. Two frames
    // after each event give a wrongly accepted one time to report something.
    for (event<>* late :
         {&hub.event_save_data_basic_load_succ, &hub.event_sound_load_succ, &hub.event_asset_load_succ,
          static_cast<event<>*>(&hub.event_data_load_succ), &hub.event_lang_load_succ,
          &hub.event_save_data_load_succ, &hub.event_resource_load_succ, &hub.event_pre_process_succ,
          &session.event_gate_info_get_succ, &session.event_platform_login_succ,
          &session.event_service_terms_succ, &session.event_account_make, &session.event_account_make_succ,
          &session.event_login_succ, &session.event_login_select, &session.event_server_save_data_load_succ,
          &session.event_basic_info_get_succ}) {
        late->raise();
        game.w.frames(2);
    }
    EXPECT_EQ(progress.seen, percents{});
    EXPECT_EQ(game.boot_step(), state_type::INPUT_READY);
}

TEST(boot, after_a_kill_at_any_step_the_next_boot_reaches_the_lobby) {
    struct killer : owner {
        killer(launched_game& in_game, int in_percent) {
            on(game_event_mgr::instance().event_loading_progress,
               [&in_game, in_percent, this](int in_reached) {
                   // At or above, as a road may skip the number: a known account goes from 70 to
                   // 78, so a kill at 73 or 75 strikes at 78. Once left is set, later reports
                   // change nothing.
                   if (in_reached < in_percent || left) return;
                   left = in_game.kill();
                   http::set_reachable(false);  // what the dead game still does reaches nobody
               });
        }
        ~killer() override { http::set_reachable(true); }
        std::optional<device_state> left;
    };
    for (const bool has_played : {false, true}) {
        for (const int percent : {5, 15, 25, 35, 36, 60, 65, 70, 75, 78, 85, 90, 100}) {
            SCOPED_TRACE(format_text("has played: {}, killed at {}%", has_played, percent));
            server::service server;
            device_state device = has_played ? first_session(server) : device_state{};
            {
                launched_game game(server, device);
                killer kill(game, percent);
                // In the order in which they can appear. A button that stays away is passed over
                // after half a second, so the same list serves new and known players.
                for (const char* button : {"btn_guest", "yes", "agree_all", "btn_start_game"}) {
                    const auto is_ready = [&] {
                        return game.w.count(button) > 0 && game.wait_for(button, 0);
                    };
                    game.wait_until([&] { return kill.left || is_ready(); }, 0.5f);
                    if (!kill.left && is_ready()) game.w.tap(button);
                    if (!kill.left) game.w.seconds(0.3f);
                }
                ASSERT_TRUE(game.wait_until([&] { return kill.left.has_value(); }));
                device = *kill.left;
            }
            // The killed game is gone and the network is back by now, both through the end of the
            // block above.
            launched_game game(server, device);
            EXPECT_TRUE(game.reach_lobby());
            EXPECT_EQ(last_stage(), has_played ? 4 : 1);
        }
    }
}

TEST(boot, a_download_is_tried_three_times) {
    for (const int failures : {2, 3}) {
        server::service server;
        launched_game game(server);
        // The login scene is needed for the swap, and the downloader has to be in place before the
        // boot comes to its download.
        game.wait_until([&] { return game.boot_step() != state_type::NONE; });
        login_scene().tables().downloader = std::make_unique<flaky_downloader>(failures);
        game.w.seconds(3);
        // After 2 failures the third try succeeds and the boot runs on to the sign-in; after 3 it
        // stays put and says so.
        EXPECT_EQ(game.boot_step(), failures < 3 ? state_type::PLATFORM_LOGIN : state_type::ASSET_LOAD);
        EXPECT_EQ(is_open(popup_index::DISCONNECT), failures == 3);
    }
}

TEST(boot, a_relogin_loads_the_tables_again_only_after_a_download) {
    // Compares addresses: a reload makes new rows, so the pointer changes. The old one is never
    // read through.
    const auto first_row = [] { return ns_stage::local_data::instance().get_data_using_list_index(0); };
    server::service server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_title());
    for (const bool has_new_content : {false, true}) {
        const auto* row = first_row();
        game_mgr::instance().relogin();
        game.wait_until([&] { return game.boot_step() == state_type::GATE_INFO_GET; });
        if (has_new_content) login_scene().tables().downloader = std::make_unique<flaky_downloader>(0);
        ASSERT_TRUE(game.reach_title());
        EXPECT_EQ(first_row() != row, has_new_content);
    }
}

TEST(boot, after_an_interrupted_download_the_next_login_loads_the_tables_again) {
    struct endless_downloader : flaky_downloader {
        using flaky_downloader::flaky_downloader;
        handle download(std::string_view) override {
            // Never done, so the boot hangs in the download until the relogin.
            return std::make_shared<operation>(operation{.is_done = false, .fraction = 0});
        }
    };
    const auto first_row = [] { return ns_stage::local_data::instance().get_data_using_list_index(0); };
    server::service server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_title());
    const auto* row = first_row();
    game_mgr::instance().relogin();
    game.wait_until([&] { return game.boot_step() == state_type::GATE_INFO_GET; });
    login_scene().tables().downloader = std::make_unique<endless_downloader>(0);
    game.w.seconds(5);
    EXPECT_EQ(first_row(), row);  // saving the player's records needs it
    game_mgr::instance().relogin();
    game.w.seconds(1);
    // No downloader is swapped in this time, and a plain relogin would keep the rows. The tables
    // still have to be read again, because the broken-off download is remembered.
    ASSERT_TRUE(game.reach_title());
    EXPECT_NE(first_row(), row);
}

TEST(boot, a_message_that_waits_for_its_turn_is_dropped_by_a_relogin) {
    server::service server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_lobby());
    auto& notices = ns_notice::notice_mgr::instance();
    notices.show_toast_msg("a gain");
    notices.show_notice_reward("Quest", "done");
    // The toast is up by then and the reward still waits behind it; the relogin must empty that
    // queue.
    game.w.seconds(0.1f);
    game_mgr::instance().relogin({.reset = true});
    EXPECT_FALSE(game.wait_until([] { return is_open(popup_index::NOTICE_REWARD); }, 5));
}

TEST(boot, a_missing_or_broken_file_ends_the_session_with_its_reason) {
    const struct {
        const char* path;
        std::optional<std::string> text;
        state_type stops_at;
        const char* message;
    } CASES[] = {{"tables/stage.json", {}, state_type::DATA_LOAD, "A page of the story got lost"},
                 {"tables/stage.json", "{", state_type::DATA_LOAD, "A page of the story got lost"},
                 {"lang/lang_eng.json", {}, state_type::LANG_LOAD, "The words wouldn"}};
    for (const auto& each : CASES) {
        // Put in place before the launch and declared first, so the boot reads it and it outlasts
        // the game.
        content_override broken(each.path, each.text);
        server::service server;
        launched_game game(server);
        game.w.seconds(1);
        EXPECT_EQ(game.boot_step(), each.stops_at) << each.path;
        EXPECT_NE(game.w.readable_text("disconnect/message").find(each.message), std::string::npos)
            << each.path;
        game.w.errors.clear();
    }
}

TEST(lang_loader, without_a_base_file_it_loads_the_full_file_or_fails) {
    for (const bool has_full_file : {true, false}) {
        server::service server;
        launched_game game(server);
        game.reach_sign_in();
        // Taken before the switch: the text changes if the German file was read and stays English
        // if nothing was.
        const std::string english = lang_mgr::instance().get_text("LOGOUT");
        content_override missing("lang/base/lang_base_ger.json", {});
        // Undone together with the first override, whose destructor clears them all.
        if (!has_full_file) content::put("lang/lang_ger.json", {});
        game_info_mgr::instance().set_lang_type(language::GER);
        login_scene().texts().load_lang();
        EXPECT_EQ(lang_mgr::instance().get_text("LOGOUT") != english, has_full_file);
        EXPECT_EQ(game_info_mgr::instance().is_error(), !has_full_file);
        game.w.errors.clear();
    }
}

TEST(lang_loader, a_web_copy_that_fails_or_is_unreadable_falls_back_to_the_shipped_texts) {
    // A 200 is not enough: the second body arrives but can't be read, so the shipped "Shop" is
    // used as with the 404.
    const std::pair<http_response, const char*> CASES[] = {
        {{.status = 200, .body = R"({"infos": [{"i": "SHOP", "s": "Stall"}]})"}, "Stall"},
        {{.status = 200, .body = "<html>"}, "Shop"},
        {{.status = 404}, "Shop"}};
    for (const auto& [response, expected] : CASES) {
        world w;
        http_script web([&](const http_request&) { return response; });
        http::use(&web);
        game_info_mgr::instance().set_lang_type(language::ENG);
        auto& loader = scenes::root().add_child()->add<ns_scene_login::lang_loader>();
        loader.data_url = "https://texts.example/{0}";
        w.frame();
        loader.load_lang();
        w.seconds(0.3f);
        EXPECT_EQ(lang_mgr::instance().get_text("SHOP"), expected);
        w.errors.clear();
        // web goes out of scope with the round, so it has to be taken out of use first.
        http::use(nullptr);
    }
}

TEST(lang_loader, the_gate_checksum_is_stored_only_with_its_texts) {
    world w;
    int requests = 0;
    http_script gate([&](const http_request&) {
        return ++requests == 1 ? http_response{.status = 500}
                               : http_response{.status = 200, .body = "SHOP||Laden"};
    });
    http::use(&gate);
    auto& loader = scenes::root().add_child()->add<ns_scene_login::lang_loader>();
    lang_mgr::instance().add_checksum_server(language::GER, 77);
    // The first answer is a 500, so the checksum stays -1 although 77 has been announced. The
    // retry stores texts and 77 together; the third round finds them in the cache and sends
    // nothing. The return value is true even for the failed request, so it doesn't tell whether
    // texts came.
    for (const int64_t stored : {-1, 77, 77}) {
        EXPECT_TRUE(loader.load_lang_using_orv(language::GER));
        w.seconds(0.3f);
        EXPECT_EQ(ns_lang::lang_info_mgr::get_info_mgr(language::GER)->checksum(), stored);
    }
    EXPECT_EQ(requests, 2) << "the third load comes from the cache";
    http::use(nullptr);
}

TEST(loading_gauge, counts_its_dots_upwards_again_when_it_is_shown_anew) {
    server::service server;
    launched_game game(server);
    game.reach_sign_in();
    auto& hub = game_event_mgr::instance();
    hub.event_platform_login_controller_hide.raise();
    hub.event_loading_progress.raise(130);
    // The dots step 2, 3, 4, 5, 4 in this time. Shown anew while counting down, the gauge must go
    // back to one dot and then up; with the old direction kept the next step would not reach two.
    game.w.seconds(3.7f);
    EXPECT_EQ(game.w.readable_text("txt_progress"), "Loading....100%") << "past five, on the way down";
    hub.event_platform_login_select_show.raise();
    hub.event_platform_login_controller_hide.raise();
    EXPECT_EQ(game.w.readable_text("txt_progress"), "Loading.0%");
    game.w.seconds(0.8f);
    EXPECT_EQ(game.w.readable_text("txt_progress"), "Loading..0%");
}

TEST(title, the_chapters_boss_shows_in_about_half_of_the_visits) {
    world w;
    using ns_scene_login::title_controller;
    const std::vector<title_controller::prefab_info> titles{{"dusk"}, {"gloam", 1}, {"mudgrum", 2}};
    std::map<int, std::map<std::string, int>> shown;
    for (int i = 0; i < 400; ++i) {
        // -1 and 3 match no boss in the list, so both get "dusk" each time, 400 + 400 = 800. For
        // chapter 2 an even chance gives 200 of 400 with a standard deviation of 10, so 40 is four
        // deviations and a failure by chance is rare.
        for (const int chapter : {-1, 2, 3}) ++shown[chapter][title_controller::find_name(titles, chapter)];
    }
    EXPECT_EQ(shown[-1]["dusk"] + shown[3]["dusk"], 800);
    EXPECT_NEAR(shown[2]["mudgrum"], 200, 40);
    EXPECT_EQ(shown[2]["gloam"], 0);
    // With no title free of a chapter in the list, another chapter's one is better than none.
    EXPECT_EQ(title_controller::find_name({{"gloam", 1}}, 3), "gloam");
}
