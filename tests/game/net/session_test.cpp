/*
 * Runs the session, login and gate code against a fake HTTP server and checks what comes out:
 * callbacks, popups, buttons, error reports and stored values. A test builds its server first,
 * since that object prepares the singletons under test, then starts a request, lets simulated time
 * pass and reads the result. Table tests build a new server for each row, so that rows do not
 * depend on each other. Replies to session packets are fields separated by "|", gate information
 * and tokens are JSON, and language texts are plain lines.
 */
#include "game/net/session/session.h"

#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/maintenance_mgr.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/util_network.h"
#include "game/net/session/version_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/game/net/scripted_server.h"

using ns_network::session;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using scene_index = ns_scene::scene_enum::index;

namespace {

// A status reply that restricts nothing. After the "x|1||" head, "end" closes each section, in the
// order that the restriction test below goes through. The 4 has to equal the login count that
// session_server sets, or the reply would report a duplicate login.
constexpr const char* ALL_CLEAR = "x|1||0|end|-999|0|0|end|4|0|end|0|end|0|end|-999|0|0|end";

// Responds to packets by name and records the session's events.
struct session_server : scripted_server {
    // The base class is constructed before the responses member, so the lambda captures only this
    // and looks the map up when a request comes in. No request may be made before the
    // constructor's body is reached.
    explicit session_server(std::map<std::string, std::string> in_responses = {})
        : scripted_server([this](const http_request& in_request) { return respond(in_request); }),
          responses(std::move(in_responses)) {
        lib_network::ip_info_mgr::instance().set_default_ip("https://log");
        // Matches the 4 in the status replies; the DUPLICATE case below differs from it by sending
        // 5.
        game_info_mgr::instance().set_login_count_from_server(4);
        game.show("ui/popup_layers");
    }
    // Has an answer for every request, so a test about a lost connection needs a plain
    // scripted_server that returns nullopt instead. A packet without an entry gets "x|1", a bare
    // success without data.
    std::optional<http_response> respond(const http_request& in_request) {
        for (auto& [name, value] : in_request.fields) {
            if (name == "str") logged.push_back(value);
        }
        // Keys are matched as substrings of the address, in the map's alphabetical order, and the
        // first match wins. If one key is part of another, the shorter one sorts first and hides
        // the longer.
        for (auto& [packet, body] : responses) {
            if (in_request.url.find(packet) != std::string::npos)
                return http_response{.status = 200, .body = body};
        }
        return http_response{.status = 200, .body = "x|1"};
    }
    // Copies the text into the callback, which may run long after the caller's argument is gone.
    // The note lands in seen with the second in front, so "day" at the start becomes "0 day".
    lib_network::callback note_ok(std::string in_what) {
        return {this, [this, in_what] { note(in_what); }};
    }
    std::map<std::string, std::string> responses;
    std::vector<std::string> logged;  // error reports sent to the server
};

}  // namespace

// The order in seen is the proof: the request to b comes after "0 day", so the second check was
// accepted at once but sent only when the first had its answer.
TEST(session, sends_one_status_check_at_a_time_and_reuses_a_good_response) {
    session_server server({{"exception_info", ALL_CLEAR}});
    auto& checks = session::instance();
    EXPECT_TRUE(
        checks.check_exception("reset_daily", server.note_ok("day"), {.resend = true, .force = true}));
    EXPECT_TRUE(checks.check_exception("spin", server.note_ok("spin"), {.force = true}));
    // Refused because a check named "spin" is still waiting. Its callback is dropped too, which is
    // why "spin again" is missing from the expected list.
    EXPECT_FALSE(checks.check_exception("spin", server.note_ok("spin again"), {.force = true}));
    server.seconds(5);
    // Without force, the good reply from second 0 still counts at second 5, so "5 save" appears
    // with no request before it.
    EXPECT_TRUE(checks.check_exception("save_auto", server.note_ok("save")));
    // Not forced either, yet this name gets a request of its own: the one to c, noted before "5
    // reward".
    EXPECT_TRUE(checks.check_exception("reward_take", server.note_ok("reward")));
    // Accepted without a callback and without adding a request to the list.
    EXPECT_TRUE(checks.check_exception("message_box"));
    server.seconds(1);
    EXPECT_EQ(server.seen,
              (std::vector<std::string>{"0 a/exception_info_get_req", "0 day", "0 b/exception_info_get_req",
                                        "0 spin", "5 save", "5 c/exception_info_get_req", "5 reward"}));
}

