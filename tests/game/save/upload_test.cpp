#include <gtest/gtest.h>

#include "engine/base/chance.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/util_string.h"
#include "game/save/save_data_auto_mgr.h"
#include "game/save/save_data_connect_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/user_info_mgr.h"
#include "tests/game/net/scripted_server.h"

using ns_save_data::save_data_connect_mgr;
using ns_save_data::save_data_mgr;
using type = ns_save_data::save_data_enum::type;
using goods = ns_user::user_info_mgr::goods_type;

namespace {

// Keeps the copies as the game server does, on a line that isn't always good.
struct save_server : scripted_server {
    enum class line { GOOD, LOSES_REQUEST, LOSES_ANSWER, IS_LATE };

    save_server() : scripted_server([this](const http_request& in_request) { return say(in_request); }) {
        game_info_mgr::instance().set_uid("1234567890123456");
        ns_network::session::instance().set_access_token("token");
        ns_network::session::instance().set_db_index(0);
        save_data_mgr::instance().load_all();
        on(game_event_mgr::instance().event_save_to_server_succ, [this] { ++saved; });
    }

    std::optional<http_answer> say(const http_request& in_request) {
        http_answer yes{.status = 200, .body = "0|1"};
        if (in_request.url.find("exception_info_get") != std::string::npos)
            yes.body = "0|1|0|0|end|-999|0|0|end|1|0|end|0|end|0|end|-999|0|0|end";
        if (in_request.url.find("data_save") == std::string::npos) return yes;
        if (how == line::LOSES_REQUEST) return {};
        carried.clear();
        for (auto& [name, value] : in_request.fields) {
            if (save_data_mgr::instance().get_type(name) == type::NONE) continue;
            copies[name] = util_string::decompress(value).value_or("broken");
            carried += name + " ";
        }
        ++uploads;
        if (how == line::GOOD) return yes;
        if (how == line::IS_LATE) late.push_back({clocks::real_time() + 7, script.handles.back()});
        return {};
    }

    void pass(float in_seconds) {
        for (int i = 0; i < in_seconds * 60; ++i) {
            game.frame();
            while (!late.empty() && late.front().first < clocks::real_time()) {
                http::finish(late.front().second, {.status = 200, .body = "0|1"});
                late.erase(late.begin());
            }
        }
    }

    // What the server has and the player doesn't, by its name.
    std::string difference() const {
        auto& saves = save_data_mgr::instance();
        std::string names;
        for (type each : saves.index_list()) {
            std::string name(saves.str_name_for_server(each));
            if (name.empty()) continue;
            auto copy = copies.find(name);
            if (copy == copies.end() || copy->second != saves.get_item(each)->save_to_str())
                names += name + " ";
        }
        return names;
    }

    line how = line::GOOD;
    std::map<std::string, std::string> copies;
    std::string carried;  // by the last upload
    int uploads = 0;
    int saved = 0;
    std::vector<std::pair<double, http_handle>> late;
};

void earn(int in_count) { ns_user::user_info_mgr::instance().add_goods(goods::RUBY, in_count, true, "test"); }

}  // namespace

TEST(upload, carries_what_changed_and_every_tenth_time_all) {
    save_server server;
    auto& saves = save_data_mgr::instance();
    for (int i = 0; i < 11; ++i) {
        earn(1);
        EXPECT_TRUE(saves.save_to_server(true));
        server.pass(1);
        EXPECT_EQ(server.difference(), "");
        bool is_all = i == 0 || i == 10;
        EXPECT_EQ(server.carried.find("game ") != std::string::npos, is_all) << i << ": " << server.carried;
        EXPECT_NE(server.carried.find("user "), std::string::npos) << i;
    }
    EXPECT_EQ(server.saved, 11);
    saves.save_to_server(true, {type::GAME});  // named ones go in any case
    server.pass(1);
    EXPECT_EQ(server.carried, "game ");
}

TEST(upload, what_a_full_queue_drops_goes_again) {
    save_server server;
    auto& saves = save_data_mgr::instance();
    server.how = save_server::line::LOSES_REQUEST;
    for (int i = 0; i < 14; ++i) {
        earn(1);
        saves.save_to_server_direct(true, {i == 1 ? type::GAME : type::USER});
    }
    EXPECT_EQ(save_data_connect_mgr::instance().save_queue_count(), 10);
    server.how = save_server::line::GOOD;
    server.pass(120);
    EXPECT_EQ(save_data_connect_mgr::instance().save_queue_count(), 0);
    EXPECT_EQ(server.uploads, 10);
    saves.save_to_server(true);
    saves.save_to_server(true);
    server.pass(1);
    EXPECT_EQ(server.difference(), "");
}

TEST(upload, only_its_own_answer_ends_a_manual_save) {
    save_server server;
    auto& saves = save_data_mgr::instance();
    server.how = save_server::line::IS_LATE;
    saves.save_to_server_direct(true, {type::GAME});
    server.pass(1);
    saves.set_is_save_to_server_manual_ing(true);
    earn(5);
    EXPECT_TRUE(saves.save_to_server(false));
    server.pass(8);  // the first answer came
    EXPECT_TRUE(saves.is_save_to_server_manual_ing());
    EXPECT_EQ(server.saved, 0);
    server.pass(8);
    EXPECT_FALSE(saves.is_save_to_server_manual_ing());
    EXPECT_EQ(server.saved, 1);
    EXPECT_EQ(server.difference(), "");
}
