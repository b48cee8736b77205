/*
 * Checks the sign-in at two levels. The first tests drive the sign-in helper alone: a trial object
 * stands in for both browser and server, keeps the address that was opened, sends the player back
 * with a link, and collects the resulting events as text. The later ones run the whole game
 * against a server and often hand the device state of a killed game to the next launch. Both
 * levels share global state, namely the device's services, the stored preferences and the hook
 * that issues sign-in codes, so whoever sets the hook or installs a trial also takes it back.
 */
#include <gtest/gtest.h>

#include "engine/base/hashes.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/net/http_script.h"
#include "engine/storage/preferences.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/auth_helper.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/net/account/kept_login.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "tests/game/commerce/sign_in/sign_in_steps.h"
#include "tests/given/given.h"

namespace {

using ns_platform::auth_helper;

// A browser that only notes the address, and a server that says `response` to the code exchange.
struct sign_in_trial : owner, sign_in_browser {
    sign_in_trial() {
        device::use({.sign_in = this});
        http::use(&server);
        lib_network::ip_info_mgr::instance().add_main_ip("https://game");
        // Outcomes are appended and not replaced, so a second event can't hide. Two successes
        // would read "google anngoogle ann" and fail the comparison.
        on(auth.event_sign_in_succ_google,
           [this](const std::string& in_id) { outcome += "google " + in_id; });
        on(auth.event_sign_in_succ_apple, [this](const std::string& in_id) { outcome += "apple " + in_id; });
        on(auth.event_sign_in_fail, [this](const std::string& in_reason) { outcome += in_reason; });
    }
    // The device and the http layer hold pointers into this object, so they have to let go before
    // it is gone.
    ~sign_in_trial() override {
        device::use({});
        http::use(nullptr);
    }
    bool open(const std::string& in_address, const std::string&) override {
        address = in_address;
        return true;
    }
    void come_back(std::string_view in_url) {
        // Puts in the state of the address opened last, as a real sign-in page would return it. An
        // address without $STATE goes through unchanged, which lets a case leave the state out or
        // spoil it.
        device::event_link.raise(replaced(in_url, "$STATE", auth_helper::get_query_value(address, "state")));
        // Gives the code exchange time to be sent and answered before the caller looks at the
        // outcome.
        w.seconds(0.2f);
    }

    world w;
    auth_helper& auth = auth_helper::instance();
    std::string address, outcome;
    // The parts are divided by "|". The second says whether the server accepted the code, the
    // third is the player's id and the fourth the ticket. Without a value the server stays silent.
    std::optional<std::string> response = "0|1|ann|ticket";
    std::map<std::string, std::string> sent;
    http_script server{[this](const http_request& in_request) -> std::optional<http_response> {
        // Only the fields of the latest request are kept.
        sent = {in_request.fields.begin(), in_request.fields.end()};
        // An empty result leaves the request without an answer, so the exchange stays in flight.
        if (!response) return {};
        return http_response{.status = 200, .body = *response};
    }};
};

constexpr const char* GOOD_RETURN = "tavi.auth://oauth_callback?code=c&state=$STATE";

// A linked account that has cleared three stages and uploaded its saves.
device_state play_linked_account(server::service& in_server) {
    launched_game game(in_server);
    game.reach_sign_in();
    given("tutorials_done");
    sign_in_as(game, in_server, "\"Player one\"");
    game.tap_when_ready("agree_all");
    EXPECT_TRUE(game.reach_lobby());
    given("cleared 3");
    // The upload needs the second that follows. If the game ended at once, the server might not
    // have the progress that later tests expect from it.
    ns_save_data::save_data_mgr::instance().save_to_server_direct(true);
    game.w.seconds(1);
    return game.kill();
}

void expect_title_with_server_progress(launched_game& game) {
    constexpr std::string_view SERVER_COPY = "server_load_confirm/\"Go on with it\"";
    // The question comes only if device and server differ, so its absence is no failure.
    if (game.wait_for(SERVER_COPY, 1)) game.w.tap(SERVER_COPY);
    EXPECT_TRUE(game.wait_until([&] { return game.w.count("txt_touch") > 0; }));
    // Three cleared stages make 4 the current one.
    EXPECT_EQ(ns_stage::stage_info_mgr::instance().last_stage(), 4);
}

}  // namespace

TEST(sign_in, the_code_challenge_matches_the_vector_of_rfc_7636) {
    // The challenge is the SHA-256 of the verifier in URL-safe Base64 without padding, so 32 bytes
    // become 43 characters and "-" stands where plain Base64 has "+".
    EXPECT_EQ(auth_helper::make_code_challenge("dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk"),
              "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM");
}