// With a callback the player is held up by the check, so giving up has to end the session. Without
// one, the failure must pass silently and leave the session usable for a later check.
TEST(session, a_lost_connection_ends_it_only_if_somebody_waits_for_the_status_check) {
    for (bool is_awaited : {false, true}) {
        scripted_server server([](const http_request&) { return std::nullopt; });
        session::instance().check_exception(
            "spin", is_awaited ? lib_network::callback(&server, [] {}) : lib_network::callback(),
            {.force = true});
        server.seconds(120);
        EXPECT_EQ(server.seen.back().ends_with("END time_out exception_info_get_req"), is_awaited);
        // The awaited run has already ended its session, so only the silent one can go on to a
        // second check.
        if (is_awaited) continue;
        // Starts at second 120 and gives up at 221, so it had its own 101 seconds of attempts and
        // did not inherit the time used up by the first check.
        session::instance().check_exception("pick", {&server, [] {}});
        server.seconds(120);
        EXPECT_EQ(server.seen.back(), "221 END time_out exception_info_get_req")
            << "the player waits for the other check, which is sent at once";
    }
}

// The three calls follow each other without a frame between them. If the hide took effect late,
// during the second that follows, it would remove the sign that now belongs to the second request.
TEST(session, a_request_that_follows_another_one_keeps_its_loading_sign) {
    session_server server;
    session::instance().show_loading();
    session::instance().hide_loading();
    session::instance().show_loading();
    server.seconds(1);
    EXPECT_TRUE(ns_notice::notice_mgr::instance().is_show_loading_msg());
}

// Two parties can want the loading sign: the session, whose sign blocks input, and the connection,
// which shows one while it repeats an unanswered request. The three parts cover the session asking
// first, the connection asking first, and the connection alone. Neither may take down the other's
// sign.
TEST(session, a_request_that_is_repeated_leaves_the_loading_sign_of_another_one) {
    bool does_respond = false;
    scripted_server server([&](const http_request&) {
        return does_respond ? std::optional(http_response{.status = 200, .body = "x|1"}) : std::nullopt;
    });
    // The plain scripted_server does not do this itself, unlike session_server.
    server.game.show("ui/popup_layers");
    auto& shown = ns_notice::notice_mgr::instance();
    // Switches the answers off again, because the previous respond() left them on; otherwise the
    // new request would succeed at once and the sign would never be needed.
    const auto repeat_until_it_shows = [&] {
        does_respond = false;
        lib_network::http_connect_mgr::instance().send("x_req", {}, {}, {.resend = true});
        server.seconds(120);
        EXPECT_TRUE(shown.is_show_loading_msg());
    };
    // Leaves a minute for the next repetition, since only a new attempt can get the answer.
    const auto respond = [&] {
        does_respond = true;
        server.seconds(60);
    };

    session::instance().show_loading();
    repeat_until_it_shows();
    EXPECT_TRUE(shown.is_loading_blocking());
    respond();
    EXPECT_TRUE(shown.is_loading_blocking());
    session::instance().hide_loading(true);

    // The reverse order: the connection's sign is already up when the session asks for its own, so
    // the sign has to become blocking and stay so after the answer.
    repeat_until_it_shows();
    session::instance().show_loading();
    respond();
    EXPECT_TRUE(shown.is_loading_blocking());
    session::instance().hide_loading(true);

    repeat_until_it_shows();
    server.game.frames(3);
    // Destroys the popup's body behind the manager's back. The request is still unanswered, so its
    // next repetitions have to build the sign again instead of believing that it is still shown.
    popup_mgr::instance().get_item(popup_enum::index::NOTICE_LOADING)->body().destroy();  // a scene change
    server.seconds(60);
    server.game.frames(3);
    EXPECT_TRUE(popup_mgr::instance().is_show(popup_enum::index::NOTICE_LOADING)) << "also in the next scene";
    respond();
    EXPECT_FALSE(shown.is_show_loading_msg());
}

