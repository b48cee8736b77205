// What a relogin, an account reset and a sleeping device do to the features, against the embedded server.
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/net/session/session.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "server/packets/standing.h"
#include "tests/support/logged_in_player.h"

namespace {

using ns_network::session;
using ns_popup::popup_enum;
using ns_popup::popup_reserve_mgr;
using ns_roulette::roulette_enum;
using ns_roulette::roulette_mgr;

constexpr auto WHEEL = roulette_enum::type::TYPE_1;

bool is_login_scene() { return ns_scene::scene_mgr::instance().is_current_scene_login(); }

}  // namespace

TEST(sleeping_device, the_new_day_begins_on_waking_in_the_lobby) {
    logged_in_player player;
    auto& wheel = ns_roulette::roulette_info_mgr::instance();
    player.w.seconds(2);
    wheel.add_free_use(WHEEL);
    const auto& countdown = reset_daily_cooltime_mgr::instance();
    const float remaining = countdown.cooltime_remain_sec();
    ASSERT_GT(remaining, 700);

    player.w.clock.ticks += 600 * clocks::TICKS_A_SECOND;
    player.w.seconds(2);
    EXPECT_NEAR(countdown.cooltime_remain_sec(), remaining - 602, 3);
    EXPECT_TRUE(wheel.did_free_use(WHEEL));

    player.w.clock.ticks += 24 * 3600 * clocks::TICKS_A_SECOND;
    player.w.seconds(2);
    EXPECT_FALSE(wheel.did_free_use(WHEEL));
}

TEST(relogin, a_wheel_that_was_spinning_does_not_hold_back_queued_popups) {
    logged_in_player player({"quest Q12"});
    auto& roulette = roulette_mgr::instance();
    ASSERT_TRUE(roulette.show_roulette(WHEEL));
    player.w.seconds(0.5f);
    ASSERT_TRUE(roulette.do_spin(WHEEL, roulette_enum::cost_type::FREE));
    ASSERT_TRUE(player.wait_until([&] { return roulette.is_spin_ing(); }));

    session::instance().disconnect("test");
    player.tap_when_ready("btn_relogin");
    ASSERT_TRUE(player.wait_until(is_login_scene));
    EXPECT_FALSE(roulette.is_spin_ing());
}

TEST(account_reset, forgets_the_old_accounts_queued_popups_and_arena_record) {
    logged_in_player player;
    const std::string old_uid = game_info_mgr::instance().uid();
    ns_popup::popup_mgr::instance().show(popup_enum::index::OPTION);  // queued popups wait behind it
    player.w.seconds(0.5f);
    const auto unlock = ns_popup::reserve_data_contents_unlock(3);
    popup_reserve_mgr::instance().add_data(unlock);
    ns_pvp::pvp_mgr::instance().user_info_my.league = 12;

    ASSERT_TRUE(session::instance().account_reset(false));
    ASSERT_TRUE(player.wait_until(is_login_scene));
    EXPECT_NE(game_info_mgr::instance().uid(), old_uid);
    EXPECT_FALSE(popup_reserve_mgr::instance().is_exist_data(unlock));
    EXPECT_EQ(ns_pvp::pvp_mgr::instance().my_league(), -1);
}

TEST(maintenance, the_lobby_announces_it_until_it_is_called_off) {
    using server::standing;
    logged_in_player player;
    const auto is_shown_in = [&](standing::maintenance in_state) {
        standing::set_maintenance(player.server.data(), in_state);
        session::instance().check_exception("by_play_time", {}, {.resend = true, .force = true});
        player.w.seconds(1);
        return player.w.count("maintenance_notice") == 1;
    };
    EXPECT_TRUE(is_shown_in(standing::maintenance::NOTICE));
    EXPECT_FALSE(is_shown_in(standing::maintenance::NONE));
}