TEST(sign_in, each_return_address_and_stored_state_has_its_outcome) {
    const auto google = [](sign_in_trial& t) { t.auth.sign_in_google(); };
    // Starts a Google sign-in and then changes something before the player returns. The step is
    // captured by value, because the returned function is called long after this one has ended.
    const auto google_then = [](std::function<void(sign_in_trial&)> in_then) {
        return [=](sign_in_trial& t) {
            t.auth.sign_in_google();
            in_then(t);
        };
    };
    // Moves the clock without running the game. The cases below set the limit: a return after 600
    // seconds is still accepted, 601 is too late, and -1, a clock that was set back, counts as
    // expired too.
    const auto after = [&](int64_t in_seconds) {
        return google_then([=](sign_in_trial& t) { t.w.clock.ticks += in_seconds * clocks::TICKS_A_SECOND; });
    };
    const auto server_says = [&](std::string in_body) {
        return google_then([=](sign_in_trial& t) { t.response = in_body; });
    };
    // An empty outcome means that the return was ignored without any event. In these cases a link
    // to a foreign address leaves the sign-in pending, while one to the right address uses it up
    // even when it fails.
    const struct {
        std::function<void(sign_in_trial&)> before;
        std::string url;
        const char* outcome;
        bool stays_pending = false;
    } CASES[] = {
        {google, GOOD_RETURN, "google ann"},
        {[](sign_in_trial& t) { t.auth.sign_in_apple(); }, GOOD_RETURN, "apple ann"},
        {google, auth_helper::redirect_uri() + "?x&state=$STATE&code=c#code=d", "google ann"},
        {google, "https://elsewhere.example/?code=c&state=$STATE", "", true},
        {google, "TAVI.AUTH://oauth_callback?code=c&state=$STATE", "", true},
        {[](sign_in_trial&) {}, GOOD_RETURN, ""},
        {google_then([](sign_in_trial& t) { t.come_back(GOOD_RETURN); }), GOOD_RETURN,
         "google ann"},  // only once
        {google, "tavi.auth://oauth_callback?code=c&state=$STATE&error=access%5Fdenied", "access_denied"},
        {google, "tavi.auth://oauth_callback?state=$STATE#code=c", "code_empty"},
        {google, "tavi.auth://oauth_callback?code=c", "state_mismatch"},
        {google, "tavi.auth://oauth_callback?code=c&state=$STATEx", "state_mismatch"},
        {google_then([](sign_in_trial& t) {
             // The return carries the state of the first sign-in although a second one has
             // replaced it, as when the player finishes in an old browser tab.
             const std::string first = t.address;
             t.auth.sign_in_apple();
             t.address = first;
         }),
         GOOD_RETURN, "state_mismatch"},
        {after(600), GOOD_RETURN, "google ann"},
        {after(601), GOOD_RETURN, "expired"},
        {after(-1), GOOD_RETURN, "expired"},
        {google_then([](sign_in_trial&) { preferences::set("auth_pkce_time", "soon"); }), GOOD_RETURN,
         "expired"},
        {server_says("0|0"), GOOD_RETURN, "server_verify_fail"},
        {server_says("0|1||ticket"), GOOD_RETURN, "platform_id_empty"},
        {server_says("0|1|ann"), GOOD_RETURN, "ticket_empty"},
    };
    for (const auto& each : CASES) {
        // The distance from the start of the array is the number of the case. It needs the loop
        // variable to be a reference, since a copy would lie elsewhere.
        SCOPED_TRACE(format_text("case {}: {}", &each - CASES, each.url));
        sign_in_trial t;
        each.before(t);
        t.come_back(each.url);
        EXPECT_EQ(t.outcome, each.outcome);
        // The stored state is what makes a sign-in pending, so its presence tells whether a later
        // return could still succeed.
        EXPECT_EQ(preferences::has("auth_pkce_state"), each.stays_pending);
    }
}

TEST(sign_in, the_browser_gets_only_a_digest_of_the_proof_that_the_server_gets) {
    sign_in_trial t;
    t.auth.sign_in_google();
    t.come_back(GOOD_RETURN);
    // The address holds the challenge and the exchange the verifier. Hashing what was sent must
    // give what was opened, or a server that compares the two would refuse the code.
    EXPECT_EQ(auth_helper::get_query_value(t.address, "code_challenge"),
              auth_helper::make_code_challenge(t.sent["code_verifier"]));
    EXPECT_EQ(auth_helper::get_query_value(t.address, "redirect_uri"), t.sent["redirect_uri"]);
    // The second sign-in overwrites both the address and the sent fields, so the check below looks
    // at Apple's values alone.
    t.auth.sign_in_apple();
    t.come_back(GOOD_RETURN);
    // The nonce follows the same idea in another form: the browser sees its SHA-256 in hex, the
    // server gets the nonce itself.
    EXPECT_EQ(auth_helper::get_query_value(t.address, "nonce"), hex_text(sha256(t.sent["nonce"])));
}