// Maintenance, ban, logins and purchases, the player's own maintenance, a new login, the device's ban.
TEST(session, continues_only_without_restrictions) {
    // A row passes if it continues or ends the session as stated. The third row has no value in
    // its new-login section: such a damaged reply must not let the player go on, but it is no
    // reason to end the session, so nothing is logged and no error is set.
    struct {
        const char* body;
        bool continues;
        std::vector<std::string> logged;
    } const CASES[] = {
        {"0|end|-999|0|0|end|4|0|end|0|end|0|end|-999|0|0|end", true, {}},
        {"2|end|0|0|0|end|4|0|end|0|end|0|end|-999|0|0|end", true, {}},  // announced, and a ban that is over
        {"0|end|-999|0|0|end|4|0|end|0|end|end|-999|0|0|end", false, {}},
        {"0|end|3600|0|1|end|4|0|end|0|end|0|end|-999|0|0|end", false, {"exception : BAN"}},
        {"0|end|-999|0|0|end|5|0|end|0|end|0|end|-999|0|0|end", false, {"exception : DUPLICATE"}},
        {"0|end|-999|0|0|end|4|0|end|1|end|0|end|-999|0|0|end", false, {"exception : USER_MAINTENANCE"}},
        {"0|end|-999|0|0|end|4|0|end|0|end|1|end|-999|0|0|end", false, {"exception : RELOGIN"}},
        {"0|end|-999|0|0|end|4|0|end|0|end|0|end|-999|1|0|end", false, {"exception : BAN"}},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.body);
        // A gate request gets an empty but valid JSON object here; the fallback "x|1" could not be
        // parsed.
        session_server server(
            {{"exception_info", std::string("x|1||") + each.body}, {"gate/info", R"({"response":{}})"}});
        bool did_continue = false;
        session::instance().check_exception("spin", {&server, [&] { did_continue = true; }});
        server.seconds(1);
        EXPECT_EQ(did_continue, each.continues);
        EXPECT_EQ(server.logged, each.logged);
        // The error state and the report go together: a row with an empty log must leave the game
        // without an error.
        EXPECT_EQ(game_info_mgr::instance().is_error(), !each.logged.empty());
    }
}

// Three reasons arrive in a row, the last through the connection's event. Only the first may be
// reported and only one popup may open, with a button that fits the scene: exit at the login, a
// new login from the lobby.
TEST(session, ends_once_and_with_the_first_reason) {
    for (auto [scene, button] :
         {std::pair(scene_index::LOGIN, "btn_exit"), {scene_index::LOBBY, "btn_relogin"}}) {
        session_server server;
        ns_scene::scene_mgr::instance().reset_scene(scene);
        EXPECT_TRUE(session::instance().disconnect("first"));
        EXPECT_FALSE(session::instance().disconnect("second"));
        lib_network::http_connect_mgr::instance().event_disconnect.raise("third");
        server.game.seconds(1);
        EXPECT_EQ(server.logged, std::vector<std::string>{"dis : first"});
        EXPECT_EQ(server.game.count(button), 1);
        // The sum makes sure that the other scene's button is not there as well.
        EXPECT_EQ(server.game.count("btn_relogin") + server.game.count("btn_exit"), 1);
    }
}

// Pins the limit from both sides. After 29 failures the 30th attempt succeeds and the account is
// made once; after 30 failures the game is in error and the good answer comes too late.
TEST(session, retries_registration_until_it_succeeds) {
    for (int failures : {29, 30}) {
        session_server server({{"account_register", "x|0"}});
        int made = 0;
        server.on(session::instance().event_account_make_succ, [&] { ++made; });
        EXPECT_TRUE(session::instance().account_register());
        while (server.requests.size() < static_cast<size_t>(failures)) server.game.frame();
        // Takes effect from the next request on, because respond() reads the map each time. The
        // loop above goes frame by frame so that it stops right at the wanted number.
        server.responses["account_register"] = "x|1|1234567812345678|secret";
        server.game.seconds(1);
        EXPECT_EQ(made, failures == 29);
        EXPECT_EQ(game_info_mgr::instance().is_error(), failures == 30);
    }
}

