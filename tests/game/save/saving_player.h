/*
 * Provides a player whose saves go to a real server object over a connection that misbehaves on
 * demand. The connection hands requests to the server and, for uploads alone, loses, delays or
 * refuses them according to `mode`. The player runs the game on a set of device files, which a
 * test can copy out and give to the next run. The player refers to the connection and the
 * connection to the server, so they have to be created in the order server, connection, player and
 * destroyed in reverse.
 */
#pragma once
#include "engine/net/http_script.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_event_mgr.h"
#include "game/core/text/util_string.h"
#include "game/economy/goods/goods_type.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "server/service.h"
#include "tests/game/net/player.h"

// The real server behind a connection that can drop, delay or refuse uploads.
struct flaky_connection : http_script {
    // What matters is whether the server got the data. With LOSES_REQUEST and REFUSES it did not;
    // with LOSES_RESPONSE and IS_LATE it did, but the game isn't told, or is told more than 7
    // seconds later.
    enum class state { GOOD, LOSES_REQUEST, LOSES_RESPONSE, IS_LATE, REFUSES };

    explicit flaky_connection(server::service& in_server)
        : http_script([this](const http_request& in_request) { return respond(in_request); }),
          server(in_server) {}

    void start(http_handle in_handle, const http_request& in_request) override {
        // respond() is given no handle, so it is noted here for a response that has to be finished
        // later. It is set before the base class starts the request.
        current_ = in_handle;
        http_script::start(in_handle, in_request);
    }
    void update() override {
        constexpr double DELAY = 7;
        // Responses are queued in the order sent and share one delay, so the front is the next one
        // due. One sent at 10 s is delivered once the clock is past 17 s.
        while (!late_.empty() && late_.front().sent + DELAY < clocks::real_time()) {
            http::finish(late_.front().handle, late_.front().response);
            late_.erase(late_.begin());
        }
        http_script::update();
    }

    server::service& server;
    state mode = state::GOOD;
    int uploads = 0;             // that arrived
    std::string uploaded_names;  // the last upload's fields, without the standard ones

  private:
    std::optional<http_response> respond(const http_request& in_request) {
        // Other requests, such as the login, get through in each mode.
        if (in_request.url.find("data_save") == std::string::npos) return server.handle(in_request);
        if (mode == state::LOSES_REQUEST) return {};
        if (mode == state::REFUSES) return http_response{.status = 503, .message = "Service Unavailable"};
        auto response = server.handle(in_request);
        ++uploads;
        uploaded_names.clear();
        for (auto& each : in_request.fields) {
            // Fields that don't name a record type are left out. The space after each name lets a
            // test search for "user " as a whole word.
            if (ns_save_data::save_data_mgr::instance().get_type(each.first) !=
                ns_save_data::save_data_enum::type::NONE)
                uploaded_names += each.first + " ";
        }
        if (mode == state::GOOD) return response;
        if (mode == state::IS_LATE) late_.push_back({clocks::real_time(), current_, response});
        // No response now. A late one is finished by update(), a lost one stays unanswered.
        return {};
    }

    struct late_response {
        double sent;
        http_handle handle;
        http_response response;
    };
    std::vector<late_response> late_;
    http_handle current_;
};

// One run of the game on a device, with the files that the previous run left.
struct saving_player : player {
    using type = ns_save_data::save_data_enum::type;
    using goods = ns_user::user_info_mgr::goods_type;

    explicit saving_player(http_backend& in_server, device_files in_files = {})
        : player(in_server, {}, std::move(in_files)) {
        saves.load(type::GAME);
        saves.load_all({type::GAME});
        auto& session = ns_network::session::instance();
        on(session.event_server_save_data_load_succ, [&session] {
            session.login_count_add();
            game_connect_mgr::instance().time_get();
        });
        on(game_event_mgr::instance().event_save_to_server_succ, [this] { ++times_saved; });
    }
    void compare_saves() override { ns_save_data::save_data_connect_mgr::instance().load(false); }

    // The check for empty comes first because back() needs at least one entry.
    bool is_logged_in() const { return !seen.empty() && seen.back() == "in"; }
    void earn(int in_count) { ns_user::user_info_mgr::instance().add_goods(goods::RUBY, in_count, "test"); }
    int64_t rubies() const { return ns_user::user_info_mgr::instance().star(); }
    // Returns a copy, so the files outlive the player they came from.
    device_files files() const { return game.files.files; }

    // Names of the records that differ on the server or are missing there.
    std::string difference(server::service& in_server) {
        std::string names;
        for (type each : saves.index_list()) {
            std::string name(saves.str_name_for_server(each));
            // A record without a server name has no row to compare with.
            if (name.empty()) continue;
            auto row = in_server.data().query("SELECT text FROM saves WHERE name = ?", name);
            // A missing row gives no text, which differs from any saved text, so the record is
            // listed as a difference.
            auto text = row ? util_string::decompress(row.text(0)) : std::nullopt;
            if (text && each == type::RECORD) {  // its clock runs on
                auto& record = ns_record::record_info_mgr::instance();
                // The server's play time is written into the live record, so that the clock alone
                // doesn't count as a difference. Comparing therefore changes the local store.
                record.set_play_time(record.load_save_data_from_str(*text)->play_time);
            }
            if (text != saves.get_item(each)->save_to_str()) names += name + " ";
        }
        return names;
    }

    ns_save_data::save_data_mgr& saves = ns_save_data::save_data_mgr::instance();
    int times_saved = 0;
};
