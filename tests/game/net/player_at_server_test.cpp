/*
 * Runs complete logins against a server::service in the same process and compares the steps in
 * player::seen with the expected path. The service outlives the players in each test, so accounts,
 * bans and links persist while devices come and go. A device's memory is the identity passed to
 * the next player; leaving it out gives a new device. The last test puts real HTTPS between the
 * two sides and has to drive both of them from one thread.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/net/http_network.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "server/packets/standing.h"
#include "server/service.h"
#include "tests/game/net/player.h"
#include "tests/https/https_port.h"

// The real client against the real server, connected only by HTTP messages.

using lib_network::response;
using ns_network::session;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_scene::scene_mgr;
using server::standing;
using login_type = ns_platform::platform_enum::login_type;

namespace {

using steps = std::vector<std::string>;
// The path with "account" registers first; a device whose uid and secret are accepted goes from
// the terms straight to the login.
const steps FIRST_TIME = {"gate", "terms", "account", "login", "in"};
const steps AGAIN = {"gate", "terms", "login", "in"};

// The player is gone on return. What remains is the account on the server and the identity that
// opens it.
identity first_visit(server::service& in_server) {
    player client(in_server);
    client.enter();
    return client.known();
}

}  // namespace

TEST(player_at_server, registers_and_logs_in_again) {
    server::service server;
    identity known;
    {
        player client(server);
        client.enter();
        EXPECT_EQ(client.seen, FIRST_TIME);
        EXPECT_TRUE(game_info_mgr::is_uid_format(client.info().uid()));
        EXPECT_TRUE(client.passes_status_check());
        known = client.known();
    }
    {
        // Each block ends its client before the next one starts, so this one knows nothing but the
        // uid and secret passed to it.
        player client(server, known);
        client.enter();
        EXPECT_EQ(client.seen, AGAIN);
        EXPECT_EQ(client.info().uid(), known.uid);
        EXPECT_TRUE(client.passes_status_check());
    }
    {
        // The uid exists but the secret is wrong. The login ends at "choose", without an access
        // token, and the wrong secret is dropped from the device.
        player stranger(server, {known.uid, "guessed"});
        stranger.enter();
        EXPECT_EQ(stranger.seen, (steps{"gate", "terms", "choose"}));
        EXPECT_FALSE(session::instance().has_access_token());
        EXPECT_TRUE(stranger.info().guest_secret().empty());
    }
    {
        player stranger(server, {known.uid, "guessed"});
        // Signing in doesn't help either: no account is linked to ann yet, so the wrong secret
        // still decides.
        stranger.enter(server.issue_sign_in_code("ann"));
        EXPECT_EQ(stranger.seen, (steps{"gate", "signed in", "terms", "choose"}));
        EXPECT_TRUE(stranger.info().is_guest()) << "the sign-in has no account";
    }
}

TEST(player_at_server, is_told_about_bans_and_maintenance) {
    server::service server;
    auto& data = server.data();
    // The order matters: maintenance comes last because it holds for the whole server and would
    // keep the clients of later cases out. The other cases touch one uid each. The ban ends an
    // hour ahead, so it is in force during the check. For another device, a login with the same
    // uid and secret goes directly to the server, behind the client's back.
    const std::pair<const char*, std::function<void(const identity&)>> CASES[] = {
        {"a ban", [&](auto& who) { standing::ban(data, who.uid, clocks::utc_seconds() + 3600); }},
        {"a new login", [&](auto& who) { standing::ask_to_log_in(data, who.uid); }},
        {"another device",
         [&](auto& who) {
             server.handle({.url = "https://localhost/tavi_server/game/login_req.php",
                            .how = http_request::method::POST,
                            .fields = {{"uid", who.uid}, {"secret", who.secret}}});
         }},
        {"maintenance", [&](auto&) { standing::set_maintenance(data, standing::maintenance::STOP); }},
    };
    for (auto& [what, restrict] : CASES) {
        SCOPED_TRACE(what);
        player client(server);
        // Without a known identity each case registers a new account, so the restriction of the
        // case before doesn't apply to it.
        client.enter();
        EXPECT_TRUE(client.passes_status_check());
        restrict(client.known());
        // The same check that passed before the restriction must now hold the game back, show the
        // popup and set the error state.
        EXPECT_FALSE(client.passes_status_check());
        EXPECT_TRUE(popup_mgr::instance().is_show(popup_enum::index::SERVER_EXCEPTION));
        EXPECT_TRUE(client.info().is_error());
    }
    // Maintenance from the last case is still on, so this client doesn't even get past the gate.
    player late(server);
    late.enter();
    EXPECT_EQ(late.seen, steps{}) << "there is maintenance";
}

// A guest signs in; later the same sign-in on another device takes over that account.
TEST(player_at_server, recovers_the_account_by_signing_in) {
    const steps SIGNED_IN = {"gate", "signed in", "terms", "login", "in"};
    server::service server;
    auto guest = first_visit(server);
    {
        player client(server, guest);
        // The guest brings an existing account, so signing in links ann to it and keeps the uid.
        client.enter(server.issue_sign_in_code("ann"));
        EXPECT_EQ(client.seen, SIGNED_IN);
        EXPECT_EQ(client.info().uid(), guest.uid);
    }
    {
        // This device knows no uid, yet there is no "account" step: the link to ann leads it to
        // the guest's account.
        player second_device(server);
        second_device.enter(server.issue_sign_in_code("ann"));
        EXPECT_EQ(second_device.seen, SIGNED_IN);
        EXPECT_EQ(second_device.info().uid(), guest.uid);
        EXPECT_NE(second_device.info().guest_secret(), guest.secret) << "each device has its own";
    }
    // Bob has an account of his own, so signing in as ann would replace it on this device. The
    // login waits for the button, and his uid stays until then.
    auto bob = first_visit(server);
    player other(server, bob);
    other.info().set_nickname("Bob");
    other.enter(server.issue_sign_in_code("ann"));
    EXPECT_EQ(other.info().uid(), bob.uid) << "not before Bob confirms";
    other.game.tap("btn_confirm");
    other.game.seconds(1);
    EXPECT_EQ(other.info().uid(), guest.uid);
    // Waiting for the confirmation adds no step of its own.
    EXPECT_EQ(other.seen, SIGNED_IN);
}

TEST(player_at_server, resets_and_deletes_the_account) {
    server::service server;
    auto before = first_visit(server);
    identity after;
    {
        player client(server, before);
        client.enter();
        // The reset is still in flight when the deletion is asked for, so the deletion is refused.
        // Once a second has passed, the device has a different uid.
        EXPECT_TRUE(session::instance().account_reset(false));
        EXPECT_FALSE(session::instance().account_delete()) << "one after the other";
        client.game.seconds(1);
        after = client.known();
        EXPECT_NE(after.uid, before.uid);
    }
    {
        player client(server, after);
        lang_mgr::instance().init_base(true, lang_enum::lang_type::ENG);
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
        client.enter();
        EXPECT_EQ(client.seen, AGAIN);
        // Nothing else is in flight now, so the deletion is accepted. Afterwards the device counts
        // as a new user.
        EXPECT_TRUE(session::instance().account_delete());
        client.game.seconds(1);
        EXPECT_TRUE(client.info().is_new_user());
        EXPECT_TRUE(popup_mgr::instance().is_show(popup_enum::index::COMMON_POPUP));
    }
    // This device still holds the deleted uid, so it tries to log in first. The server answers
    // that there is no account, and the client registers a new one with another uid.
    player deleted(server, after);
    deleted.info().set_version_last("1.0.0");
    deleted.enter();
    EXPECT_EQ(deleted.seen, (steps{"gate", "terms", "no account", "account", "login", "in"}));
    EXPECT_NE(deleted.info().uid(), after.uid);
}

TEST(player_at_server, keeps_the_account_whose_reset_was_lost) {
    server::service server;
    const auto guest = first_visit(server);
    {
        player client(server, guest);
        client.enter(server.issue_sign_in_code("ann"));
        EXPECT_TRUE(session::instance().account_reset(false));  // the game is killed before the response
    }
    {
        // The device still has the identity from before the reset, because no response came to
        // replace it, and the server must accept it.
        player client(server, guest);
        client.enter();
        EXPECT_EQ(client.seen, AGAIN);
    }
    player second_device(server);
    // The link to ann must have survived as well, and still lead to the old uid.
    second_device.enter(server.issue_sign_in_code("ann"));
    EXPECT_EQ(second_device.info().uid(), guest.uid);
}

TEST(player_at_server, is_a_guest_again_when_the_server_has_lost_the_linked_account) {
    server::service server;
    // The server starts empty, so it knows neither this uid nor a link to ann, while the device
    // believes in both.
    player client(server, {"1234567812345678", "secret"});
    lang_mgr::instance().init_base(true, lang_enum::lang_type::ENG);
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    client.info().set_platform_id("ann");
    client.info().set_version_last("1.0.0");
    client.enter();
    EXPECT_EQ(client.seen, (steps{"gate", "terms", "no account", "account", "login", "in"}));
    EXPECT_TRUE(client.info().is_guest());
    EXPECT_TRUE(popup_mgr::instance().is_show(popup_enum::index::COMMON_POPUP))
        << "the player must link it again";
}

// A remote deployment: reached by address, and only with a valid certificate.
TEST(player_at_server, plays_over_https_with_a_trusted_server) {
    // Keeps a proxy set in the environment from catching the requests to the local port.
    setenv("no_proxy", "127.0.0.1", 1);
    server::service server;
    server::https_port port(server);
    // The client finds the gate through this file. The override outlasts the objects of the test,
    // so it is cleared at the end.
    content::put("deployment.json", format_text(R"({"gate":"{0}"})", port.address()));
    // Client and server share one thread. While the client waits for a response, the port has to
    // be served from within update(), or neither side would get any further.
    struct network_to_port : http_network {
        network_to_port(server::https_port& in_port, std::string in_authority)
            : http_network({.reuses_connections = false, .authority = std::move(in_authority)}),
              port(in_port) {}
        void start(http_handle in_handle, const http_request& in_request) override {
            // Finished handles stay in the list; they are no longer pending and so don't prolong
            // the wait.
            open.push_back(in_handle);
            http_network::start(in_handle, in_request);
        }
        // Game time stands still until the requests are done, however busy the machine is.
        void update() override {
            constexpr int TIMEOUT_MS = 60'000;
            // exchange() returns the old value, so the outer call goes on and the nested one
            // returns at once. Without the flag, update() and deliver() would call each other
            // without end.
            if (std::exchange(is_waiting, true)) return;  // deliver() calls this again
            // The number of rounds is limited, so a request that stays pending fails the test
            // instead of blocking it.
            for (int i = 0; i < TIMEOUT_MS && std::ranges::any_of(open, &http_handle::is_pending); ++i) {
                port.update(1);
                http::deliver();
            }
            is_waiting = false;
        }
        // A fixed answer, so the result doesn't depend on the network of the machine that runs the
        // test.
        online_state online() const override { return online_state::LOCAL_NETWORK; }
        server::https_port& port;
        std::vector<http_handle> open;
        bool is_waiting = false;
    };
    {
        // The client trusts exactly the certificate that this port presents.
        network_to_port network(port, port.certificate());
        player client(network);
        client.enter();
        client.game.seconds(1);
        EXPECT_EQ(client.seen, FIRST_TIME);
        EXPECT_TRUE(client.passes_status_check());
    }
    {
        // The certificate comes from a second, temporary port, so it doesn't match the one that
        // the client connects to. The connection fails before the gate answers, and no step is
        // noted.
        network_to_port network(port, server::https_port(server).certificate());
        player distrusting(network);
        distrusting.enter();
        EXPECT_EQ(distrusting.seen, steps{});
    }
    content::clear_overrides();
}