// The server's game version and the stored credentials decide whether a login succeeds.
TEST(session, continues_only_with_a_compatible_account) {
    struct {
        const char *version_server, *version_last;
        int logins;
        popup_enum::index popup;
    } const CASES[] = {
        {"1.0.0", "1.0.0", 1, popup_enum::index::NONE},
        {"0.9.9", "1.0.0", 0, popup_enum::index::COMMON_POPUP},  // from before the release
        {"1.0.0", "0.8.0", 0, popup_enum::index::COMMON_POPUP},
        {"1.0.1", "1.0.0", 0, popup_enum::index::UPDATE},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(format_text("{} {}", each.version_server, each.version_last));
        // The version is the sixth field of the reply. The rows only make sense for a game that is
        // itself 1.0.0: a server at 1.0.1 asks for an update, one at 0.9.9 is refused.
        session_server server({{"login_req", format_text("x|1|0|-1|3|{}|0|token", each.version_server)}});
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
        game_info_mgr::instance().set_uid("1234567812345678");
        game_info_mgr::instance().set_version_last(each.version_last);
        int logins = 0;
        server.on(session::instance().event_login_succ, [&] { ++logins; });
        session::instance().login();
        server.game.seconds(1);
        EXPECT_EQ(logins, each.logins);
        // In the first row the popup is NONE, which must not count as shown, so a single
        // comparison covers success and refusal.
        EXPECT_EQ(popup_mgr::instance().is_show(each.popup), !each.logins) << "the reason is shown";
    }
}

// The reply carries -3 as its result. Whatever the code does with results it knows, here it may
// only disconnect; without the stored uid and secret the device could not log in to this account
// again.
TEST(session, an_unknown_login_result_erases_nothing) {
    session_server server({{"login_req", "x|-3|-1|-1|0|0.0.0|0"}});
    auto& info = game_info_mgr::instance();
    info.set_uid("1234567812345678");
    info.set_guest_secret("secret");
    session::instance().login();
    server.game.seconds(1);
    EXPECT_TRUE(popup_mgr::instance().is_show(popup_enum::index::DISCONNECT));
    EXPECT_EQ(info.uid() + info.guest_secret(), "1234567812345678secret");
}

// ---- the gate

TEST(gate, returns_the_server_addresses) {
    struct {
        const char* what;
        const char* servers;
        std::vector<std::string> addresses;
        bool is_maintenance;
    } const CASES[] = {
        {"our group, by secure addresses",
         R"([{"game_url":"http://x/","code":"DEV","state":0},{"game_url":"http://y/","code":"beta","state":1},
             {"game_url":"https://z/","code":"BETA","state":1}])",
         {"https://y/tavi_server/game/{0}.php", "https://z/tavi_server/game/{0}.php"},
         false},
        {"all, where none is of our group",
         R"([{"game_url":"https://x/","code":null,"state":0}])",
         {"https://x/tavi_server/game/{0}.php"},
         true},
        {"none: those we know stay", "[]", {"https://a/{0}.php", "https://b/{0}.php"}, false},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.what);
        // The "{}" after "server" is the placeholder for the row's list, not an empty object. The
        // other braces are left alone by format_text, so the JSON needs no escaping.
        session_server server({{"/gate/info", format_text(R"({"response":{"server":{},
            "is_master":false,"message":{"stop_title":"a|b","stop_message":"","stop_link":"","notice_title":"",
            "notice_message":""}}})",
                                                          each.servers)}});
        bool is_open = false;
        server.on(session::instance().event_gate_info_get_succ, [&] { is_open = true; });
        EXPECT_TRUE(lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL));
        server.seconds(1);
        // Each call hands out the next address, so this checks their order too. The {0} in them
        // stays, to be filled with a packet's name.
        for (auto& address : each.addresses)
            EXPECT_EQ(lib_network::ip_info_mgr::instance().pop_full_ip(), address);
        EXPECT_EQ(is_open, !each.is_maintenance);
        // The title contains the separator of the session replies and has to arrive whole.
        EXPECT_EQ(ns_maintenance::maintenance_mgr::instance().str_stop_title, "a|b");
    }
}

TEST(gate, reports_the_supported_versions) {
    // A version below the minimum is an error. One below the recommendation is none, but it holds
    // the gate closed until the player has decided. "1.0" counts as 1.0.0, and an empty
    // recommendation asks for nothing.
    struct {
        const char *minimum, *recommended;
        bool is_open, is_error;
    } const CASES[] = {{"1.0.0", "1.0.0", true, false},
                       {"0.9.9", "0.10.0", true, false},
                       {"1.0", "", true, false},
                       {"1.0.1", "1.0.0", false, true},
                       {"1.0.0", "1.0.1", false, false}};
    for (auto& each : CASES) {
        SCOPED_TRACE(each.minimum);
        session_server server({{"/gate/info", format_text(R"({"response":{"provider":
            {"update_url":"","limit_version":"{}","recom_version":"{}","provider":"x"}}})",
                                                          each.minimum, each.recommended)}});
        bool is_open = false;
        server.on(session::instance().event_gate_info_get_succ, [&] { is_open = true; });
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
        server.seconds(1);
        EXPECT_EQ(is_open, each.is_open);
        EXPECT_EQ(game_info_mgr::instance().is_error(), each.is_error);
    }
}