TEST(sign_in, an_exchange_in_flight_blocks_a_second_one_but_an_abandoned_one_does_not) {
    sign_in_trial t;
    // The first exchange gets no answer and so remains in flight.
    t.response.reset();
    t.auth.sign_in_google();
    t.come_back(GOOD_RETURN);
    // From here on the server would answer, so an empty outcome shows that the second return was
    // held back by the first exchange and not by a silent server.
    t.response = "0|1|ann|ticket";
    t.auth.sign_in_google();
    t.come_back(GOOD_RETURN);
    EXPECT_EQ(t.outcome, "");

    // Resetting the session abandons the exchange. The return that was refused before is then
    // repeated unchanged and succeeds, so the refusal must not have used up the stored state.
    ns_network::session::instance().reset();
    t.come_back(GOOD_RETURN);
    EXPECT_EQ(t.outcome, "google ann");
}

TEST(sign_in, a_linked_account_logs_in_by_itself_and_gets_its_progress_back_on_an_empty_device) {
    server::service server;
    device_state device = play_linked_account(server);
    device.clock_ticks += 2 * 24 * 3600 * clocks::TICKS_A_SECOND;  // the sign-in has expired
    {
        launched_game game(server, device);
        // Nothing is tapped here: the title has to appear from what the device has kept.
        EXPECT_TRUE(game.wait_until([&] { return game.w.count("txt_touch") > 0; }));
        EXPECT_FALSE(game_info_mgr::instance().is_guest());
        EXPECT_FALSE(ns_network::pending_link::exists()) << "a finished link is requested again";
    }
    // A device with nothing on it but the time. Without the clock it would start two days behind
    // the launch before it.
    launched_game game(server, {.clock_ticks = device.clock_ticks});
    sign_in_as(game, server, "\"Player one\"");
    expect_title_with_server_progress(game);
}

TEST(sign_in, a_game_that_was_killed_in_the_browser_is_relaunched_by_the_link) {
    server::service server;
    device_state device;
    {
        launched_game game(server);
        game.tap_when_ready("btn_apple");
        // Set while the first game still runs, because the state has to be the one that this game
        // stored. The next launch finds the link and the stored state together.
        device::launch_link =
            format_text("tavi.auth://oauth_callback?code={}&state={}", server.issue_sign_in_code("ann"),
                        preferences::text("auth_pkce_state"));
        device = game.kill();
    }
    launched_game game(server, device);
    EXPECT_TRUE(game.wait_for("agree_all"));
    EXPECT_EQ(game_info_mgr::instance().platform_id(), "ann");
}

TEST(sign_in, a_guest_who_signs_in_as_another_hero_goes_on_with_that_one) {
    struct : server::service {
        void start(http_handle in_handle, const http_request& in_request) override {
            // Counts the lookups of a hero and passes every request on, so the server behaves as
            // usual.
            searches += in_request.url.find(ns_network::packet_enum::UID_GET_REQ) != std::string::npos;
            service::start(in_handle, in_request);
        }
        int searches = 0;
    } server;
    // The returned device is dropped. Only the account that this leaves on the server matters, as
    // the hero that the guest will meet.
    play_linked_account(server);
    device_state guest;
    {
        launched_game game(server);
        game.reach_lobby();
        guest = game.kill();
    }
    launched_game game(server, guest);
    game.tap_when_ready("options");
    game.tap_when_ready("connect");
    // Lookups made during the launch don't count. From here on, one sign-in must cause exactly
    // one.
    server.searches = 0;
    sign_in_as(game, server, "\"Player one\"");
    game.wait_for("btn_confirm");
    EXPECT_EQ(server.searches, 1) << "the title's own buttons are below the page";
    const std::string question = game.w.readable_text("uid_change_confirm/message");
    // The question has to name both sides: the guest has cleared nothing and stands at 1-1, the
    // linked hero has cleared three stages and stands at 1-4.
    EXPECT_NE(question.find("device: Tavi (1-1)"), question.npos) << question;
    EXPECT_NE(question.find("hero: Tavi (1-4)"), question.npos) << question;
    game.w.tap("btn_confirm");
    expect_title_with_server_progress(game);
    EXPECT_EQ(game.w.count("option_mini"), 0) << "it shows the old hero";
}

