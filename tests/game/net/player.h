/*
 * Plays the login of one client against any http_backend and notes each step that it reaches. The
 * constructor chains the session's events, so that each success starts the next request: gate,
 * optional sign-in, terms, registration or login, and finally the lobby. enter() starts the chain
 * and lets game time pass, after which a test reads seen, known() and the singletons behind them.
 * The backend is borrowed and must outlive the player.
 */
#pragma once
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/world.h"

// The credentials that a device stores.
struct identity {
    std::string uid, secret;
};

// Goes through the login steps and records how far it gets.
struct player : owner {
    using device_files = decltype(memory_folder::files);

    // The stored files, the backend and the known identity are in place before the login scene
    // starts, as they would be on a device that has run the game before. Default arguments give a
    // device without an account.
    explicit player(http_backend& in_server, identity in_known = {}, device_files in_files = {}) {
        game.files.files = std::move(in_files);
        http::use(&in_server);
        game.show("ui/popup_layers");
        info().set_uid(in_known.uid);
        info().set_guest_secret(in_known.secret);

        auto& session = ns_network::session::instance();
        // code_ is read when the event fires, not here, so enter() can still set it. The cast
        // gives both branches of the conditional the type void.
        step(session.event_gate_info_get_succ, "gate",
             [&] { code_.empty() ? void(session.service_terms_version_get()) : sign_in(); });
        step(session.event_platform_login_succ, "signed in", [&] { session.service_terms_version_get(); });
        step(session.event_service_terms_succ, "terms",
             [&] { info().is_new_user() ? session.account_register() : session.login(); });
        step(session.event_account_make, "no account", [&] { session.account_register(); });
        step(session.event_account_make_succ, "account", [&] { session.register_account(); });
        step(session.event_login_succ, "login", [&] {
            // The status check has no callback here, and the login goes on to compare_saves()
            // without waiting for its result.
            session.check_exception("server_save_data_load", {}, {.force = true});
            compare_saves();
        });
        // The chain stops here: nothing follows until the test acts.
        step(session.event_login_select, "choose", [] {});
        step(session.event_basic_info_get_succ, "in",
             [] { ns_scene::scene_mgr::instance().reset_scene(ns_scene::scene_enum::index::LOBBY); });
        ns_scene::scene_mgr::instance().reset_scene(ns_scene::scene_enum::index::LOGIN);
    }
    ~player() override { http::use(nullptr); }

    // With a sign-in code, the player signs in with a platform account on the way.
    void enter(std::string in_code = {}) {
        code_ = std::move(in_code);
        // This request sets off the first event of the chain, so code_ has to be set before it.
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::ALL);
        game.seconds(1);
        if (ns_popup::popup_mgr::instance().is_show(ns_popup::popup_enum::index::SERVICE_TERMS)) {
            game.tap("agree_all");
            game.seconds(1);
        }
    }
    bool passes_status_check() {
        bool did_continue = false;
        // The callback runs just when the check lets the game continue. If it is held back,
        // did_continue stays false after the second.
        ns_network::session::instance().check_exception("spin", {this, [&] { did_continue = true; }},
                                                        {.force = true});
        game.seconds(1);
        return did_continue;
    }
    identity known() const { return {info().uid(), info().guest_secret()}; }
    // Static, so that the lambda in sign_in(), which captures nothing, can call it.
    static game_info_mgr& info() { return game_info_mgr::instance(); }

    world game;
    std::vector<std::string> seen;

  protected:
    // The step that compares local and server saves.
    virtual void compare_saves() { ns_network::session::instance().login_count_add(); }

  private:
    void sign_in() {
        lib_network::data_list fields;
        fields.add_item("type", 2);
        fields.add_item("code", code_);
        lib_network::http_connect_mgr::instance().send(
            ns_network::packet_enum::PLATFORM_AUTH_REQ, fields,
            {this, [](const lib_network::response& in_response) {
                 // Ticket, login type and new platform id are stored first, because uid_get()
                 // continues the sign-in that they belong to.
                 ns_network::session::instance().set_platform_ticket(in_response.text(3));
                 ns_platform::platform_mgr::instance().set_login_type(
                     ns_platform::platform_enum::login_type::GOOGLE);
                 info().set_platform_id_new(in_response.text(2));
                 ns_network::session::instance().uid_get(ns_platform::platform_enum::login_type::GOOGLE,
                                                         in_response.text(2));
             }});
    }
    void step(event<>& in_event, std::string in_name, std::function<void()> in_next) {
        on(in_event, [this, in_name, in_next] {
            // The name is noted before the next step starts, so seen keeps its order even if that
            // step raises its event at once.
            seen.push_back(in_name);
            in_next();
        });
    }

    std::string code_;
};
