/*
 * Checks what a player sees of their own and other players' profiles, and when the event skin
 * counts as taken. The first two tests work through a logged-in player and wait for the server or
 * the screen to follow. The last one hands answers straight to the profile's network handler, so
 * it decides itself what the server says.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/commerce/offers/package_effect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/core/text/util_string.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/net/http/response.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/logged_in_player.h"

namespace {

using profile_popup = ns_popup::popup_enum::index;

TEST(event_skin, counts_as_taken_only_once_the_server_has_agreed) {
    logged_in_player player;
    auto& skins = ns_skin::skin_mgr::instance();
    EXPECT_FALSE(skins.check_event_take(2));
    // True means that the request is on its way. The flag is still unset right after it and
    // changes once the answer arrives, and from then on a second attempt is refused.
    ASSERT_TRUE(skins.check_event_take(3));
    EXPECT_FALSE(game_info_mgr::instance().event_take_skin());
    EXPECT_TRUE(player.wait_until([] { return game_info_mgr::instance().event_take_skin(); }));
    EXPECT_FALSE(skins.check_event_take(3));
}

TEST(team_info, lists_a_package_on_sale_and_follows_its_purchase) {
    using namespace ns_iap;
    logged_in_player player;
    package_effect_state state{package_effect_enum::state::NOT_APPLIED};
    package_effect_mgr::instance().add({.type = package_effect_enum::type::END,
                                        .id = "AD_FREE",
                                        .func_state = [&] { return state; },
                                        .iap_index = 0});
    player.tap_when_ready("profile");
    ASSERT_TRUE(player.wait_for("package/btn"));
    EXPECT_EQ(player.w.readable_text("package/txt_state"), "Not active");

    state.state = package_effect_enum::state::APPLIED;
    // The number matches the iap_index of the package. The state changes first because the open
    // popup reads it again during this event, and the text is checked without any wait.
    iap_mgr::instance().event_buy_succ.raise(0);
    EXPECT_EQ(player.w.readable_text("package/txt_state"), "Active");
    EXPECT_EQ(player.w.count("package/applied"), 1);

    player.w.tap("btn_options");
    EXPECT_TRUE(player.wait_until([] {
        const auto& popups = ns_popup::popup_mgr::instance();
        return popups.is_show(profile_popup::OPTION) && !popups.is_show(profile_popup::TEAM_INFO);
    }));
}

TEST(other_profiles, are_not_requested_and_open_only_for_a_good_response) {
    logged_in_player player;
    auto& popups = ns_popup::popup_mgr::instance();
    // Neither an empty id nor another player's id may start a request.
    EXPECT_FALSE(ns_profile::profile_mgr::instance().show_profile_popup(""));
    EXPECT_FALSE(ns_profile::profile_mgr::instance().show_profile_popup("somebody"));

    const auto respond = [&](std::vector<std::string> in_elements) {
        ns_profile::profile_connect_mgr::onLoadUserDataAns(lib_network::response(in_elements));
        player.w.seconds(0.3f);
    };
    const std::string copy = util_string::compress(R"({"uid":"somebody"})");
    // The second element says whether the request succeeded. This answer carries the same readable
    // copy as the good one below, so it has to be refused for its "0" and end in a notice.
    respond({"ans", "0", "", "", "", "game", copy});
    EXPECT_TRUE(popups.is_show(profile_popup::NOTICE));
    EXPECT_FALSE(popups.is_show(profile_popup::PROFILE));
    const std::string costume = util_string::compress(R"({"select_skin_index":3})");
    // After the sixth element's name, names and compressed JSON texts alternate. The skin comes in
    // a text of its own and has to reach the figure in the popup.
    respond({"ans", "1", "", "", "", "game", copy, "skin", costume});
    ASSERT_TRUE(popups.is_show(profile_popup::PROFILE));
    const auto& card = popups.get_item(profile_popup::PROFILE)->body();
    EXPECT_EQ(card.find_below<ns_unit::unit_ui>()->skin_index, 3);
}

}  // namespace