// The server has lost the guest's account, and the game is killed before the new one exists or has a name.
TEST(sign_in, a_hero_without_an_account_is_replaced_only_after_a_question) {
    struct : server::service {
        void start(http_handle in_handle, const http_request& in_request) override {
            // Requests whose address contains the silent text are dropped. The check for an empty
            // text is needed because an empty text is found in every address, which would silence
            // the whole server.
            if (silent.empty() || in_request.url.find(silent) == std::string::npos)
                service::start(in_handle, in_request);
        }
        std::string_view silent;
    } server;
    play_linked_account(server);
    server.data().change("UPDATE accounts SET nickname = NULL");  // as after a killed first login
    device_state guest;
    {
        launched_game game(server);
        game.reach_lobby();
        server.data().change("DELETE FROM accounts WHERE uid = ?", game_info_mgr::instance().uid());
        guest = game.kill();
    }
    using namespace ns_network::packet_enum;
    // Without the registration the new account never comes to exist. If only the load is dropped,
    // the registration has gone through but the login stops there.
    for (const std::string_view last : {ACCOUNT_REGISTER_REQ, LOAD_REQ}) {
        SCOPED_TRACE(last);
        device_state left;
        {
            launched_game game(server, guest);
            server.silent = last;
            game.tap_when_ready("btn_guest");
            game.tap_when_ready("agree_all");
            game.w.seconds(1);
            left = game.kill();
        }
        // The server answers again before the relaunch, so whatever is still absent then was lost
        // by the kill.
        server.silent = {};
        launched_game game(server, left);
        sign_in_as(game, server, "\"Player one\"");
        EXPECT_TRUE(game.wait_for("uid_change_confirm/btn_confirm"));
    }
}

// The upload's response comes after the player was told that the sign-out failed, and has played on.
TEST(sign_in, a_sign_out_that_failed_erases_nothing_later) {
    struct : server::service {
        void start(http_handle in_handle, const http_request& in_request) override {
            const bool is_upload =
                in_request.url.find(ns_network::packet_enum::SAVE_REQ) != std::string::npos;
            if (is_slow && is_upload)
                late = [=, this] { service::start(in_handle, in_request); };
            else
                service::start(in_handle, in_request);
        }
        bool is_slow = false;
        std::function<void()> late;
    } server;
    launched_game game(server, play_linked_account(server));
    ASSERT_TRUE(game.reach_lobby());
    game.w.seconds(8);  // behind the lobby's own upload
    const std::string uid = game_info_mgr::instance().uid();
    game.tap_when_ready("top_bar/options");
    game.tap_when_ready("\"Sign out\"");
    game.wait_for("yes");
    // Switched on just before the answer, so that the uploads of the login and the lobby pass and
    // only the one of the sign-out is held.
    server.is_slow = true;
    game.w.tap("yes");
    const auto is_saving = [] {
        return ns_save_data::save_data_mgr::instance().is_save_to_server_manual_ing();
    };
    ASSERT_TRUE(game.wait_until(is_saving));
    // Waits until the game gives up on the upload by itself, with a longer limit than usual.
    ASSERT_TRUE(game.wait_until([&] { return !is_saving(); }, 100));
    // Only now does the server handle the upload and respond. If the sign-out still waited for
    // that, it would erase the hero, and the uid below would differ.
    server.late();
    game.w.seconds(1);
    EXPECT_EQ(game_info_mgr::instance().uid(), uid);
}

// On a phone the game goes on beside the browser, here as a guest in the lobby.
TEST(sign_in, a_sign_in_that_comes_too_late_to_link_anything_says_so) {
    server::service server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_lobby());
    // The lobby has no sign-in button to tap, so the sign-in is started directly and the hook set
    // by hand. It holds a pointer to the local server and is cleared after use.
    sign_in_browser::issue_code = std::bind_front(&server::service::issue_sign_in_code, &server);
    auth_helper::instance().sign_in_google();
    game.tap_when_ready("\"Player one\"");
    sign_in_browser::issue_code = {};
    EXPECT_TRUE(
        game.wait_until([&] { return game.w.count("\"The sign-in didn’t work. Please try again.\"") > 0; }));
}

TEST(sign_in, a_device_without_a_browser_says_so) {
    struct : sign_in_browser {
        // Returning false tells the caller that no page could be opened.
        bool open(const std::string&, const std::string&) override { return false; }
    } none;
    server::service server;
    launched_game game(server);
    ASSERT_TRUE(game.reach_sign_in());
    // This replaces the whole set of services, so the present reminders are passed along to keep
    // them.
    device::use({.reminders = &device::reminders(), .sign_in = &none});
    for (const auto* each : {"btn_google", "btn_apple"}) {
        game.tap_when_ready(each);
        EXPECT_TRUE(game.wait_until([&] { return game.w.count("notice") > 0; })) << each;
        // Lets the first notice disappear. Otherwise it would still be counted for the second
        // button.
        game.w.seconds(3);
    }
}

TEST(sign_in, a_guest_login_that_comes_too_early_runs_when_the_boot_is_ready) {
    server::service server;
    launched_game game(server);
    // The call reports false because the boot isn't ready, but the wish is remembered: the
    // agreement appears later without another call or a tap.
    EXPECT_FALSE(ns_platform::platform_mgr::instance().guest_login());
    EXPECT_TRUE(game.wait_for("agree_all"));
}