// The second call is refused because the first is still under way. Its purpose is met all the
// same: the notice is taken from the reply although the request was made for PROVIDER.
TEST(gate, a_slow_response_also_serves_the_next_request) {
    using gate_info_type = lib_orv::orv_enum::gate_info_type;
    session_server server({{"/gate/info", R"({"response":{"is_master":false,"message":{"stop_title":"",
        "stop_message":"","stop_link":"","notice_title":"","notice_message":"At noon"}}})"}});
    EXPECT_TRUE(lib_orv::orv_mgr::instance().get_gate_info(gate_info_type::PROVIDER));
    EXPECT_FALSE(lib_orv::orv_mgr::instance().get_gate_info(gate_info_type::MAINTENANCE_MSG));
    server.seconds(1);
    EXPECT_EQ(ns_maintenance::maintenance_mgr::instance().str_notice_message, "At noon");
}

TEST(gate, offers_a_small_update_once_for_each_login) {
    session_server server({{"/gate/info", R"({"response":{"provider":
        {"update_url":"","limit_version":"1.0.0","recom_version":"1.0.1","provider":"x"}}})"}});
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    // Asks the gate once and tells whether that opened the popup. It hides the popup afterwards,
    // or the next call would see the old one and report an offer that was not made.
    auto is_offered = [&] {
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
        server.game.seconds(1);
        bool was_shown = popup_mgr::instance().is_show(popup_enum::index::UPDATE_MINOR);
        popup_mgr::instance().hide(popup_enum::index::UPDATE_MINOR, false);
        return was_shown;
    };
    EXPECT_TRUE(is_offered());
    EXPECT_FALSE(is_offered()) << "the gate is polled during play";
    // Starts a new login. The earlier answer must be forgotten at once, which the next check sees
    // before any new request is sent.
    session::instance().reset();
    EXPECT_FALSE(ns_version::version_mgr::instance().is_update_need())
        << "this time the gate may not respond";
    EXPECT_TRUE(is_offered()) << "or the login would wait forever";
}

TEST(gate, supplies_language_texts) {
    // The first body shows the format: one entry a line, split at the first "||", with spaces
    // around the key removed and a written \n turned into a line break. The "||" at the end of
    // SHOP therefore belongs to its text, and lines without a separator are skipped. A body
    // without a single entry, such as a network's login page, counts as a failure.
    struct {
        const char* body;
        bool is_loaded;
    } const CASES[] = {{"SHOP||Laden\\nund mehr||\r\n\r\nno text\r\n EXIT ||Weg", true},
                       {"<html>Please log in to this network</html>", false},
                       {"", false}};
    for (auto& each : CASES) {
        SCOPED_TRACE(each.body);
        session_server server({{"gate/locale/get", each.body}});
        int failures = 0;
        server.on(game_event_mgr::instance().event_lang_load_fail_using_orv, [&] { ++failures; });
        EXPECT_TRUE(lib_orv::orv_mgr::instance().get_locale(lang_enum::lang_type::GER));
        server.seconds(1);
        EXPECT_EQ(failures, !each.is_loaded);
        auto& texts = lang_mgr::instance();
        EXPECT_EQ(texts.did_init_asset(), each.is_loaded);
        EXPECT_EQ(texts.get_text("SHOP"), each.is_loaded ? "Laden\nund mehr||" : "");
        EXPECT_EQ(texts.get_text("EXIT"), each.is_loaded ? "Weg" : "");
        // A failed load must not leave anything in the stored language information either.
        EXPECT_EQ(ns_lang::lang_info_mgr::get_info_mgr(lang_enum::lang_type::GER)->is_empty(),
                  !each.is_loaded);
    }
}

// The token holds characters with a meaning in an address. Unescaped, "&" would end the parameter
// and "#" the whole query, so they have to arrive as %26 and %23, and "=" as %3D.
TEST(gate, opens_pages_with_a_reused_token) {
    session_server server({{"api/token", R"({"response":{"token":"a&b=#1"}})"}});
    lib_orv::orv_mgr::instance().zindle_reward_token_request(true);
    server.seconds(1);
    EXPECT_TRUE(device::opened().ends_with("/main/webshop?token=a%26b%3D%231&method=")) << device::opened();
}
