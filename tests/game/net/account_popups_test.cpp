/*
 * Drives the nickname and account deletion popups with taps and typed text and checks which
 * requests they send. Each test builds an account_screen, which opens the popup under test and
 * answers each request with the same successful reply. The test then lets game time pass and looks
 * at the recorded requests, the warning text or the player's data.
 */
#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "game/app/game_info_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/game/net/scripted_server.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace {

// The uid and the token are set before the popup opens, and half a second of game time passes
// before a test touches it. The reply splits at the bars into x, 1 and ?, and the ? is what
// is_free_once finds as the nickname.
struct account_screen : scripted_server {
    explicit account_screen(popup_enum::index in_index)
        : scripted_server([](const http_request&) { return http_response{.status = 200, .body = "x|1|?"}; }) {
        game.show("ui/popup_layers");
        game_info_mgr::instance().set_uid("1234567812345678");
        ns_network::session::instance().set_access_token("token");
        popup_mgr::instance().show(in_index);
        game.seconds(0.5f);
    }
    void type(std::string_view in_text) {
        input::type(in_text);
        game.frame();
    }
};

}  // namespace

TEST(nickname_change, is_checked_once_the_player_stops_typing) {
    account_screen screen(popup_enum::index::NICKNAME_CHANGE);
    screen.game.tap("input_nickname");
    for (auto letter : {"W", "r", "e", "n"}) screen.type(letter);
    // The pause follows the last letter, so there is one request for Wren and none for W, Wr or
    // Wre.
    screen.game.seconds(1);
    ASSERT_EQ(screen.requests.size(), 1);
    EXPECT_EQ(screen.requests[0].fields, (std::vector<lib_network::data_list::field>{{"nickname", "Wren"}}));
    EXPECT_EQ(screen.game.count("txt_warning"), 1) << "the name is taken";

    screen.type(" ");
    EXPECT_EQ(screen.game.count("txt_warning"), 0);
    screen.game.seconds(1);
    EXPECT_EQ(screen.requests.size(), 1) << "a name can't contain a space";
}

TEST(nickname_change, to_the_same_name_is_not_requested) {
    account_screen screen(popup_enum::index::NICKNAME_CHANGE);
    game_info_mgr::instance().set_nickname("Wren");
    screen.game.tap("input_nickname");
    screen.type("Wren");
    screen.game.tap("btn_change_free");
    screen.game.seconds(0.6f);  // the question lies under the pointer
    screen.game.tap("yes");
    screen.game.seconds(0.5f);
    EXPECT_FALSE(popup_mgr::instance().is_show(popup_enum::index::NICKNAME_CHANGE));
    // Other requests are tolerated here, such as a check of the typed name. Just the change itself
    // must not go out.
    for (const auto& each : screen.requests) EXPECT_FALSE(each.url.ends_with("nickname_change_req.php"));
}

TEST(account_delete, needs_the_confirmation_word) {
    account_screen screen(popup_enum::index::ACCOUNT_DELETE);
    screen.game.tap("btn_confirm");
    EXPECT_TRUE(screen.requests.empty());
    screen.game.tap("input");
    screen.type("delete");
    screen.game.tap("btn_confirm");
    ASSERT_EQ(screen.requests.size(), 1);
    EXPECT_TRUE(screen.requests[0].url.ends_with("account_delete_req.php"));
}

TEST(nickname_change, is_free_once) {
    account_screen screen(popup_enum::index::NICKNAME_CHANGE);
    auto& user = ns_user::user_info_mgr::instance();
    user.add_goods(ns_goods::goods_enum::goods_type::RUBY, int64_t{700}, "test");
    // The first change leaves the balance at 700, the second takes 500 and leaves 200.
    for (int64_t left : {700, 200}) {
        ns_network::session::instance().nickname_change("Wren");
        screen.game.seconds(1);
        EXPECT_EQ(user.star(), left);
        EXPECT_EQ(game_info_mgr::instance().nickname(), "?") << "as the server has it";
    }
}
